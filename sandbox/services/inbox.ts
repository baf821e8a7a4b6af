import { wholeDay } from '../clock';
import { type Asked, readJson, refusal, type Service } from '../service';

const received = (daysAgo: number) => ({
  isPush: true,
  isSilent: false,
  receivedDate: new Date(Date.now() - daysAgo * wholeDay).toISOString(),
});

const landscape = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 200" width="400" height="200">
  <path d="M0 0h400v200H0z" fill="#cfe8f7"/><circle cx="310" cy="58" r="28" fill="#ffd166"/>
  <path d="M0 120q50-14 100 0t100 0 100 0 100 0v80H0z" fill="#2f86c4"/>
  <path d="M0 166q120-30 230-6t170-4v44H0z" fill="#f2dfb1"/></svg>`;

/** The newest first. */
const sent = () => [
  {
    ...received(0),
    id: 'coast',
    notificationId: 3103,
    title: 'A day by the sea',
    subtitle: 'Every weekend of this month',
    body: 'Leave the car at home: extra trains run to the coast on Saturdays and Sundays, from early in the morning until after sunset.',
    isRead: false,
    deepLinkUrl: 'https://www.orvel.example/en/coast',
    url: `data:image/svg+xml;base64,${btoa(landscape)}`,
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

type Message = ReturnType<typeof sent>[number];

let inboxes: Record<string, Message[]> = { push: sent(), 'in-app': [] };

function inboxOf({ parts: { inbox = '' } }: Asked) {
  const messages = Object.hasOwn(inboxes, inbox) && inboxes[inbox];
  if (!messages) throw refusal('There is no such inbox.', 404);
  return { inbox, messages };
}

/** Takes a list of ids, and answers the inbox with what has become of their messages. */
const change = (become: (message: Message) => Message[]) => async (request: Request, asked: Asked) => {
  const ids = await readJson(request);
  if (!Array.isArray(ids)) return refusal('The body is a list of ids.');
  const { inbox, messages } = inboxOf(asked);
  inboxes[inbox] = messages.flatMap((message) => (ids.includes(message.id) ? become(message) : message));
  return Response.json(inboxes[inbox]);
};

/** The messages that the analytics service keeps for the app. All devices share them. */
export const service: Service = {
  name: 'inbox',
  requests: {
    'GET /:inbox': (_request, asked) => Response.json(inboxOf(asked).messages),
    'POST /:inbox/read': change((message) => [{ ...message, isRead: true }]),
    'POST /:inbox/unread': change((message) => [{ ...message, isRead: false }]),
    'POST /:inbox/delete': change(() => []),
  },
  reset: () => {
    inboxes = { push: sent(), 'in-app': [] };
  },
};
