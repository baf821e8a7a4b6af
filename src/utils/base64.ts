const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

function btoa(text = ''): string {
  if ([...text].some((character) => character.charCodeAt(0) > 255)) {
    throw new Error(
      "'btoa' failed: The string to be encoded contains characters outside of the Latin1 range.",
    );
  }
  let output = '';
  for (let start = 0; start < text.length; start += 3) {
    // Past the end of the text charCodeAt gives NaN, which counts as 0 here.
    const bits =
      (text.charCodeAt(start) << 16) | (text.charCodeAt(start + 1) << 8) | text.charCodeAt(start + 2);
    const digits = [18, 12, 6, 0].map((shift) => alphabet.charAt((bits >> shift) & 63)).join('');
    output += digits.slice(0, text.length - start + 1).padEnd(4, '=');
  }
  return output;
}

function atob(encoded = ''): string {
  // Padding and line breaks say nothing.
  const digits = encoded.replace(/[^A-Za-z0-9+/]/g, '');
  if (digits.length % 4 === 1) {
    throw new Error("'atob' failed: The string to be decoded is not correctly encoded.");
  }
  let output = '';
  let bits = 0;
  let bitCount = 0;
  for (const digit of digits) {
    bits = (bits << 6) | alphabet.indexOf(digit);
    bitCount += 6;
    if (bitCount >= 8) {
      bitCount -= 8;
      output += String.fromCharCode((bits >> bitCount) & 255);
    }
  }
  return output;
}

/** Base64 of texts whose characters stand for bytes; UTF-8 is not decoded. */
export const Base64 = { btoa, atob };
