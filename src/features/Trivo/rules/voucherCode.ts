/** Four groups of four letters or digits, joined by dashes. */
const CODE_LENGTH = 19;

export const isCompleteCode = (code: string): boolean => code.length >= CODE_LENGTH;

/** The text with a dash behind every group, the last one only while the code goes on. */
export const restrictUserWhenTypeVoucherManually = (text: string): string =>
  text
    .replace(/[^A-Za-z0-9]/g, '')
    .replace(/.{4}/g, '$&-')
    .slice(0, CODE_LENGTH);

/** Whether there is a web address in the text. A code has no dot, and so never looks like one. */
export const isValidurl = (text: string): boolean => /[-\w@:%.+~#=]{2,256}\.[a-z]{2,}\b/.test(text);

/** What stands between each occurrence of the start marker and the next end marker. */
export const getVoucherID = (text: string, startMarker: string, endMarker: string): string[] =>
  text
    .split(startMarker)
    .slice(1)
    .flatMap((piece) => (piece.includes(endMarker) ? piece.slice(0, piece.indexOf(endMarker)) : []));

/** The code in a link to the app, or in one of a mail that leads there by way of another site. */
function codeInLink(text: string): string {
  const link = text.replace(/%(25)*3D/gi, '=').replace(/%(25)*26/g, '&');
  const [code] = getVoucherID(`${link}&`, 'voucherId=', '&');
  return restrictUserWhenTypeVoucherManually(code || text.slice(-CODE_LENGTH));
}

/** What the field for a code shows after an edit: a link gives its code as it is, and deleting meets no resistance. */
export function codeAfterEdit(text: string, code: string): string {
  if (isValidurl(text) && text.includes('voucherId')) return codeInLink(text);
  const typed = text.toUpperCase();
  // Without dashes, a whole code is shorter than the one that it is pasted over.
  const isWholeCode = /^[^-]{16}/.test(text);
  return isWholeCode || text.length > code.length ? restrictUserWhenTypeVoucherManually(typed) : typed;
}
