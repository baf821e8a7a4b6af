/** Runs tasks of the same name one after the other, in the order in which they were given. */
export type OneAtATime = <Answer>(name: string, task: () => Promise<Answer>) => Promise<Answer>;

export function oneAtATime(): OneAtATime {
  const lastTasks = new Map<string, Promise<unknown>>();
  return (name, task) => {
    const answer = Promise.resolve(lastTasks.get(name)).then(task);
    lastTasks.set(
      name,
      answer.catch(() => {}),
    );
    return answer;
  };
}
