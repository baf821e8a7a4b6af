/**
 * Holds the code, text and HTTP status of the planner's refusals and turns one into a JSON
 * response. Callers throw that response, so deeply nested reading code can stop without handing
 * errors upward.
 */
const problems = {
  unknownPlace: ['SVC_LOC', 'The departure or the destination is not known.'],
  samePlace: ['SVC_LOC_EQUAL', 'The departure and the destination are the same.'],
  tooNear: ['SVC_LOC_NEAR', 'The departure and the destination are too close to each other.'],
  noResult: ['SVC_NO_RESULT', 'No trip was found.'],
  noKey: ['API_AUTH', 'The access key is missing.', 401],
  unreadable: ['API_PARAM', 'A parameter is missing or cannot be read.'],
  notRebuilt: ['SVC_CTX', 'The trip cannot be rebuilt.'],
  broken: ['INT_ERR', 'The planner has a fault of its own.', 500],
} as const;

/** To be thrown: it then is the answer. */
export const problem = (name: keyof typeof problems) => {
  // Entries without a third element answer with 400.
  const [errorCode, errorText, status = 400] = problems[name];
  return Response.json({ errorCode, errorText }, { status });
};
