import { placesFrom } from './places';

export const sights = placesFrom('sight', {
  'Oskavell, Museum Olvane': { code: '980200001', fr: 'Oscavelle, Musée Olvane', at: [-0.6, 0.9] },
  'Oskavell, Drissellepark': { code: '980200002', fr: 'Oscavelle, Parc Drisselle', at: [-2.8, 1.5] },
  'Oskavell, Arena Yolmar': { code: '980200003', fr: 'Oscavelle, Arène Yolmar', at: [3.4, 1.1] },
  'Tiramond, Aquarium Nervalie': { code: '980200004', fr: 'Tiramont, Aquarium Nervalie', at: [-41.3, 38.9] },
  'Quelmar, Vuurtoren': { code: '980200005', fr: 'Quelmar, Phare', at: [-82, -6.8] },
  'Isquerre, Grot van Astrevin': { code: '980200006', fr: "Isquerre, Grotte d'Astrevin", at: [29.2, -47.1] },
});
