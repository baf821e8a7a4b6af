// What the app tells its developers would bury what a failing test says.
jest.mock('@/utils/debugLog');

function mockJoined(table, other) {
  const joined = { ...table };
  for (const [name, entry] of Object.entries(other))
    joined[name] = typeof entry === 'string' ? entry : mockJoined(joined[name] ?? {}, entry);
  return joined;
}

// Most English texts come with the late script, and tests of single parts do without that.
jest.mock('@/i18n/texts/en.json', () =>
  mockJoined(jest.requireActual('@/i18n/texts/en.json'), jest.requireActual('@/i18n/texts/en.late.json')),
);
