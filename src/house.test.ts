import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path/posix';

/* Who may import whom, and where a file may lie. Lint keeps what concerns packages (biome.json). */

/** From above to below: a file imports from its own floor and from those below it. Else it is told the second text. */
const floors: [folders: string, advice: string][] = [
  [
    'app store/root navigation/root',
    "A feature can't import what puts the features together: use @/store and @/navigation, without /root.",
  ],
  ['features/BuyTicket features/Stallo features/Payments features/Purchases features/Trivo', ''],
  [
    'features/Home features/Welcome features/RoutePlanner features/Trip features/Stations features/TravelAlerts',
    'Journeys know nothing of how tickets are sold: go to a screen by its route, or move what both need down here.',
  ],
  [
    'features/Sales',
    'The sales service has neither state nor screens: take what you need of others as an argument.',
  ],
  [
    'features/MyOrvel',
    'The account knows no other feature: go to a screen by its route, or move what both need down here.',
  ],
  ['designSystem', 'The design system knows no feature: take what you need as a property.'],
  ['navigation', 'Features use this folder. What needs screens or features belongs in navigation/root.'],
  ['store', 'Features use this folder. What needs features or navigation belongs in store/root.'],
  [
    'services',
    'A service knows neither store nor screens: take what you need as an argument; its worker belongs in store/root/workers.',
  ],
  ['errors', 'The error model stands below services and store: workers belong in store/root/workers.'],
  ['i18n', 'Texts stand below errors, services and store: take what you need as an argument.'],
  ['config', 'Settings stand on the phone and on helpers alone: move this to the floor that needs it.'],
  [
    'platform',
    "The phone's services know nothing of the app: have the start hand them what they need. What draws belongs in designSystem/overlays.",
  ],
  [
    'utils',
    'Helpers know nothing of the app: take what you need as an argument, or move the file up to the floor that needs it.',
  ],
  ['assets', ''],
];

/** What runs upward all the same, since any way round it would be harder to read: in which file, to what, and why. */
const upward: [file: string, imported: string, reason: string][] = [
  ['MyOrvel/api/profileApi', 'Sales/api/salesCustomerApi', 'Travel cards come from the sales service.'],
  [
    'MyOrvel/workers/fetchTravelerCards',
    'Purchases/state/purchases/voucherActions',
    'Cards that could not be fetched are asked for again when vouchers need them.',
  ],
  [
    'MyOrvel/workers/login',
    'BuyTicket/state/selectors Trivo/state/actions',
    "A login goes back to the purchase that waits for it, and drops the last traveller's vouchers.",
  ],
  [
    'MyOrvel/workers/logout',
    'BuyTicket/state/selectors BuyTicket/state/actions Trivo/state/actions',
    'A logout empties the baskets.',
  ],
  ['MyOrvel/hooks/useLoginPage', 'BuyTicket/state/selectors', 'A purchase can wait for the login.'],
  ['MyOrvel/screens/help/MyOrvelSupport', 'Home/state/tutorial/actions', 'It shows the tutorial again.'],
  ['Home/hooks/useTripLink', 'BuyTicket/state/actions', 'A link to a trip can begin a purchase.'],
  ['RoutePlanner/hooks/useBuyTrip', 'BuyTicket/hooks/usePurchase', "A trip's button begins a purchase."],
  [
    'Trip/components/TripPassPicker',
    'BuyTicket/hooks/usePurchase',
    'Who holds several passes for a trip picks one of them.',
  ],
];

const everybody = 'records rules api state workers effects hooks components screens';
const allButRules = everybody.replace('rules ', '');

/** The rooms of a feature: who may come in from another room, and what the others do instead. */
const rooms: [room: string, guests: string, advice: string][] = [
  ['records', everybody, ''],
  ['rules', everybody, ''],
  ['api', 'api workers', 'Only workers ask services: put an action, and read the answer through a selector.'],
  ['state', allButRules, 'Rules are pure: take what you need of the store as an argument.'],
  ['workers', 'workers', 'Workers are started by actions: put the action.'],
  [
    'effects',
    'workers effects hooks screens',
    'Only workers, hooks and screens talk to the phone: take a callback, or return what is to be done.',
  ],
  ['hooks', 'hooks components screens', 'Hooks are for screens and components: use an action or a selector.'],
  ['components', allButRules, 'Rules are pure: let the component ask them.'],
  ['screens', '', 'Only the route table names screens: navigate to the route, or share a component.'],
];

/** What some rooms also do without. */
const closed: [room: string, imported: RegExp, advice: string][] = [
  [
    'rules',
    /^(react|react-redux|navigation\/actions|(store|services|designSystem\/overlays)\/.*|platform\/\w+)$/,
    'Rules are pure: take what you need of store, phone and screen as arguments.',
  ],
  [
    'components',
    /^navigation\/(actions|screenNavigation)$|\/hooks\/navigation$/,
    "Components don't navigate: take a callback from the screen.",
  ],
];

const files = readdirSync(__dirname, { recursive: true, encoding: 'utf8' })
  .map((path) => path.replaceAll('\\', '/'))
  .filter((path) => !/(^|\/)\./.test(path));
const shipped = files.filter((path) => /\.tsx?$/.test(path) && !/\.(test|check)\./.test(path));

const named = (pattern: RegExp) =>
  shipped.flatMap((path) =>
    [...readFileSync(join(__dirname, path), 'utf8').matchAll(pattern)].map(([, name = '']) => ({
      file: path.replace(/\.tsx?$/, ''),
      name,
    })),
  );

/** `to` is a path from src, or a package. */
const imports = named(/(?:from |import |import\()'([^']*)'/g).map(({ file, name }) => ({
  file,
  name,
  to: name.startsWith('.') ? join(dirname(file), name) : name.replace(/^@\//, ''),
}));

const floorOf = (path: string) =>
  floors.findIndex(([folders]) => folders.split(' ').some((folder) => `${path}/`.startsWith(`${folder}/`)));

/** Its feature and its room there. */
const placeOf = (path: string) => /^features\/([^/.]+)\/([^/.]+)/.exec(path)?.slice(1) ?? [];

describe('who imports whom', () => {
  const found = imports
    .filter(({ file, to }) => floorOf(to) >= 0 && floorOf(to) < floorOf(file))
    .map(({ file, to }) => {
      const isFeatureOnRoof = floorOf(to) === 0 && file.startsWith('features/');
      const [, advice] = floors[isFeatureOnRoof ? 0 : floorOf(file)] ?? [];
      return { key: `${file} imports ${to}`, advice };
    });
  const known = upward.flatMap(([file, names]) =>
    names.split(' ').map((name) => `features/${file} imports features/${name}`),
  );

  test('a file imports from its own floor and from those below', () => {
    const unknown = found.filter(({ key }) => !known.includes(key));
    expect(unknown.map(({ key, advice }) => `${key}. ${advice}`)).toEqual([]);
  });

  test('what runs upward all the same is still there', () => {
    expect(known.filter((key) => !found.some((one) => one.key === key))).toEqual([]);
  });

  test("a feature's rooms are open to their guests", () => {
    const refused = imports.flatMap(({ file, to }) => {
      const [feature, room] = placeOf(file);
      const [otherFeature, otherRoom] = placeOf(to);
      if (!room || (feature === otherFeature && room === otherRoom)) return [];
      return [
        ...rooms.filter(([name, guests]) => name === otherRoom && !guests.split(' ').includes(room)),
        ...closed.filter(([name, pattern]) => name === room && pattern.test(to)),
      ].map(([, , advice]) => `${file} imports ${to}. ${advice}`);
    });
    expect(refused).toEqual([]);
  });

  test('examples and the sandbox are never shipped: they are for tests and stories only', () => {
    expect(imports.filter(({ to }) => /^(\.\.|@catalogue)\/(?!app\.json$)/.test(to))).toEqual([]);
  });

  test('another floor or feature is imported by "@/", not by a relative path', () => {
    const houseOf = (path: string) => /^features\/[^/]+|^[^/]+/.exec(path)?.[0];
    const leaving = imports.filter(
      ({ file, name, to }) => name.startsWith('.') && houseOf(to) !== houseOf(file),
    );
    expect(leaving.filter(({ to }) => to !== '../app.json')).toEqual([]);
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

  test('a feature never asks which platform it runs on: a service of src/platform or the design system decides', () => {
    const asked = named(
      /import \{[^}]*\b(isIos|isAndroid|isWeb|settingsPlatform|Platform)\b[^}]*\} from '(?:@\/platform\/device|react-native)'/g,
    );
    expect(asked.filter(({ file }) => file.startsWith('features/'))).toEqual([]);
  });
});

describe('where a file lies', () => {
  const ofFeatures = files.filter((path) => path.startsWith('features/'));

  test('on a floor: a new one needs its row', () => {
    const without = ['features', 'engine.d.ts', 'house.test.ts'];
    expect(files.filter((path) => floorOf(path) < 0 && !without.includes(path))).toEqual([]);
  });

  test(`in a room, if it belongs to a feature: ${everybody}`, () => {
    const room = new RegExp(`^features/[^/]+(/records\\.ts|/(${everybody.replaceAll(' ', '|')})(/.*)?)?$`);
    expect(ofFeatures.filter((path) => !room.test(path))).toEqual([]);
  });

  test('in records, rules or api, if it belongs to the sales service', () => {
    expect(ofFeatures.filter((path) => /^features\/Sales\/(?!records|rules|api)/.test(path))).toEqual([]);
  });

  test('in src/platform or the design system, if it is for one platform', () => {
    expect(ofFeatures.filter((path) => /\.(web|native|ios|android)\./.test(path))).toEqual([]);
  });

  test("beside the phone's file, with the same ending, if it is the browser's: else the bundler takes that one", () => {
    const lonely = files.filter(
      (path) => /\.web\.tsx?$/.test(path) && !files.includes(path.replace('.web', '')),
    );
    expect(lonely).toEqual([]);
  });
});
