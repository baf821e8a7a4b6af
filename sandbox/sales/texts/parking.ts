/*
 * Holds the names and descriptions for parking in four languages, as product texts under three
 * ids. Only the first has descriptions; the other two have just a name, which the type allows.
 */
import type { ProductTexts } from '../product';

/**
 * The wording states a rule of the prices, half on Saturdays and Sundays, so it has to change
 * together with them: 480 cents on a Wednesday are 240 on a Saturday.
 */
export const parkingTexts = {
  PK0: {
    name: {
      en: 'Station parking',
      nl: 'Parkeren aan het station',
      fr: 'Parking de gare',
      de: 'Parken am Bahnhof',
    },
    description: {
      en: 'Leave your car at the station for a day.',
      nl: 'Laat je auto een dag aan het station staan.',
      fr: 'Laissez votre voiture à la gare pour la journée.',
      de: 'Stellen Sie Ihr Auto einen Tag am Bahnhof ab.',
    },
    longDescription: {
      en: 'Your place is kept until midnight. Saturdays and Sundays cost half.',
      nl: 'Je plaats blijft tot middernacht voor jou. Op zaterdag en zondag betaal je de helft.',
      fr: 'Votre place est gardée jusqu’à minuit. Le samedi et le dimanche sont à moitié prix.',
      de: 'Ihr Platz bleibt bis Mitternacht reserviert. Samstags und sonntags zahlen Sie die Hälfte.',
    },
  },
  PK1: {
    name: {
      en: 'Open-air car park',
      nl: 'Parking in de open lucht',
      fr: 'Parking en plein air',
      de: 'Parkplatz im Freien',
    },
  },
  PK2: {
    name: { en: 'Parking garage', nl: 'Parkeergarage', fr: 'Parking couvert', de: 'Parkhaus' },
  },
} satisfies Record<string, ProductTexts>;
