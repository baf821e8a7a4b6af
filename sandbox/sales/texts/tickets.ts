/*
 * Holds what travellers read about each ticket, in four languages, with the ticket's id as its
 * key. The product list looks the texts up by that id when it builds a ticket, and one language is
 * picked when the product is written for an answer. Nothing here is calculated with: discounts,
 * ages and classes are mentioned in words, while the figures that set a price are in the product
 * list. A change to one of those figures therefore needs a change to four translations here, and
 * no type check will ask for it.
 */
import type { ProductTexts } from '../product';

/**
 * The wording has to match the costs and ages of the product list: a factor of 0.7 reads as 30%
 * off, 0.65 as 35% and 0.4 as 60%, and a highest age of 29 reads as under 30, one of 9 as under
 * 10. Ids stay quoted strings, because one with leading zeros such as '000' can't be written as a
 * number without losing them. Tickets 039 and 089 have no long description, and so get no link for
 * more information. With satisfies the compiler knows the exact ids and demands all four
 * languages.
 */
export const ticketTexts = {
  '000': {
    name: { en: 'Standard ticket', nl: 'Standaardticket', fr: 'Billet standard', de: 'Standardticket' },
    description: {
      en: 'For everybody, on every train of the day.',
      nl: 'Voor iedereen, op elke trein van de dag.',
      fr: 'Pour tous, dans tous les trains du jour.',
      de: 'Für alle, in jedem Zug des Tages.',
    },
    longDescription: {
      en: 'You may break your journey on the way. Saturdays and Sundays cost a fifth less.',
      nl: 'Je mag je reis onderweg onderbreken. Op zaterdag en zondag betaal je een vijfde minder.',
      fr: 'Vous pouvez interrompre votre trajet. Le samedi et le dimanche coûtent un cinquième de moins.',
      de: 'Sie dürfen die Fahrt unterbrechen. Samstags und sonntags zahlen Sie ein Fünftel weniger.',
    },
  },
  '094': {
    name: {
      en: 'Weekend return',
      nl: 'Weekendretour',
      fr: 'Aller-retour du week-end',
      de: 'Wochenendrückfahrkarte',
    },
    description: {
      en: 'There and back in one weekend.',
      nl: 'Heen en terug in één weekend.',
      fr: 'L’aller et le retour en un week-end.',
      de: 'Hin und zurück an einem Wochenende.',
    },
    longDescription: {
      en: 'Leave on Saturday or Sunday, and come back by Sunday night.',
      nl: 'Vertrek op zaterdag of zondag en keer uiterlijk zondagavond terug.',
      fr: 'Partez le samedi ou le dimanche et rentrez au plus tard le dimanche soir.',
      de: 'Fahren Sie am Samstag oder Sonntag los und bis Sonntagabend zurück.',
    },
  },
  '001': {
    name: { en: 'Vimo ticket', nl: 'Vimo-ticket', fr: 'Billet Vimo', de: 'Vimo-Ticket' },
    description: {
      en: 'Half price for those under 30.',
      nl: 'Halve prijs als je jonger bent dan 30.',
      fr: 'Moitié prix pour les moins de 30 ans.',
      de: 'Zum halben Preis für alle unter 30.',
    },
    longDescription: {
      en: 'In second class only. Carry a document that shows your age.',
      nl: 'Alleen in tweede klas. Neem een bewijs van je leeftijd mee.',
      fr: 'En deuxième classe uniquement. Munissez-vous d’une preuve de votre âge.',
      de: 'Nur in der zweiten Klasse. Führen Sie einen Altersnachweis mit.',
    },
  },
  '65P': {
    name: { en: 'Senior ticket', nl: 'Seniorenticket', fr: 'Billet senior', de: 'Seniorenticket' },
    description: {
      en: '30% off from the age of 63.',
      nl: '30% korting vanaf 63 jaar.',
      fr: '30 % de réduction dès 63 ans.',
      de: '30 % Ermäßigung ab 63 Jahren.',
    },
    longDescription: {
      en: 'Carry a document that shows your age.',
      nl: 'Neem een bewijs van je leeftijd mee.',
      fr: 'Munissez-vous d’une preuve de votre âge.',
      de: 'Führen Sie einen Altersnachweis mit.',
    },
  },
  '097': {
    name: { en: 'Child ticket', nl: 'Kinderticket', fr: 'Billet enfant', de: 'Kinderticket' },
    description: {
      en: 'Children under 10 travel free.',
      nl: 'Kinderen jonger dan 10 reizen gratis.',
      fr: 'Gratuit pour les moins de 10 ans.',
      de: 'Kinder unter 10 fahren kostenlos.',
    },
    longDescription: {
      en: 'Each child needs a ticket and travels with an adult.',
      nl: 'Elk kind heeft een ticket nodig en reist met een volwassene.',
      fr: 'Chaque enfant a besoin d’un billet et voyage avec un adulte.',
      de: 'Jedes Kind braucht ein Ticket und reist mit einem Erwachsenen.',
    },
  },
  '039': {
    name: {
      en: 'Large-family ticket',
      nl: 'Ticket voor grote gezinnen',
      fr: 'Billet famille nombreuse',
      de: 'Großfamilienticket',
    },
    description: {
      en: '35% off with a family card.',
      nl: '35% korting met een gezinskaart.',
      fr: '35 % de réduction avec une carte famille.',
      de: '35 % Ermäßigung mit einer Familienkarte.',
    },
  },
  '046': {
    name: { en: 'Solidarity ticket', nl: 'Solidariteitsticket', fr: 'Billet solidaire', de: 'Sozialticket' },
    description: {
      en: '60% off for those on a low income.',
      nl: '60% korting bij een laag inkomen.',
      fr: '60 % de réduction pour les petits revenus.',
      de: '60 % Ermäßigung bei geringem Einkommen.',
    },
    longDescription: {
      en: 'In second class only. Carry the card that your town has given you.',
      nl: 'Alleen in tweede klas. Neem de kaart van je gemeente mee.',
      fr: 'En deuxième classe uniquement. Munissez-vous de la carte de votre commune.',
      de: 'Nur in der zweiten Klasse. Führen Sie die Karte Ihrer Gemeinde mit.',
    },
  },
  S02: {
    name: { en: 'Class upgrade', nl: 'Overstap naar eerste klas', fr: 'Surclassement', de: 'Klassenwechsel' },
    description: {
      en: 'First class with a second-class ticket or pass.',
      nl: 'Eerste klas met een ticket of pas voor tweede klas.',
      fr: 'La première classe avec un billet ou un pass de deuxième.',
      de: 'Erste Klasse mit einem Ticket oder Pass der zweiten.',
    },
    longDescription: {
      en: 'Not a ticket by itself: show it together with yours.',
      nl: 'Geen ticket op zich: toon het samen met het jouwe.',
      fr: 'Ce n’est pas un billet : présentez-le avec le vôtre.',
      de: 'Allein kein Fahrschein: Zeigen Sie ihn zusammen mit Ihrem Ticket.',
    },
  },
  '832': {
    name: { en: 'Bike ticket', nl: 'Fietsticket', fr: 'Billet vélo', de: 'Fahrradticket' },
    description: {
      en: 'Take your bike along.',
      nl: 'Neem je fiets mee.',
      fr: 'Emportez votre vélo.',
      de: 'Nehmen Sie Ihr Fahrrad mit.',
    },
    longDescription: {
      en: 'One for each bike. You need a ticket for yourself too.',
      nl: 'Eén per fiets. Je hebt ook zelf een ticket nodig.',
      fr: 'Un par vélo. Il vous faut aussi un billet pour vous-même.',
      de: 'Eines je Fahrrad. Sie brauchen auch selbst ein Ticket.',
    },
  },
  '089': {
    name: { en: 'Pet ticket', nl: 'Huisdierticket', fr: 'Billet animal', de: 'Haustierticket' },
    description: {
      en: 'For an animal that doesn’t fit in a basket.',
      nl: 'Voor een dier dat niet in een mand past.',
      fr: 'Pour un animal qui ne tient pas dans un panier.',
      de: 'Für ein Tier, das in keinen Korb passt.',
    },
  },
  '700': {
    name: {
      en: 'Airport supplement',
      nl: 'Luchthaventoeslag',
      fr: 'Supplément aéroport',
      de: 'Flughafenzuschlag',
    },
    description: {
      en: 'For travelling to or from the airport with a pass.',
      nl: 'Om met een pas van of naar de luchthaven te reizen.',
      fr: 'Pour aller à l’aéroport ou en revenir avec un pass.',
      de: 'Für Fahrten vom oder zum Flughafen mit einem Pass.',
    },
    longDescription: {
      en: 'Tickets to and from the airport already include it.',
      nl: 'In tickets van en naar de luchthaven is hij al inbegrepen.',
      fr: 'Les billets de et vers l’aéroport le comprennent déjà.',
      de: 'In Tickets vom und zum Flughafen ist er schon enthalten.',
    },
  },
} satisfies Record<string, ProductTexts>;
