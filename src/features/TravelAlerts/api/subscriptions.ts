/*
 * Offers the subscription calls in terms of the app's own records. Each record is written to wire
 * form, sent by the request functions, and the answer is read back, so callers get what the
 * service holds and not what they passed in.
 */
import { readableEntries } from '@/features/RoutePlanner/api/formatters/readableEntries';
import type { NewSubscription, TravelAlertSubscription } from '../records';
import * as requests from './requests';
import { readSubscription, writeNewSubscription, writeSubscription } from './wireForm';

export async function getAllSubscriptions(deviceId: string): Promise<TravelAlertSubscription[]> {
  const result = await requests.getAllSubscriptions(deviceId);
  // The status comes first: a 503 carries an object too, and would otherwise be reported as a
  // missing array.
  if (requests.hasFailed(result)) throw new Error('Error during fetching travel alerts');
  if (!Array.isArray(result.json)) throw new Error('Travel alerts did not return an array');
  // Unreadable entries are skipped, but a list with nothing but unreadable entries rejects.
  return readableEntries(result.json, readSubscription);
}

export async function createSubscription(subscription: NewSubscription): Promise<TravelAlertSubscription> {
  // No status check is needed, since a refusal has already been thrown by the request.
  const { json } = await requests.createSubscription(writeNewSubscription(subscription));
  return readSubscription(json);
}

export async function updateSubscription(
  subscription: TravelAlertSubscription,
): Promise<TravelAlertSubscription> {
  const result = await requests.updateSubscription(writeSubscription(subscription));
  if (requests.hasFailed(result)) throw new Error('Error during update travel alerts');
  return readSubscription(result.json);
}

/** The caller judges the status. */
export const deleteSubscription = ({ id, shardKey }: Pick<TravelAlertSubscription, 'id' | 'shardKey'>) =>
  requests.deleteSubscription(id, shardKey);
