import { setTimeout as pause } from 'node:timers/promises';
import { isRecord, readJson } from '../service';
import { situations } from '../situations';

/** Longer than the app waits before it tells the traveller something. */
export const late = () => pause(15_000, undefined, { ref: false });

const refused = (status: number, message: string) =>
  Response.json({ errors: [{ message, extensions: { code: status } }] }, { status });

async function isChange(request: Request) {
  const body = await readJson(request);
  return isRecord(body) && /^\s*mutation\b/.test(String(body.query));
}

/** What becomes of a change, and of its answer on the way back. Questions pass unharmed. */
export const onChanges =
  (answer: (request: Request) => Promise<Response>) =>
  async (request: Request): Promise<Response> => {
    const situation = (await isChange(request.clone())) ? situations.change : 'answered';
    if (situation === 'badRequest') return refused(400, 'The request is not in order.');
    if (situation === 'unauthorised') return refused(401, 'The token is not valid.');
    if (situation === 'requestLost') return Response.error();
    if (situation === 'madeLate') await late();
    if (situation === 'repeated') await answer(request.clone());

    const answered = await answer(request);
    if (situation === 'answerLost') return Response.error();
    if (situation === 'answeredLate') await late();
    return answered;
  };
