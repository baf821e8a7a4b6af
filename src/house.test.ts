import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, sep } from 'node:path';

/* Lint holds who may import whom (biome.house.json). Here is checked where a file may lie, and what lint can't see. */

const floors = 'app features designSystem navigation store services errors i18n config platform utils assets';
const rooms = 'records.ts records rules api state workers effects hooks components screens';

const featureFiles = readdirSync(join(__dirname, 'features'), { recursive: true, encoding: 'utf8' });

test('a folder of src is a floor: a new one needs its rules in biome.house.json', () => {
  const known = [...floors.split(' '), 'engine.d.ts', 'house.test.ts'];
  expect(readdirSync(__dirname).filter((name) => !name.startsWith('.') && !known.includes(name))).toEqual([]);
});

test(`a file of a feature lies in one of its rooms: ${rooms}`, () => {
  const isLoose = (path: string) => {
    const [, room] = path.split(sep);
    return room !== undefined && !room.startsWith('.') && !rooms.split(' ').includes(room);
  };
  expect(featureFiles.filter(isLoose)).toEqual([]);
});

test('a feature has no file for one platform: that belongs to src/platform or the design system', () => {
  expect(featureFiles.filter((path) => /\.(web|native|ios|android)\./.test(path))).toEqual([]);
});

test("a browser's file ends as the phone's does, or the bundler would take that one", () => {
  const files = readdirSync(__dirname, { recursive: true, encoding: 'utf8' });
  const lonely = files
    .filter((path) => /\.web\.tsx?$/.test(path))
    .filter((path) => !files.includes(path.replace('.web', '')));
  expect(lonely).toEqual([]);
});

describe('what would pass lint unseen', () => {
  const shipped = readdirSync(__dirname, { recursive: true, encoding: 'utf8' }).filter(
    (path) => /\.tsx?$/.test(path) && !/\.(test|check)\./.test(path),
  );
  const named = (pattern: RegExp) =>
    shipped.flatMap((file) =>
      [...readFileSync(join(__dirname, file), 'utf8').matchAll(pattern)].map(([, name = '']) => ({
        file,
        name,
      })),
    );

  test('another floor is imported by "@/", not by a relative path', () => {
    const floorOf = (path: string) => path.split(sep)[0];
    const leaving = named(/(?:from |import |import\()'(\.[^']*)(?<!\/app\.json)'/g).filter(
      ({ file, name }) => floorOf(join(dirname(file), name)) !== floorOf(file),
    );
    expect(leaving).toEqual([]);
  });

  test('only the late script and the languages are fetched late: a new screen joins app/late/script.ts', () => {
    const fetched = named(/(?<!typeof )import\('([^']*)'\)/g).map(({ name }) => name);
    expect(fetched.filter((name) => !name.startsWith('./texts/'))).toEqual(['./script']);
  });

  test('our own code is imported: require is for assets', () => {
    expect(
      named(/require\('((?:\.|@\/|@catalogue)[^']*)'\)/g).filter(({ name }) => !name.includes('assets/')),
    ).toEqual([]);
  });
});
