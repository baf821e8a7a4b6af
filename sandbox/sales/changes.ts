/*
 * Wraps a request handler so that changes and questions can go wrong as the situations say:
 * refused, delayed, repeated, or lost before or after the work is done. `onChanges` reads the
 * query to tell the two apart, then acts before, after or instead of the call to `answer`.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { isRecord, readJson } from '../service';
import { situations } from '../situations';

/** Longer than the app waits before it tells the traveller something. */
export const late = () => pause(15_000, undefined, { ref: false });

const refused = (status: number, message: string) =>
  Response.json({ errors: [{ message, extensions: { code: status } }] }, { status });

async function readAsked(request: Request) {
  const body = await readJson(request);
  const { query, variables } = isRecord(body) ? body : {};
  return { isChange: /^\s*mutation\b/.test(String(query)), words: JSON.stringify(variables) };
}

/** What becomes of a change, and of its answer on the way back. A question is answered, or refused at once. */
export const onChanges =
  (answer: (request: Request) => Promise<Response>) =>
  async (request: Request): Promise<Response> => {
    // A body can be read only once, so a clone is read here and the request stays whole for
    // `answer`.
    const { isChange, words } = await readAsked(request.clone());
    const situation = isChange ? situations.change : situations.question;
    if (situation === 'badRequest') return refused(400, `The request is not in order: ${words}`);
    if (situation === 'unauthorised') return refused(401, 'The token is not valid.');
    // Set back before anything else happens, so the next change is answered normally, while
    // `situation` keeps its value for this one.
    if (situation.startsWith('one')) Object.assign(situations, { change: 'answered' });
    if (situation === 'requestLost' || situation === 'oneRequestLost') return Response.error();
    // The client sees a failure at once, yet the change is still made 15 seconds later.
    if (situation === 'oneMadeAfterLoss') {
      late().then(() => answer(request));
      return Response.error();
    }
    if (situation === 'madeLate') await late();
    // The change is asked for twice, and only the second answer goes back.
    if (situation === 'repeated') await answer(request.clone());

    const answered = await answer(request);
    if (situation === 'answerLost' || situation === 'oneAnswerLost') return Response.error();
    if (situation === 'answeredLate') await late();
    return answered;
  };
