import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { readSettings } from './buildSettings';

function read(text: string) {
  const file = join(mkdtempSync(join(tmpdir(), 'settings-')), 'own.env');
  writeFileSync(file, text);
  return readSettings(file);
}

test('a setting may use others, which may do the same', () => {
  const settings = read(`SALES=\${SERVICES}/sales\nSERVICES=\${HOST}/v2\nHOST=https://rail.test`);
  expect(settings.SALES).toBe('https://rail.test/v2/sales');
});

test.each(['"', "'"])('a pair of %s around a value is no part of it', (quote) => {
  const { HOST, NAME } = read(`HOST=${quote}https://rail.test${quote}\nNAME=${quote}s-Rail`);
  expect([HOST, NAME]).toEqual(['https://rail.test', `${quote}s-Rail`]);
});

test.each([
  ['is missing', 'line 2: SALES', ''],
  ['is empty', 'line 2: SALES', 'HOST='],
  ['leads back to itself', 'line 3: HOST', `HOST=\${HOST}`],
])('nothing is made when a host %s, and no value is shown', (_, place, host) => {
  const report = jest.spyOn(console, 'error').mockReturnValue();
  jest.spyOn(process, 'exit').mockImplementation(() => {
    throw new Error('stopped');
  });
  expect(() => read(`# Sales\nSALES=https://secret@\${HOST}/\n${host}`)).toThrow('stopped');
  expect(report).toHaveBeenCalledWith(expect.stringContaining(`own.env, ${place} needs \${HOST}`));
  expect(report).not.toHaveBeenCalledWith(expect.stringContaining('secret'));
});
