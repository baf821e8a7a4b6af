import { placesFrom } from './places';

export const addresses = placesFrom('address', {
  'Marnelplein 1, Oskavell': { code: '980100001', fr: 'Place Marnel 1, Oscavelle', at: [0.85, 0.7] },
  'Quendrelstraat 24, Oskavell': { code: '980100002', fr: 'Rue Quendrel 24, Oscavelle', at: [-1.6, 1.3] },
  'Sabrunelaan 108, Oskavell': { code: '980100003', fr: 'Avenue Sabrune 108, Oscavelle', at: [2.3, 2.7] },
  'Kadrelkaai 7, Tiramond': { code: '980100004', fr: 'Quai Kadrel 7, Tiramont', at: [-40.2, 37.8] },
  'Tessimarweg 15, Zevrany': { code: '980100005', fr: 'Chemin Tessimar 15, Zevrany', at: [31.7, 4.6] },
});
