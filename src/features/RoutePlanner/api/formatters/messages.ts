import { type MessageChannel, NoteType, type TravelMessage, type TravelNote } from '../../records';
import { filterItineraryMessages, MessageGroup } from '../../rules/messages';
import type { ChannelAnswer, LegAnswer, MessageAnswer, NoteAnswer } from '../answers';
import { getTripTime } from './times';

const noteTypes = new Map<string | undefined, NoteType>([
  ['A', NoteType.ATTRIBUTE],
  ['I', NoteType.INFOTEXT],
  ['R', NoteType.REALTIME],
  ['H', NoteType.HINT],
]);

export const noteFormatter = (notes?: readonly NoteAnswer[]): TravelNote[] =>
  (notes ?? []).map(({ value, key = null, type, priority = null }) => ({
    value,
    key,
    type: noteTypes.get(type) ?? NoteType.UNKNOWN,
    priority,
  }));

const channelFormatter = (channel: ChannelAnswer): MessageChannel => ({
  name: channel.name,
  url: channel.url ?? null,
  validFromTime: getTripTime(channel.validFromDate, channel.validFromTime) ?? null,
  validToTime: getTripTime(channel.validToDate, channel.validToTime) ?? null,
});

export const messageFormatter = (messages?: readonly MessageAnswer[]): TravelMessage[] =>
  (messages ?? []).map((message) => ({
    id: message.id,
    category: message.category ?? null,
    head: message.head ?? null,
    lead: message.lead ?? null,
    text: message.text ?? null,
    tags: message.tags?.tag ?? null,
    channel: message.channel?.length ? message.channel.map(channelFormatter) : null,
    act: message.act ?? null,
    company: message.company ?? null,
    priority: message.priority ?? null,
    products: message.products ?? null,
    affectedStops: message.affectedStops ?? null,
    validFromStop: message.validFromStop ?? null,
    validToStop: message.validToStop ?? null,
    startTime: getTripTime(message.sDate, message.sTime) ?? null,
    endTime: getTripTime(message.eDate, message.eTime) ?? null,
    modTime: getTripTime(message.modDate, message.modTime) ?? null,
  }));

/** What concerns the whole trip comes on its legs, often on several. */
export const parseItineraryMessages = (legs: readonly LegAnswer[]): TravelMessage[] =>
  filterItineraryMessages(
    legs.flatMap(({ Messages }) => messageFormatter(Messages?.Message)),
    MessageGroup.TRIP,
  );
