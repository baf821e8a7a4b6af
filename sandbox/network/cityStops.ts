import { placesFrom } from './places';

/** Stops of buses, trams and the metro. Those at a station serve all three, and lie a short walk away. */
export const cityStops = placesFrom('stop', {
  'Oskavell, Centraal Station': { code: '510001', fr: 'Oscavelle, Gare Centrale', at: [0.1, -0.1] },
  'Oskavell, Station Noord': { code: '510002', fr: 'Oscavelle, Gare du Nord', at: [0.7, 2.3] },
  'Oskavell, Station Zuid': { code: '510003', fr: 'Oscavelle, Gare du Sud', at: [-0.8, -2.2] },
  'Oskavell, Luchthaven': { code: '510004', fr: 'Oscavelle, Aéroport', at: [8.1, 9.4] },
  'Oskavell, Marnel': { code: '510005', fr: 'Oscavelle, Marnel', at: [0.9, 0.6] },
  'Oskavell, Odalis': { code: '510006', fr: 'Oscavelle, Odalis', at: [1.8, 0.9] },
  'Oskavell, Corvani': { code: '510007', fr: 'Oscavelle, Corvani', at: [2.9, 0.7] },
  'Oskavell, Bressor': { code: '510008', fr: 'Oscavelle, Bressor', at: [-1, 0.5] },
  'Oskavell, Ulmarin': { code: '510009', fr: 'Oscavelle, Ulmarin', at: [-2.1, 0.9] },
  'Oskavell, Hespra': { code: '510010', fr: 'Oscavelle, Hespra', at: [-3.2, 0.6] },
  'Oskavell, Kiroval': { code: '510011', fr: 'Oscavelle, Kiroval', at: [0.3, 1.2] },
  'Oskavell, Dravik': { code: '510012', fr: 'Oscavelle, Dravik', at: [-0.4, -1.1] },
  'Oskavell, Lindamar': { code: '510013', fr: 'Oscavelle, Lindamar', at: [1.9, 1.8] },
  'Oskavell, Fontessa': { code: '510014', fr: 'Oscavelle, Fontessa', at: [-0.8, 1.9] },
  'Oskavell, Vintrel': { code: '510015', fr: 'Oscavelle, Vintrel', at: [2.6, 3.1] },
  'Oskavell, Orsamond': { code: '510016', fr: 'Oscavelle, Orsamond', at: [5.2, 6.4] },
  'Oskavell, Zelvoren': { code: '510017', fr: 'Oscavelle, Zelvoren', at: [-4.4, 1.3] },

  'Tiramond, Centraal Station': { code: '520001', fr: 'Tiramont, Gare Centrale', at: [-37.9, 36.1] },
  'Tiramond, Haven': { code: '520002', fr: 'Tiramont, Port', at: [-40.9, 38.4] },
  'Tiramond, Kadrel': { code: '520003', fr: 'Tiramont, Kadrel', at: [-40, 37.5] },
  'Tiramond, Vismond': { code: '520004', fr: 'Tiramont, Vismond', at: [-38.9, 36.9] },
  'Tiramond, Arvello': { code: '520005', fr: 'Tiramont, Arvello', at: [-37, 35.5] },
  'Tiramond, Ziekenhuis': { code: '520006', fr: 'Tiramont, Hôpital', at: [-36.1, 34.7] },
  'Tiramond, Merrowin': { code: '520007', fr: 'Tiramont, Merrowin', at: [-37.3, 37.2] },
  'Tiramond, Halcyne': { code: '520008', fr: 'Tiramont, Halcyne', at: [-36.4, 38.1] },
});

export type CityStopName = keyof typeof cityStops;
