/*
 * Holds what travellers read about the voucher products, in four languages. The keys are the
 * product ids: voucherProducts picks its texts by them and passes them on as the id of each
 * product. From there writeOfferedProduct takes the name and description in one language, and
 * writeSubscription uses the name as the label of a pass.
 */
import type { ProductTexts } from '../../sales/product';

/**
 * The satisfies clause checks the shape of the texts and still keeps the exact keys, so that a
 * product row with an id that isn't here doesn't compile. A key is also part of a web address,
 * where it is encoded: 'MIVB/STIB' becomes MIVB%2FSTIB. The sentences state periods, numbers of
 * days and ages by themselves, apart from the rows in voucherProducts. Eight days goes with rides:
 * 8, a year with twelve months, and under 25 with ages up to and including 24. Who changes such a
 * row has to change the words here too, in all four languages, because nothing compares them.
 */
export const productTexts = {
  'TRIVO-FLEX': {
    name: { en: 'Trivo Flex', nl: 'Trivo Flex', fr: 'Trivo Flex', de: 'Trivo Flex' },
    description: {
      en: 'Eight days there and back on your journey to work, within a month.',
      nl: 'Acht dagen heen en terug op je traject naar het werk, binnen een maand.',
      fr: 'Huit jours d’aller-retour sur votre trajet domicile-travail, pendant un mois.',
      de: 'Acht Tage hin und zurück auf Ihrem Arbeitsweg, innerhalb eines Monats.',
    },
  },
  'TRIVO-YEAR': {
    name: { en: 'Trivo Year', nl: 'Trivo Jaar', fr: 'Trivo Annuel', de: 'Trivo Jahr' },
    description: {
      en: 'Every day on your journey to work, for a year.',
      nl: 'Elke dag op je traject naar het werk, een jaar lang.',
      fr: 'Tous les jours sur votre trajet domicile-travail, pendant un an.',
      de: 'Jeden Tag auf Ihrem Arbeitsweg, ein Jahr lang.',
    },
  },
  NEXT: {
    name: { en: 'Next', nl: 'Next', fr: 'Next', de: 'Next' },
    description: {
      en: 'The bus between two stops of your choice, for a month.',
      nl: 'De bus tussen twee haltes naar keuze, een maand lang.',
      fr: 'Le bus entre deux arrêts au choix, pendant un mois.',
      de: 'Der Bus zwischen zwei Haltestellen Ihrer Wahl, einen Monat lang.',
    },
  },
  HORIZON: {
    name: { en: 'Horizon', nl: 'Horizon', fr: 'Horizon', de: 'Horizon' },
    description: {
      en: 'Every ordinary bus line, for a month.',
      nl: 'Alle gewone buslijnen, een maand lang.',
      fr: 'Toutes les lignes de bus ordinaires, pendant un mois.',
      de: 'Alle gewöhnlichen Buslinien, einen Monat lang.',
    },
  },
  EXPRESS: {
    name: { en: 'Express', nl: 'Express', fr: 'Express', de: 'Express' },
    description: {
      en: 'Every bus line, the fast ones too, for a month.',
      nl: 'Alle buslijnen, ook de snelle, een maand lang.',
      fr: 'Toutes les lignes de bus, rapides comprises, pendant un mois.',
      de: 'Alle Buslinien, auch die schnellen, einen Monat lang.',
    },
  },
  BUZZYPAZZ: {
    name: {
      en: 'Bus pass under 25',
      nl: 'Buspas onder 25',
      fr: 'Pass bus moins de 25 ans',
      de: 'Buspass unter 25',
    },
    description: {
      en: 'Every bus along the coast, for a month.',
      nl: 'Alle bussen langs de kust, een maand lang.',
      fr: 'Tous les bus du littoral, pendant un mois.',
      de: 'Alle Busse an der Küste, einen Monat lang.',
    },
  },
  OMNIPAS: {
    name: { en: 'Bus pass', nl: 'Buspas', fr: 'Pass bus', de: 'Buspass' },
    description: {
      en: 'Every bus along the coast, for a month.',
      nl: 'Alle bussen langs de kust, een maand lang.',
      fr: 'Tous les bus du littoral, pendant un mois.',
      de: 'Alle Busse an der Küste, einen Monat lang.',
    },
  },
  CITYNET: {
    name: { en: 'City buses', nl: 'Stadsbussen', fr: 'Bus urbains', de: 'Stadtbusse' },
    description: {
      en: 'Buses within one town, for a month.',
      nl: 'De bussen binnen één stad, een maand lang.',
      fr: 'Les bus d’une même ville, pendant un mois.',
      de: 'Die Busse innerhalb einer Stadt, einen Monat lang.',
    },
  },
  'MIVB/STIB': {
    name: {
      en: 'Oskavia month',
      nl: 'Oskavia maand',
      fr: 'Oskavia mensuel',
      de: 'Oskavia Monat',
    },
    description: {
      en: 'Metro, tram and bus in Oskavell, for a month.',
      nl: 'Metro, tram en bus in Oskavell, een maand lang.',
      fr: 'Métro, tram et bus à Oscavelle, pendant un mois.',
      de: 'U-Bahn, Straßenbahn und Bus in Oskavell, einen Monat lang.',
    },
  },
} satisfies Record<string, ProductTexts>;
