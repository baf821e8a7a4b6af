import type { Translated } from '../../planner/messageTexts';

/** Why a code can't be used, as the traveller reads it. */
export const refusalTexts = {
  UNKNOWN_VOUCHER: {
    en: 'We don’t know this code. Please check it for typing errors.',
    nl: 'We kennen deze code niet. Kijk even na of je ze juist hebt ingetypt.',
    fr: 'Nous ne connaissons pas ce code. Vérifiez que vous l’avez bien saisi.',
    de: 'Diesen Code kennen wir nicht. Bitte prüfen Sie, ob er richtig eingegeben ist.',
  },
  USED_VOUCHER: {
    en: 'This code has already been exchanged for tickets.',
    nl: 'Deze code is al ingeruild voor tickets.',
    fr: 'Ce code a déjà été échangé contre des billets.',
    de: 'Dieser Code wurde schon gegen Fahrkarten eingetauscht.',
  },
} satisfies Record<string, Translated>;

/** The short form, which only zone-subscription vouchers have. */
export const refusalTitles = {
  UNKNOWN_VOUCHER: {
    en: 'Unknown code',
    nl: 'Onbekende code',
    fr: 'Code inconnu',
    de: 'Unbekannter Code',
  },
} satisfies Record<string, Translated>;

/** Why a day can't be activated or cancelled. */
export const dayRefusalTexts = {
  BLOCKED: {
    en: 'Your subscription has been blocked. Please contact your employer.',
    nl: 'Je abonnement is geblokkeerd. Neem contact op met je werkgever.',
    fr: 'Votre abonnement a été bloqué. Contactez votre employeur.',
    de: 'Ihr Abonnement wurde gesperrt. Bitte wenden Sie sich an Ihren Arbeitgeber.',
  },
  TOO_LATE: {
    en: 'It is too late to cancel this day.',
    nl: 'Het is te laat om deze dag te annuleren.',
    fr: 'Il est trop tard pour annuler ce jour.',
    de: 'Für eine Stornierung dieses Tages ist es zu spät.',
  },
} satisfies Record<string, Translated>;
