import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { dependencies } from '../package.json';

test('the notices are those of the packages in use: if not, run `npm run notices`', () => {
  const notices = readFileSync(join(__dirname, '..', 'public', 'notices.txt'), 'utf8').split(/, |\n/);
  const packages = Object.entries(dependencies).map(([name, version]) => `${name} ${version}`);
  expect(packages.filter((one) => !notices.includes(one))).toEqual([]);
});
