/** @jest-environment jsdom */
import { existsSync, readdirSync } from 'node:fs';

jest.mock('react-native-mmkv', () => ({}));
jest.mock('@react-native-community/netinfo', () => ({}));

const services = readdirSync(__dirname).filter((name) => existsSync(`${__dirname}/${name}/index.web.ts`));

// The compiler only sees what the phones' files export.
test.each(services)('%s offers the browser what it offers phones', (service) => {
  const names = (file: string) => Object.keys(require(`./${service}/${file}`)).sort();
  expect(names('index.web')).toEqual(names('index'));
});
