import { placesFrom } from './places';

/** The home country's codes begin with 77; 63 lies to the east of it, 64 to the north-west. */
export const stations = placesFrom('station', {
  'Oskavell-Centraal': { code: '7710001', fr: 'Oscavelle-Central', at: [0, 0] },
  'Oskavell-Noord': { code: '7710002', fr: 'Oscavelle-Nord', at: [0.6, 2.4] },
  'Oskavell-Zuid': { code: '7710003', fr: 'Oscavelle-Sud', at: [-0.9, -2.3] },
  'Oskavell-Luchthaven': { code: '7710004', fr: 'Oscavelle-Aéroport', at: [8, 9.5] },
  Ostrimar: { code: '7710011', at: [-11.5, 12] },
  Grulmès: { code: '7710012', at: [-6, 7] },
  Dulvane: { code: '7710013', at: [-2.5, -9] },
  Vaskerel: { code: '7710014', at: [-4, -19] },
  Sarrowen: { code: '7710015', fr: 'Sarrouen', at: [4.5, 5.5] },
  Ossevin: { code: '7710016', at: [-9, -4.5] },
  Tavrelle: { code: '7710017', at: [-19, -3.5] },
  Querrow: { code: '7710018', at: [10, 4] },
  Corvessy: { code: '7710019', at: [20, 5] },

  'Tiramond-Centraal': { code: '7720001', fr: 'Tiramont-Central', at: [-38, 36] },
  'Tiramond-Haven': { code: '7720002', fr: 'Tiramont-Port', at: [-41, 38.5] },
  Pévarin: { code: '7720003', at: [-62, 62] },
  Yndaal: { code: '7720004', fr: 'Yndale', at: [-17, 17] },
  Wendrisse: { code: '7720005', at: [-31, 29.5] },
  Halvesque: { code: '7720006', at: [-24, 23] },

  Quelmar: { code: '7730001', at: [-78, -4] },
  'Quelmar-Strand': { code: '7730002', fr: 'Quelmar-Plage', at: [-81, -6] },
  Naskerra: { code: '7730003', at: [-40, -3] },
  Drumelay: { code: '7730004', at: [-66, -2] },
  Faravenne: { code: '7730005', at: [-53, -4.5] },

  Zevrany: { code: '7740001', at: [31, 4] },
  'Zevrany-Universiteit': { code: '7740002', fr: 'Zevrany-Université', at: [34, 2.3] },
  Dorvayn: { code: '7740003', at: [74, -6] },
  Ruvelaine: { code: '7740004', at: [47, 0] },
  Zondrille: { code: '7740005', at: [60, -4] },

  Lunèvra: { code: '7750001', at: [8, 66] },
  'Brask-Ondre': { code: '7750002', at: [33, 42] },
  Yssemar: { code: '7750003', at: [18, 58] },
  Noquerre: { code: '7750004', at: [34, 28] },
  Andrevoy: { code: '7750005', at: [33, 15] },

  Torvimel: { code: '7760001', at: [-6, -42] },
  Jelmaro: { code: '7760002', at: [4, -84] },
  Cazumère: { code: '7760003', at: [-52, -48] },
  Isquerre: { code: '7760004', at: [28, -46] },
  'Isquerre-Stad': { code: '7760011', fr: 'Isquerre-Ville', at: [28.2, -46.1] },
  Ivaldène: { code: '7760005', at: [-7, -31] },
  Mundrave: { code: '7760006', at: [-1, -55] },
  'Trelloux-Boven': { code: '7760007', fr: 'Trelloux-Haut', at: [-3, -68] },
  Fimarelle: { code: '7760008', at: [-38, -50] },
  Ondervael: { code: '7760009', fr: 'Ondreval', at: [-22, -45] },
  Obrinde: { code: '7760010', at: [11, -47] },

  Fennorá: { code: '6300001', at: [112, -11] },
  Ulverant: { code: '6300002', at: [172, 6] },
  Sorrivane: { code: '6400001', at: [-92, 70] },
  Kaldurèn: { code: '6400002', at: [-118, 92] },
});

export type StationName = keyof typeof stations;
