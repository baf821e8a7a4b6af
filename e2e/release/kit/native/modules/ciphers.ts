import { host, isAndroid } from '../host';

const digest = (algorithm: string, text: string, { encoding }: { encoding: string }) =>
  host.digest(algorithm, text, encoding);

function getRandomValues(array: ArrayBufferView) {
  host.fillRandomly(array);
  return isAndroid ? undefined : array;
}

export const ciphers = {
  ExpoCrypto: {
    digestString: digest,
    digestStringAsync: digest,
    getRandomValues,
    randomUUID: host.randomUUID,
  },
};
