import { setTimeout as pause } from 'node:timers/promises';
import { dayOf } from '../clock';
import { situations } from '../situations';
import { problem } from './problems';
import { tripOfReference } from './references';
import { runsOf, type Trip } from './trip';

// Longer than anybody waits. Not for ever: a browser has only six connections to a host.
const stallsFor = 30_000;

/** The trip of a reference, or none. What is set for one of its trains goes before what is set for all. */
export const reconstruct = async (reference: string, day: string | null): Promise<Trip[]> => {
  const trip = tripOfReference(reference, day);
  const news = runsOf(trip).flatMap(({ name }) => situations.trains[name] ?? []);
  if (news.some(({ refusedOn }) => refusedOn?.includes(dayOf(trip.departure)))) throw problem('notRebuilt');
  const outcome =
    news.find(({ reconstruction }) => reconstruction)?.reconstruction ?? situations.reconstruction;
  if (outcome === 'refused') throw problem('notRebuilt');
  if (outcome === 'failing') throw problem('broken');
  if (outcome === 'stalling') await pause(stallsFor, undefined, { ref: false });
  return outcome === 'empty' ? [] : [trip];
};
