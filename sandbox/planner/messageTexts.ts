/*
 * Holds the wording of the planner's traffic news, with the name of a link and a note about buses,
 * in four languages. A topic chosen in the situations is the key to its message, and a language is
 * the key to each text within it. The record types make the compiler refuse a topic or a language
 * that has been left out.
 */
import type { Topic } from '../situations';

export type Translated = Record<'en' | 'nl' | 'fr' | 'de', string>;

/**
 * Only the category and the text are sure to be there. The topic bigEvent has a lead but no head,
 * and slipperyTracks has neither, so code that shows a message must cope without both. The text
 * may hold HTML tags, for bold or italic words, line breaks or whole paragraphs, while heads and
 * leads are plain.
 */
type Message = { category: string; head?: Translated; lead?: Translated; text: Translated; isOver?: boolean };

/**
 * Stands apart from the record because pastStorm is spread from it: a change to this wording
 * changes both topics.
 */
const storm: Message = {
  category: '10',
  head: { en: 'Storm warning', nl: 'Stormwaarschuwing', fr: 'Avis de tempête', de: 'Sturmwarnung' },
  text: {
    en: 'Strong winds are expected. <i>Check your trip before you leave.</i>',
    nl: 'Er wordt harde wind verwacht. <i>Controleer je reis voor je vertrekt.</i>',
    fr: 'Des vents violents sont attendus. <i>Vérifiez votre trajet avant de partir.</i>',
    de: 'Es wird starker Wind erwartet. <i>Prüfen Sie Ihre Reise vor der Abfahrt.</i>',
  },
};

/**
 * Categories are no keys, since topics share them: brokenLift and bigEvent both have '11', and
 * disruption and slipperyTracks both have '2'. The tests compare some categories and the German
 * head of works word for word, so they change together with these entries.
 */
export const messageTexts: Record<Topic, Message> = {
  works: {
    category: '1',
    head: {
      en: 'Works on the line',
      nl: 'Werken aan het spoor',
      fr: 'Travaux sur la ligne',
      de: 'Bauarbeiten auf der Strecke',
    },
    text: {
      en: 'We are renewing the tracks.<br>Some trains are <b>replaced by buses</b>.',
      nl: 'We vernieuwen de sporen.<br>Sommige treinen worden <b>vervangen door bussen</b>.',
      fr: 'Nous renouvelons les voies.<br>Certains trains sont <b>remplacés par des bus</b>.',
      de: 'Wir erneuern die Gleise.<br>Einige Züge werden <b>durch Busse ersetzt</b>.',
    },
  },
  disruption: {
    category: '2',
    head: { en: 'Signal failure', nl: 'Seinstoring', fr: 'Panne de signalisation', de: 'Signalstörung' },
    text: {
      en: '<p>Trains run more slowly than usual.</p><p>Allow <b>10 minutes</b> more.</p>',
      nl: '<p>De treinen rijden trager dan gewoonlijk.</p><p>Reken op <b>10 minuten</b> extra.</p>',
      fr: '<p>Les trains roulent au ralenti.</p><p>Prévoyez <b>10 minutes</b> de plus.</p>',
      de: '<p>Die Züge fahren langsamer als gewohnt.</p><p>Planen Sie <b>10 Minuten</b> mehr ein.</p>',
    },
  },
  storm,
  pastStorm: { ...storm, isOver: true },
  brokenLift: {
    category: '11',
    head: {
      en: 'Lift out of order',
      nl: 'Lift buiten dienst',
      fr: 'Ascenseur hors service',
      de: 'Aufzug außer Betrieb',
    },
    text: {
      en: 'The lift to the platforms is being repaired. Our staff will gladly help you.',
      nl: 'De lift naar de perrons wordt hersteld. Ons personeel helpt je graag.',
      fr: "L'ascenseur vers les quais est en réparation. Notre personnel vous aidera volontiers.",
      de: 'Der Aufzug zu den Bahnsteigen wird repariert. Unser Personal hilft Ihnen gern.',
    },
  },
  bigEvent: {
    category: '11',
    lead: {
      en: 'Busy trains to the lantern parade',
      nl: 'Drukke treinen naar de lampionnenstoet',
      fr: 'Trains bondés vers la parade des lanternes',
      de: 'Volle Züge zum Laternenumzug',
    },
    text: {
      en: 'Allow more time at the stations.',
      nl: 'Trek meer tijd uit in de stations.',
      fr: 'Prévoyez plus de temps dans les gares.',
      de: 'Planen Sie an den Bahnhöfen mehr Zeit ein.',
    },
  },
  slipperyTracks: {
    category: '2',
    text: {
      en: 'Leaves on the tracks: trains <b>brake sooner</b>.',
      nl: 'Bladeren op het spoor: treinen <b>remmen vroeger</b>.',
      fr: 'Feuilles sur les voies : les trains <b>freinent plus tôt</b>.',
      de: 'Laub auf den Schienen: Züge <b>bremsen früher</b>.',
    },
  },
};

/**
 * Plain text without tags, unlike many of the message texts above.
 */
export const linkName: Translated = {
  en: 'Latest traffic news',
  nl: 'Actuele verkeersinfo',
  fr: 'Info trafic en direct',
  de: 'Aktuelle Verkehrslage',
};

export const busStopNote: Translated = {
  en: 'The bus leaves in front of the station',
  nl: 'De bus vertrekt voor het station',
  fr: 'Le bus part devant la gare',
  de: 'Der Bus fährt vor dem Bahnhof ab',
};
