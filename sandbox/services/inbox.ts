/*
 * Serves the inboxes push and in-app from one variable in memory. Reading answers the messages as
 * they stand, while marking and deleting share one function and differ in what they make of a
 * chosen message. Each change puts a new list in place of the old one.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { wholeDay } from '../clock';
import { type Asked, readJson, refusal, type Service } from '../service';

/**
 * The url is kept as a path and made absolute when the inbox is read, with the address that the
 * request used.
 */
type Message = { id: string; url?: string; [field: string]: unknown };

/**
 * Counted from the moment of the call, which is at loading or at a reset, so the messages grow
 * older while the sandbox runs.
 */
const received = (daysAgo: number) => ({
  isPush: true,
  isSilent: false,
  receivedDate: new Date(Date.now() - daysAgo * wholeDay).toISOString(),
});

const picture = join(__dirname, '../inbox/coast.png');

/** The newest first. */
const sent = (): Message[] => [
  {
    ...received(0),
    id: 'coast',
    notificationId: 3103,
    title: 'A day by the sea',
    subtitle: 'Every weekend of this month',
    body: 'Leave the car at home: extra trains run to the coast on Saturdays and Sundays, from early in the morning until after sunset.',
    isRead: false,
    deepLinkUrl: 'https://www.orvel.example/en/coast',
    url: '/inbox/coast.png',
  },
  {
    ...received(2),
    id: 'works',
    notificationId: 3102,
    title: 'Night works on the tracks',
    body: 'Next week some late trains leave up to ten minutes earlier. Look up your journey before you set off.',
    isRead: false,
    deepLinkUrl: 'velmora://routeplanner',
    params: { deeplinkTitle: 'Plan a journey' },
  },
  {
    ...received(9),
    id: 'welcome',
    notificationId: 3101,
    title: 'Welcome aboard',
    body: 'This is where you find our news and offers.',
    isRead: true,
  },
];

/**
 * The in-app inbox starts empty but needs its key, or asking for it would give 404.
 */
let inboxes: Record<string, Message[]> = { push: sent(), 'in-app': [] };

function inboxOf({ parts: { inbox = '' } }: Asked) {
  // Object.hasOwn keeps out names that objects inherit, such as "constructor". An empty list is
  // truthy, so an empty inbox is still found.
  const messages = Object.hasOwn(inboxes, inbox) && inboxes[inbox];
  if (!messages) throw refusal('There is no such inbox.', 404);
  return { inbox, messages };
}

/** Takes a list of ids, and answers the inbox with what has become of their messages. */
const change = (become: (message: Message) => Message[]) => async (request: Request, asked: Asked) => {
  // The body is awaited before the inbox is looked up. From there to the assignment nothing waits,
  // so two changes at the same time don't undo each other.
  const ids = await readJson(request);
  if (!Array.isArray(ids)) return refusal('The body is a list of ids.');
  const { inbox, messages } = inboxOf(asked);
  // flatMap lets one message become none: deleting ["works"] leaves coast and welcome. Ids that
  // match no message are ignored.
  inboxes[inbox] = messages.flatMap((message) => (ids.includes(message.id) ? become(message) : message));
  return Response.json(inboxes[inbox]);
};

/** The messages that the analytics service keeps for the app. All devices share them. */
export const service: Service = {
  name: 'inbox',
  requests: {
    'GET /coast.png': async () =>
      new Response(await readFile(picture), { headers: { 'Content-Type': 'image/png' } }),
    // A phone knows this machine by another name than a browser does.
    'GET /:inbox': (request, asked) =>
      Response.json(
        inboxOf(asked).messages.map(({ url, ...message }) => ({
          ...message,
          url: url && new URL(url, request.url),
        })),
      ),
    'POST /:inbox/read': change((message) => [{ ...message, isRead: true }]),
    'POST /:inbox/unread': change((message) => [{ ...message, isRead: false }]),
    'POST /:inbox/delete': change(() => []),
  },
  reset: () => {
    // Calls sent() again, so deleted messages return, and the dates count from now.
    inboxes = { push: sent(), 'in-app': [] };
  },
};
