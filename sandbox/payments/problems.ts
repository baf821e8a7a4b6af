import { setTimeout as pause } from 'node:timers/promises';

/** The provider's form of a refusal. With one, nothing was taken by that request. */
export const problemOf = (code: string, message: string, httpStatusCode: number) => ({
  errors: [{ code, message, httpStatusCode }],
});

export const problem = (code: string, message: string, httpStatusCode = 400) =>
  Response.json(problemOf(code, message, httpStatusCode), { status: httpStatusCode });

// Longer than the app waits. Not for ever: a browser has only six connections to a host.
const stallsFor = 60_000;

const mishaps: Record<string, () => Response | Promise<Response>> = {
  answerLost: () => Response.error(),
  gatewayError: () =>
    Response.json({ id: 'gateway-7', status: 504, message: 'Gateway Timeout' }, { status: 504 }),
  gatewayPage: () =>
    new Response('<h1>502 Bad Gateway</h1>', { status: 502, headers: { 'Content-Type': 'text/html' } }),
  falseRefusal: () => problem('UNKNOWN_SERVER_ERROR', 'An unexpected error occurred.', 500),
  stalling: () => pause(stallsFor, undefined, { ref: false }).then(() => Response.error()),
};

/** What the app gets of an answer in this situation. */
export const onTheWayBack = (situation: string, answer: Response) => mishaps[situation]?.() ?? answer;
