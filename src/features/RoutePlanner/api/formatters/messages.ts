import { type Fields, readFields, readFlag, readList, readNumber, readRecords, readText } from '@/utils/read';
import {
  type MessageChannel,
  type MessageLink,
  NoteType,
  type TravelMessage,
  type TravelNote,
} from '../../records';
import { filterItineraryMessages, MessageGroup } from '../../rules/messages';
import { getTripTime } from './times';

const noteTypes = new Map<unknown, NoteType>([
  ['A', NoteType.ATTRIBUTE],
  ['I', NoteType.INFOTEXT],
  ['R', NoteType.REALTIME],
  ['H', NoteType.HINT],
]);

/** A note without a text has nothing to say. */
export const noteFormatter = (notes: unknown): TravelNote[] =>
  readRecords(notes, (note) => {
    const value = readText(note.value);
    if (!value) return undefined;
    return {
      value,
      key: readText(note.key) ?? null,
      type: noteTypes.get(note.type) ?? NoteType.UNKNOWN,
      priority: readNumber(note.priority) ?? null,
    };
  });

export const notesOf = ({ Notes }: Fields): TravelNote[] => noteFormatter(readFields(Notes).Note);

const linkFormatter = ({ name, url }: Fields): MessageLink | undefined =>
  typeof url === 'string' && url ? { name: readText(name), url } : undefined;

const channelFormatter = (channel: Fields): MessageChannel => ({
  name: readText(channel.name) ?? '',
  url: Array.isArray(channel.url) ? readRecords(channel.url, linkFormatter) : null,
  validFromTime: getTripTime(channel.validFromDate, channel.validFromTime) ?? null,
  validToTime: getTripTime(channel.validToDate, channel.validToTime) ?? null,
});

/** One that is over, or has no text at all, has nothing to say. */
function readMessage(message: Fields): TravelMessage | undefined {
  const [title, lead, body] = [message.head, message.lead, message.text].map(readText);
  const head = title || lead || body;
  if (!head || readFlag(message.act) === false) return undefined;
  const text = body && body !== head ? body : null;
  const { tag } = readFields(message.tags);
  const channels = readRecords(message.channel, channelFormatter);
  return {
    // Messages of one id are shown once, so those without one are told apart by what they say.
    id: readText(message.id) ?? `${head} ${text}`,
    category: readText(message.category) ?? null,
    head,
    lead: lead ?? null,
    text,
    tags: Array.isArray(tag) ? readList(tag, readText) : null,
    channel: channels.length > 0 ? channels : null,
    act: readFlag(message.act) ?? null,
    company: readText(message.company) ?? null,
    priority: readNumber(message.priority) ?? null,
    products: readNumber(message.products) ?? null,
    affectedStops: message.affectedStops ?? null,
    validFromStop: message.validFromStop ?? null,
    validToStop: message.validToStop ?? null,
    startTime: getTripTime(message.sDate, message.sTime) ?? null,
    endTime: getTripTime(message.eDate, message.eTime) ?? null,
    modTime: getTripTime(message.modDate, message.modTime) ?? null,
  };
}

export const messageFormatter = (messages: unknown): TravelMessage[] => readRecords(messages, readMessage);

export const messagesOf = ({ Messages }: Fields): TravelMessage[] =>
  messageFormatter(readFields(Messages).Message);

/** What concerns the whole trip comes on its legs, often on several. */
export const parseItineraryMessages = (legs: unknown): TravelMessage[] =>
  filterItineraryMessages(readRecords(legs, messagesOf).flat(), MessageGroup.TRIP);
