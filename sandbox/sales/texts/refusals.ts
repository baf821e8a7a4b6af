import type { Translated } from '../../planner/messageTexts';

/** Why a ride or day on a pass is refused, as the traveller reads it. */
export const refusalTexts = {
  BLOCKED: {
    en: 'This pass has been blocked. Our customer service can tell you why.',
    nl: 'Deze pas is geblokkeerd. Onze klantendienst kan je zeggen waarom.',
    fr: 'Ce pass a été bloqué. Notre service clientèle peut vous dire pourquoi.',
    de: 'Dieser Pass wurde gesperrt. Unser Kundendienst kann Ihnen sagen, warum.',
  },
  UNKNOWN_PASS: {
    en: 'This pass is not ready to be used.',
    nl: 'Deze pas kan nog niet gebruikt worden.',
    fr: 'Ce pass n’est pas encore utilisable.',
    de: 'Dieser Pass kann noch nicht genutzt werden.',
  },
  WRONG_DAY: {
    en: 'Your pass does not hold on that day.',
    nl: 'Je pas is niet geldig op die dag.',
    fr: 'Votre pass n’est pas valable ce jour-là.',
    de: 'Ihr Pass gilt an diesem Tag nicht.',
  },
  DAY_USED: {
    en: 'That day is already activated on your pass.',
    nl: 'Die dag is al geactiveerd op je pas.',
    fr: 'Ce jour est déjà activé sur votre pass.',
    de: 'Dieser Tag ist auf Ihrem Pass schon aktiviert.',
  },
  SAME_STATION: {
    en: 'Your ride must end at another station than it begins.',
    nl: 'Je rit moet eindigen in een ander station dan waar hij begint.',
    fr: 'Votre trajet doit se terminer dans une autre gare que celle de départ.',
    de: 'Ihre Fahrt muss an einem anderen Bahnhof enden, als sie beginnt.',
  },
  WRONG_ROUTE: {
    en: 'Your pass holds only between its own two stations.',
    nl: 'Je pas is alleen geldig tussen zijn eigen twee stations.',
    fr: 'Votre pass n’est valable qu’entre ses deux gares.',
    de: 'Ihr Pass gilt nur zwischen seinen beiden Bahnhöfen.',
  },
  NO_RIDES_LEFT: {
    en: 'Your pass has not enough rides left.',
    nl: 'Er staan niet genoeg ritten meer op je pas.',
    fr: 'Il ne reste pas assez de trajets sur votre pass.',
    de: 'Auf Ihrem Pass sind nicht mehr genug Fahrten.',
  },
} satisfies Record<string, Translated>;
