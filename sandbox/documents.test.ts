import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parse, validate } from 'graphql';
import { graphqlDocument } from '@/services/graphql';
import { schema as profile } from './services/profile';
import { schema as sales } from './services/sales';

/* Every GraphQL document of the app, also one that no journey sends, must fit the schema of a service. */

jest.mock('@/services/graphql', () => ({ graphqlDocument: jest.fn() }));

const features = join(__dirname, '../src/features');

const documents: [name: string, text: string][] = [];
jest.mocked(graphqlDocument).mockImplementation((text) => {
  documents.push([/(?:query|mutation)\s+(\w+)/.exec(text)?.[1] ?? text, text]);
  return text;
});

for (const path of readdirSync(features, { recursive: true, encoding: 'utf8' })) {
  const file = join(features, path);
  if (/(?<!\.test)\.ts$/.test(path) && readFileSync(file, 'utf8').includes('graphqlDocument')) require(file);
}

test.each(documents)('%s fits a schema', (_, text) => {
  const faults = [profile, sales].map((schema) =>
    validate(schema, parse(text)).map(({ message }) => message),
  );
  expect(faults).toContainEqual([]);
});
