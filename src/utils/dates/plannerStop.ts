/** The planned and the real times of a stop, as the journey planner names them. */
type Moment =
  'depTime' | 'arrTime' | 'rtDepTime' | 'rtArrTime' | 'depDate' | 'arrDate' | 'rtDepDate' | 'rtArrDate';
type PlannerStop = { readonly [Name in Moment]?: string };

/** The planned time. */
export const getStopTime = ({ depTime, arrTime }: PlannerStop): string | undefined => depTime ?? arrTime;

/** The time as it now stands, of the departure if there is one. */
export const getSTime = ({ rtDepTime, depTime, rtArrTime, arrTime }: PlannerStop): string | undefined =>
  rtDepTime ?? depTime ?? rtArrTime ?? arrTime;

export const getSTDate = ({ rtDepDate, depDate, rtArrDate, arrDate }: PlannerStop): string | undefined =>
  rtDepDate ?? depDate ?? rtArrDate ?? arrDate;
