import { isRecord } from './read';

/** Whether a value is still what the app once wrote. Unlike a reader, a check makes nothing new of it. */
export type Check<Value> = (value: unknown) => value is Value;

export const isText = (value: unknown): value is string => typeof value === 'string';
export const isFlag = (value: unknown): value is boolean => typeof value === 'boolean';
export const isNumber = (value: unknown): value is number => Number.isFinite(value);

export const isOneOf =
  <const Value>(values: readonly Value[]) =>
  (value: unknown): value is Value =>
    values.includes(value as Value);

export const orNull =
  <Value>(check: Check<Value>) =>
  (value: unknown): value is Value | null =>
    value === null || check(value);

export const optional =
  <Value>(check: Check<Value>) =>
  (value: unknown): value is Value | undefined =>
    value === undefined || check(value);

export const isListOf =
  <Entry>(check: Check<Entry>) =>
  (value: unknown): value is Entry[] =>
    Array.isArray(value) && value.every(check);

/**
 * A record. Name the members that the app would fail on; the others pass as they are. Of what is saved, older apps have
 * records without a newer member: that is optional, in the type too, or the update would drop them.
 */
export const hasMembers =
  <Value>(checks: { [Name in keyof Value]?: Check<Value[Name]> }) =>
  (value: unknown): value is Value =>
    isRecord(value) &&
    Object.entries(checks).every(([name, check]) => (check as Check<unknown>)(value[name]));
