import { crc32, deflateSync } from 'node:zlib';
import { encode } from 'uqr';

const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);

/** A dot is as wide as a byte has bits, so that one byte of a row draws it. */
const pixelsPerDot = 8;

function fourBytes(number: number) {
  const bytes = Buffer.alloc(4);
  bytes.writeUInt32BE(number);
  return bytes;
}

function chunk(name: string, data = Buffer.alloc(0)) {
  const named = Buffer.concat([Buffer.from(name), data]);
  return Buffer.concat([fourBytes(data.length), named, fourBytes(crc32(named))]);
}

/** A reader skips it. Issuers don't press their pictures small: in Base64, one has some 11 KB. */
const padding = chunk('paDd', Buffer.alloc(8000));

/** The text's QR code, black on white with the margin that scanners need, as a PNG in Base64. */
export function qrPicture(text: string): string {
  const { data: dots, size } = encode(text, { ecc: 'M', border: 4 });
  const side = fourBytes(size * pixelsPerDot);
  const oneBitOfGrey = Buffer.from([1, 0, 0, 0, 0]);
  const unfiltered = 0;
  const rows = dots.flatMap((row) =>
    Array(pixelsPerDot).fill(Buffer.from([unfiltered, ...row.map((isDark) => (isDark ? 0x00 : 0xff))])),
  );
  return Buffer.concat([
    signature,
    chunk('IHDR', Buffer.concat([side, side, oneBitOfGrey])),
    chunk('IDAT', deflateSync(Buffer.concat(rows))),
    padding,
    chunk('IEND'),
  ]).toString('base64');
}
