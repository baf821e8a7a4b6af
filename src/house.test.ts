import { readdirSync } from 'node:fs';
import { join, sep } from 'node:path';

/* Lint holds who may import whom (biome.house.json). Where a file may lie is checked here. */

const floors = 'app features designSystem navigation store services errors i18n config platform utils assets';
const rooms = 'records.ts rules api state workers effects hooks components screens';

const featureFiles = readdirSync(join(__dirname, 'features'), { recursive: true, encoding: 'utf8' });

test('a folder of src is a floor: a new one needs its rules in biome.house.json', () => {
  const known = [...floors.split(' '), 'house.test.ts'];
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
