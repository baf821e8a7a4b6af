import { useEffect } from 'react';
import { useObservable } from '@/platform/observable';
import { actionLog } from '../storyKit/actionLog';
import { Section } from './Section';

/** What the story's components have reported since it was opened. */
export function ActionList() {
  const actions = useObservable(actionLog);
  useEffect(() => () => actionLog.set([]), []);
  if (actions.length === 0) return null;
  return (
    <Section title="Actions">
      <ol role="log">
        {actions.map(({ id, text }) => (
          <li key={id}>{text}</li>
        ))}
      </ol>
    </Section>
  );
}
