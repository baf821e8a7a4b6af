import { analyticsService } from '@/services/analytics/analyticsService';
import { isText } from '@/utils/checks';
import { type Fields, isRecord, readNumber, readRecords, readText } from '@/utils/read';
import type { InboxMessage } from '../records';

const readParams = (params: unknown) =>
  isRecord(params)
    ? Object.fromEntries(
        Object.entries(params).filter((entry): entry is [string, string] => isText(entry[1])),
      )
    : undefined;

function readMessage(message: Fields): InboxMessage | undefined {
  const id = readText(message.id);
  if (!id) return undefined;
  return {
    id,
    notificationId: readText(message.notificationId) ?? id,
    type: message.isPush === true ? 'PUSH' : 'INAPP',
    title: readText(message.title) ?? '',
    subtitle: readText(message.subtitle),
    body: readText(message.body) ?? '',
    isRead: message.isRead === true,
    receivedAt: readNumber(Date.parse(String(message.receivedDate))),
    deepLinkUrl: readText(message.deepLinkUrl),
    isSilent: message.isSilent === true,
    imageUrl: readText(message.url),
    params: readParams(message.params),
  };
}

const getPushNotifications = async () => readRecords(await analyticsService.Push.getAll(), readMessage);

/** The service does not say when it has made a change, so for this long every list is mended by it. */
const SETTLING_MS = 60_000;

type Change = { isDeleted?: true; isRead?: boolean };

const changes = new Map<string, Change & { at: number }>();

function recentChange(id: string) {
  const change = changes.get(id);
  return change && Date.now() - change.at <= SETTLING_MS ? change : undefined;
}

function withRecentChange(message: InboxMessage): InboxMessage[] {
  const change = recentChange(message.id);
  if (!change) return [message];
  return change.isDeleted ? [] : [{ ...message, isRead: change.isRead ?? message.isRead }];
}

/** The in-app inbox is never listed. */
const getMessages = async () => (await getPushNotifications()).flatMap(withRecentChange);

async function readAfter({ id }: InboxMessage, change: Change) {
  const made = { ...recentChange(id), ...change, at: Date.now() };
  changes.set(id, made);
  try {
    return await getMessages();
  } catch (failure) {
    // A service that can't be read may not have heard of the change either.
    if (changes.get(id) === made) changes.delete(id);
    throw failure;
  }
}

const inboxOf = ({ type }: InboxMessage) => analyticsService[type === 'PUSH' ? 'Push' : 'InApp'];

/** Each answers the list as it is afterwards. */
export const inboxApi = {
  getPushNotifications,
  getMessages,

  async deleteMessage(message: InboxMessage) {
    inboxOf(message).delete([message.id]);
    return readAfter(message, { isDeleted: true });
  },

  async markMessageAsRead(message: InboxMessage, isRead: boolean) {
    inboxOf(message)[isRead ? 'markAsRead' : 'markAsUnread']([message.id]);
    return readAfter(message, { isRead });
  },
};
