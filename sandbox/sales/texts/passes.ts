/*
 * Holds what travellers read about each pass, in four languages. The ids are the keys, and the
 * product list takes its texts from here by the same id, so a pass has to be described here before
 * it can be listed. The texts are plain data: the prices, rides and durations that count are in
 * the product list, and the two must be kept in step by hand. The order of the entries has no
 * effect on the order in which passes are offered.
 */
import type { ProductTexts } from '../product';

/**
 * Some wording repeats figures from the product list: DP1 has 12 rides in 12 months, DP5 has 6 in
 * 6 months for those up to 29, DP3 has 8 in 2 months and DP9 lasts 7 days. No type check notices
 * when they drift apart. DP9 has no long description, so its written product has no link for more
 * information either. The exact keys survive satisfies, so a misspelled id in the product list
 * doesn't compile.
 */
export const passTexts = {
  DP1: {
    name: { en: 'Twelve rides', nl: 'Twaalf ritten', fr: 'Douze trajets', de: 'Zwölf Fahrten' },
    description: {
      en: 'Between any two stations, within a year.',
      nl: 'Tussen twee stations naar keuze, binnen een jaar.',
      fr: 'Entre deux gares au choix, pendant un an.',
      de: 'Zwischen beliebigen Bahnhöfen, innerhalb eines Jahres.',
    },
    longDescription: {
      en: 'Activate a ride for each traveller before you board.',
      nl: 'Activeer voor elke reiziger een rit voor je instapt.',
      fr: 'Activez un trajet par voyageur avant de monter à bord.',
      de: 'Aktivieren Sie vor dem Einsteigen für jede Person eine Fahrt.',
    },
  },
  DP5: {
    name: { en: 'Vimo six rides', nl: 'Vimo zes ritten', fr: 'Vimo six trajets', de: 'Vimo sechs Fahrten' },
    description: {
      en: 'For those under 30, within six months.',
      nl: 'Als je jonger bent dan 30, binnen zes maanden.',
      fr: 'Pour les moins de 30 ans, pendant six mois.',
      de: 'Für alle unter 30, innerhalb von sechs Monaten.',
    },
    longDescription: {
      en: 'In your name, and in second class only. Activate a ride before you board.',
      nl: 'Op jouw naam en alleen in tweede klas. Activeer een rit voor je instapt.',
      fr: 'À votre nom et en deuxième classe uniquement. Activez un trajet avant de monter à bord.',
      de: 'Auf Ihren Namen und nur in der zweiten Klasse. Aktivieren Sie vor dem Einsteigen eine Fahrt.',
    },
  },
  DP3: {
    name: { en: 'Commuter days', nl: 'Pendeldagen', fr: 'Jours de navette', de: 'Pendlertage' },
    description: {
      en: 'Eight days there and back on your route, within two months.',
      nl: 'Acht dagen heen en terug op jouw traject, binnen twee maanden.',
      fr: 'Huit jours d’aller-retour sur votre trajet, pendant deux mois.',
      de: 'Acht Tage hin und zurück auf Ihrer Strecke, innerhalb von zwei Monaten.',
    },
    longDescription: {
      en: 'In your name. Activate the day before you board.',
      nl: 'Op jouw naam. Activeer de dag voor je instapt.',
      fr: 'À votre nom. Activez la journée avant de monter à bord.',
      de: 'Auf Ihren Namen. Aktivieren Sie den Tag vor dem Einsteigen.',
    },
  },
  DP7: {
    name: { en: 'Month pass', nl: 'Maandpas', fr: 'Pass mensuel', de: 'Monatspass' },
    description: {
      en: 'Every train in the country, for a month.',
      nl: 'Elke trein in het land, een maand lang.',
      fr: 'Tous les trains du pays, pendant un mois.',
      de: 'Jeder Zug im Land, einen Monat lang.',
    },
    longDescription: {
      en: 'In your name. It begins on the day that you choose.',
      nl: 'Op jouw naam. Hij begint op de dag die je kiest.',
      fr: 'À votre nom. Il commence le jour de votre choix.',
      de: 'Auf Ihren Namen. Er gilt ab dem Tag, den Sie wählen.',
    },
  },
  DP9: {
    name: { en: 'Explorer week', nl: 'Ontdekkingsweek', fr: 'Semaine découverte', de: 'Entdeckerwoche' },
    description: {
      en: 'Every train in the country, for seven days.',
      nl: 'Elke trein in het land, zeven dagen lang.',
      fr: 'Tous les trains du pays, pendant sept jours.',
      de: 'Jeder Zug im Land, sieben Tage lang.',
    },
  },
} satisfies Record<string, ProductTexts>;
