/** @jest-environment jsdom */
import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';

jest.mock('react-native-mmkv', () => ({}));
jest.mock('@react-native-community/netinfo', () => ({}));

const services = [__dirname, join(__dirname, '../designSystem/overlays')]
  .flatMap((folder) => readdirSync(folder).map((name) => [name, join(folder, name)] as const))
  .filter(([, folder]) => existsSync(join(folder, 'index.web.ts')));

// The compiler only sees what the phones' files export.
test.each(services)('%s offers the browser what it offers phones', (_, folder) => {
  const names = (file: string) => Object.keys(require(join(folder, file))).sort();
  expect(names('index.web')).toEqual(names('index'));
});
