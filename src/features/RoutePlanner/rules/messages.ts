import { translate } from '@/i18n/translate';
import {
  type MessageChannel,
  type MessageLink,
  NoteType,
  type TravelMessage,
  type TravelNote,
  type Trip,
} from '../records';

export const MessageGroup = { JOURNEY: 'JOURNEY', TRIP: 'TRIP' } as const;
export type MessageGroup = keyof typeof MessageGroup;

const tagsOf: Record<MessageGroup, readonly string[]> = {
  TRIP: ['EXT_RES_GLB'],
  JOURNEY: ['EXT_RES_CON', 'EXT_RES_SEC', 'EXT_RES_JNY', 'EXT_RES_LOC'],
};

const categoriesByUrgency: unknown[] = ['10', '2', '1', '11'];

function rankOf({ category }: TravelMessage): number {
  const rank = categoriesByUrgency.indexOf(category);
  return rank < 0 ? categoriesByUrgency.length : rank;
}

const isTimetable = ({ name }: MessageChannel) => name === 'TIMETABLE';

/** The messages meant for a trip or for a leg, the most urgent first and each once. One without tags is for both. */
export const filterItineraryMessages = (
  messages: readonly TravelMessage[] | null | undefined,
  group: MessageGroup,
): TravelMessage[] =>
  (messages ?? [])
    .filter(({ tags }) => !tags?.length || tags.some((tag) => tagsOf[group].includes(tag)))
    .filter(({ channel }) => channel?.some(isTimetable))
    .sort((one, other) => rankOf(one) - rankOf(other))
    .filter(({ id }, position, all) => all.findIndex((message) => message.id === id) === position);

export const filterLocationNotes = (notes: readonly TravelNote[]): TravelNote[] =>
  notes.filter(({ key }) => key === 'I' || key === 'R');

export const addPlatformChangeNote = (trip: Trip): Trip => ({
  ...trip,
  notes: [
    ...trip.notes,
    { value: translate('journey.platformChange'), key: 'I', type: NoteType.REALTIME, priority: 999 },
  ],
});

export const getMessageLinks = ({ channel }: TravelMessage): MessageLink[] | undefined =>
  channel?.filter(isTimetable).flatMap(({ url }) => (Array.isArray(url) ? url : []));
