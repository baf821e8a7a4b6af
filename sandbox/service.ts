import { readFile } from 'node:fs/promises';

export type Asked = {
  query: URLSearchParams;
  /** What stood in the address where the table has ":name". */
  parts: Record<string, string>;
};

type Answer = Response | Promise<Response>;

/**
 * Every file in `services/` exports one as `service`, and that is all it takes to add one. Its requests are
 * reached below its name: "GET /journey" of the service "planner" is http://localhost:8090/planner/journey.
 * `Response.error()` cuts the connection, so that what was done stays done but the app never learns of it.
 */
export type Service = {
  name: string;
  requests: Record<string, (request: Request, asked: Asked) => Answer>;
  /** Forgets what the app and the tests have changed. */
  reset?: () => void;
};

export const done = () => new Response(null, { status: 204 });

/** For a page's form, too: the next page is asked for by GET. */
export const leadTo = (address: string) =>
  new Response(null, { status: 303, headers: { Location: address } });

export const fileAnswer = async (path: string, type: string) =>
  new Response(await readFile(path), { headers: { 'Content-Type': type } });

export const refusal = (errorText: string, status = 400) =>
  Response.json({ errorCode: 'SANDBOX', errorText }, { status });

/** Requests may throw an answer, which then is the answer. */
export const readJson = async (request: Request): Promise<unknown> => {
  try {
    return await request.json();
  } catch {
    throw refusal('The body is not JSON.');
  }
};

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
