// The methods of all modules: each call is checked against what the package's sources say of it.
import type { Method, NativeType } from '../signatures/types';
import { later } from './engine';
import { host } from './host';

type Work = (...given: unknown[]) => unknown;

/** What the source does not name: of a choice's values, alone, in a list or in a record. */
function findStrange({ mayBeNull, named }: NativeType, given: unknown): unknown[] {
  return [given].flat().flatMap((one) => {
    if (one === null && mayBeNull) return [];
    if (named.values.length > 0) return named.values.includes(one) ? [] : [one];
    const fields = Object.entries(named.fields).filter(([name]) => Object(one)[name] !== undefined);
    return fields.flatMap(([name, type]) => findStrange(type, Object(one)[name]));
  });
}

/** `standIn` says what the method answers. Without it, it takes the call and answers null. */
function makeMethod(name: string, declared: Method, standIn?: Work): Work {
  const { takes, parameters, answers, isAsync } = declared;
  const [least, most] = takes;

  const findRefusal = (given: unknown[]): string | undefined => {
    if (given.length < least || given.length > most) {
      return `takes ${least} to ${most} arguments and got ${given.length}.`;
    }
    const strange = given.flatMap((one, index) => {
      const type = parameters[index];
      return type ? findStrange(type, one ?? null) : [];
    });
    return strange.length > 0 ? `does not know ${JSON.stringify(strange)}.` : undefined;
  };

  const call: Work = (...given) => {
    const refusal = findRefusal(given);
    if (!refusal) return standIn ? standIn(...given) : null;
    host.complain(`${name} ${refusal}`);
    throw new Error(`${name} ${refusal}`);
  };
  const check = (answer: unknown) => {
    const mustAnswer = answers === 'a value' || (answers === 'perhaps null' && !standIn);
    if (mustAnswer && (answer ?? null) === null) {
      host.complain(`${name} answers null, and on a phone a value: say which in kit/native/modules.`);
    }
    return answer;
  };
  return isAsync
    ? async (...given) => later(check(await call(...given)))
    : (...given) => check(call(...given));
}

export const makeMethods = (
  owner: string,
  methods: Record<string, Method>,
  standIns: Record<string, unknown>,
) =>
  Object.fromEntries(
    Object.entries(methods).map(([name, declared]) => [
      name,
      makeMethod(`${owner}.${name}`, declared, standIns[name] as Work | undefined),
    ]),
  );
