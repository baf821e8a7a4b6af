const word = /[^<>()[\]\\.,;:@"\s]+/.source;
const localPart = `${word}(\\.${word})*|".+"`;
const domain = /\[\d{1,3}(\.\d{1,3}){3}\]|([a-zA-Z\d-]+\.)+[a-zA-Z]{2,}/.source;
const address = new RegExp(`^(${localPart})@(${domain})$`);

/** Of the text as it was typed: a blank before or after the address fails. */
export const isValidEmail = (text: string | undefined) => address.test(text ?? '');
