/*
 * Writes the messages of a live run in the language asked for. The run carries topics, whose texts
 * come from messageTexts, and each message is valid for the whole day of the run.
 */
import type { Topic } from '../situations';
import type { LiveRun } from '../timetable/live';
import { linkName, messageTexts, type Translated } from './messageTexts';

/**
 * Any language but these three, "es" for instance, gets English.
 */
export const inLanguage = (language: string, texts: Translated) =>
  language === 'nl' || language === 'fr' || language === 'de' ? texts[language] : texts.en;

const writeMessage = (topic: Topic, tag: string, { day }: LiveRun, language: string) => {
  const { category, head, lead, text, isOver = false } = messageTexts[topic];
  const link = { name: inLanguage(language, linkName), url: `https://www.velmora.example/traffic/${topic}` };
  return {
    // All trains share the id, so that a trip in two of them tells the message once.
    id: `${topic}-${tag}`,
    act: !isOver,
    ...(head && { head: inLanguage(language, head) }),
    ...(lead && { lead: inLanguage(language, lead) }),
    text: inLanguage(language, text),
    category,
    tags: { tag: [tag] },
    channel: [{ name: 'TIMETABLE', url: [link] }],
    sDate: day,
    sTime: '00:00:00',
    eDate: day,
    eTime: '23:59:00',
  };
};

export const writeMessages = (run: LiveRun, language: string) => {
  // The tag is part of the id, so one topic among both the trip and the leg messages yields two
  // different ids.
  const Message = [
    ...run.tripMessages.map((topic) => writeMessage(topic, 'EXT_RES_GLB', run, language)),
    ...run.legMessages.map((topic) =>
      writeMessage(topic, topic === 'brokenLift' ? 'EXT_RES_LOC' : 'EXT_RES_JNY', run, language),
    ),
  ];
  // Without messages the key itself is absent, so callers can spread the result as it is.
  return Message.length > 0 ? { Messages: { Message } } : {};
};
