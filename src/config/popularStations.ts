/* The operator's most searched stations. The values here are the sandbox's. */

const stations = {
  central: { code: '7710001', lat: 45, lon: -33.2, nl: 'Oskavell-Centraal', fr: 'Oscavelle-Central' },
  south: { code: '7710003', lat: 44.979317, lon: -33.21145, nl: 'Oskavell-Zuid', fr: 'Oscavelle-Sud' },
  north: { code: '7710002', lat: 45.021583, lon: -33.192366, nl: 'Oskavell-Noord', fr: 'Oscavelle-Nord' },
  airport: {
    code: '7710004',
    lat: 45.085432,
    lon: -33.098219,
    nl: 'Oskavell-Luchthaven',
    fr: 'Oscavelle-Aéroport',
  },
  tiramond: {
    code: '7720001',
    lat: 45.323741,
    lon: -33.683461,
    nl: 'Tiramond-Centraal',
    fr: 'Tiramont-Central',
  },
  quelmar: { code: '7730001', lat: 44.964029, lon: -34.192366, nl: 'Quelmar', fr: 'Quelmar' },
  zevrany: { code: '7740001', lat: 45.035971, lon: -32.805598, nl: 'Zevrany', fr: 'Zevrany' },
  torvimel: { code: '7760001', lat: 44.622302, lon: -33.276336, nl: 'Torvimel', fr: 'Torvimel' },
  lunevra: { code: '7750001', lat: 45.593525, lon: -33.098219, nl: 'Lunèvra', fr: 'Lunèvra' },
  dorvayn: { code: '7740003', lat: 44.946043, lon: -32.258524, nl: 'Dorvayn', fr: 'Dorvayn' },
  jelmaro: { code: '7760002', lat: 44.244604, lon: -33.149109, nl: 'Jelmaro', fr: 'Jelmaro' },
  ulverant: { code: '6300002', lat: 45.053957, lon: -31.011705, nl: 'Ulverant', fr: 'Ulverant' },
  kalduren: { code: '6400002', lat: 45.827338, lon: -34.701272, nl: 'Kaldurèn', fr: 'Kaldurèn' },
};

const listOf = (names: 'nl' | 'fr', keys: readonly (keyof typeof stations)[]) =>
  keys.map((key) => {
    const { code, lat, lon, [names]: name } = stations[key];
    return { code, name, coordinates: { latitude: lat, longitude: lon } };
  });

/** At most ten a language. */
export const popularStations = {
  nl: listOf('nl', ['central', 'tiramond', 'south', 'north', 'zevrany', 'airport', 'quelmar', 'lunevra']),
  fr: listOf('fr', ['central', 'south', 'torvimel', 'north', 'dorvayn', 'airport', 'jelmaro', 'zevrany']),
  de: listOf('nl', ['central', 'south', 'airport', 'dorvayn', 'zevrany', 'tiramond', 'quelmar', 'ulverant']),
  en: listOf('fr', ['central', 'airport', 'south', 'tiramond', 'quelmar', 'zevrany', 'kalduren', 'ulverant']),
};
