/*
 * Carries subscription requests to the service over HTTP. Four small functions each fix a method,
 * an address and a body, and hand them to one shared request function, which resolves with a
 * status and a body even when nothing was reached. Judging that status is a separate step:
 * creating does it here and throws, while listing, updating and deleting leave it to their caller.
 */
import { getTravelAlertsHost } from '@/config/secretSettings';
import { getTravelAlertsApiKey, getTravelAlertsTimeoutDelay } from '@/config/settings';
import { fetchAgain } from '@/utils/fetchAgain';
import { letGoAfter } from '@/utils/letGoAfter';
import type { NewApiSubscription, TravelAlertApiSubscription } from './wireForm';

/** `json` is whatever the service sent: it has yet to be read. */
export type SubscriptionsServiceResult = { status: number; json: unknown };

/**
 * Only 200 and 201 pass as an answer with a subscription in it; 202 and 204 count as failed here
 * too.
 */
export const hasFailed = ({ status }: SubscriptionsServiceResult): boolean => status > 201;

/** Never fails: whatever leaves the app without an answer that it can read counts as an unavailable service. */
export async function travelAlertsRequest(
  method: 'GET' | 'POST' | 'PUT' | 'DELETE',
  path: string,
  { body, signal }: { body?: unknown; signal?: AbortSignal } = { body: {} },
): Promise<SubscriptionsServiceResult> {
  // A POST, PUT or DELETE calls plain `fetch` once, so nothing here sends a change twice.
  const ask = method === 'GET' ? fetchAgain : fetch;
  try {
    // The address and body are built inside the `try`, so an error there ends as a 503 as well. A
    // GET passes options without a body and sends none; a DELETE passes no options, so the default
    // makes it send `{}`.
    const response = await ask(`${getTravelAlertsHost()}${path}`, {
      method,
      headers: {
        Accept: 'application/json',
        'Content-Type': 'application/json',
        'X-API-KEY': getTravelAlertsApiKey() ?? '',
      },
      body: JSON.stringify(body),
      cache: 'no-store',
      signal,
    });
    // A 204 has no body: reading it as JSON would reject and turn a success into the 503 below.
    return { status: response.status, json: response.status === 204 ? null : await response.json() };
  } catch {
    return { status: 503, json: { message: 'Service Unavailable' } };
  }
}

/**
 * Encoding keeps each id within its own path segment: `a/1` and `b?2` give
 * `/subscriptions/a%2F1/b%3F2`.
 */
const pathOf = (id: string, shardKey: string) =>
  `/subscriptions/${encodeURIComponent(id)}/${encodeURIComponent(shardKey)}`;

export const getAllSubscriptions = (deviceId: string) =>
  letGoAfter(getTravelAlertsTimeoutDelay() + 1000, (signal) =>
    travelAlertsRequest('GET', `/subscriptions?deviceId=${encodeURIComponent(deviceId)}`, { signal }),
  );

/** A refusal rejects with the result itself. */
export async function createSubscription(body: NewApiSubscription) {
  const result = await travelAlertsRequest('POST', '/subscriptions', { body });
  // The 503 made up for a lost connection is thrown here as well. What is thrown is a plain object
  // with `status` and `json`, not an `Error`.
  if (hasFailed(result)) throw result;
  return result;
}

/** The service lets only these four be changed. */
export function updateSubscription(subscription: TravelAlertApiSubscription) {
  // The two ids go into the path; language, device, trip and `ttl` are left out of the body.
  const { subscriptionId, subscriptionShardKey, name, enabled, recurrence, weekPlanning } = subscription;
  return travelAlertsRequest('PUT', pathOf(subscriptionId, subscriptionShardKey), {
    body: { name, enabled, recurrence, weekPlanning },
  });
}

export const deleteSubscription = (id: string, shardKey: string) =>
  travelAlertsRequest('DELETE', pathOf(id, shardKey));
