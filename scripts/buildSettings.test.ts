import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { encrypt } from '../src/config/cipher';
import { readSettings } from './buildSettings';

function read(text: string) {
  const file = join(mkdtempSync(join(tmpdir(), 'settings-')), 'own.env');
  writeFileSync(file, text);
  return readSettings(file);
}

test('a setting may use others, which may do the same', () => {
  const settings = read(
    `TICKETING_API_HOST=\${SERVICES}/sales\nSERVICES=\${HOST}/v2\nHOST=https://rail.test`,
  );
  expect(settings.TICKETING_API_HOST).toBe('https://rail.test/v2/sales');
});

test.each(['"', "'"])('a pair of %s around a value is no part of it', (quote) => {
  const settings = read(
    `VELMORA_WEBSITE_HOST=${quote}https://rail.test${quote}\nSOCIAL_MEDIA_ACCOUNT_NL=${quote}s-Rail`,
  );
  expect(Object.values(settings)).toEqual(['https://rail.test', `${quote}s-Rail`]);
});

/** What is said of a file with which nothing is made. */
function problemsOf(text: string): string {
  const report = jest.spyOn(console, 'error').mockReturnValue();
  jest.spyOn(process, 'exit').mockImplementation(() => {
    throw new Error('stopped');
  });
  expect(() => read(text)).toThrow('stopped');
  return String(report.mock.lastCall?.[0]);
}

test.each([
  ['is missing', 'line 2: TICKETING_API_HOST', ''],
  ['is empty', 'line 2: TICKETING_API_HOST', 'HOST='],
  ['leads back to itself', 'line 3: HOST', `HOST=\${HOST}`],
])('nothing is made when a host %s, and no value is shown', (_, place, host) => {
  const problems = problemsOf(`# Sales\nTICKETING_API_HOST=https://secret@\${HOST}/\n${host}`);
  expect(problems).toContain(`own.env, ${place} needs \${HOST}`);
  expect(problems).not.toContain('secret');
});

const enciphered = encrypt('QUAREL_HOST', 'https://planner.test');

test('a value that the app understands is fine, and so is none', () => {
  const text = `IS_KOLVO_ENABLED=true
    QUAREL_TIMEOUT_MS=500
    LATEST_SUPPORTED_VERSION_IOS=1.20.0
    LATEST_SUPPORTED_BUILD_NUMBER_IOS=1.0.3
    QUAREL_HOST=${enciphered}
    INGENICO_SESSION_DURATION_SEC=`;
  expect(Object.keys(read(text))).toHaveLength(6);
});

test.each([
  ['FEATURE_TICKETING_ENABLED', 'yes', 'TRUE or FALSE'],
  ['QUAREL_TIMEOUT_MS', '10 000', 'a number'],
  ['LATEST_SUPPORTED_VERSION_ANDROID', '1.0', 'three numbers'],
  ['LATEST_SUPPORTED_VERSION_ANDROID', 'v1.0.0', 'three numbers'],
  ['LATEST_SUPPORTED_BUILD_NUMBER', '12b', 'a number'],
  ['VELMORA_WEBSITE_HOST', 'www.rail.test', 'an address'],
  // Enciphered by another name.
  ['PROFILE_API_HOST', enciphered, 'an address'],
  ['FEATURE_TICKETS_ENABLED', 'TRUE', 'is no setting'],
])('nothing is made with %s=%s', (name, value, wanted) => {
  const problems = problemsOf(`${name}=${value}`);
  expect(problems).toMatch(new RegExp(`^\\S+own.env, line 1: ${name} .*${wanted}`));
  expect(problems).not.toContain(value);
});

test('nothing is made with a line that is neither a setting nor a remark', () => {
  expect(problemsOf('# Sales\n\nFEATURE_TICKETING_ENABLED: FALSE')).toMatch(
    /own.env, line 3: has to be NAME=value/,
  );
});
