import { host } from '../host';

const digest = (algorithm: string, text: string, { encoding }: { encoding: string }) =>
  host.digest(algorithm, text, encoding);

export const ciphers = {
  ExpoCrypto: {
    digestString: digest,
    digestStringAsync: digest,
    getRandomValues: host.fillRandomly,
    randomUUID: host.randomUUID,
  },
};
