import { readFileSync } from 'node:fs';
import { buildSchema, GraphQLError, type GraphQLSchema, graphql, isScalarType } from 'graphql';
import { isRecord, readJson, refusal } from './service';

/** As the service reads one: an empty text, or a day with a time, refuses the whole request. */
function readDay(value: unknown): string {
  if (typeof value === 'string' && /^\d{4}-\d\d-\d\d$/.test(value) && !Number.isNaN(Date.parse(value)))
    return value;
  throw new GraphQLError(`${JSON.stringify(value)} is no day like "2031-04-09".`);
}

export function schemaIn(...files: string[]): GraphQLSchema {
  const schema = buildSchema(files.map((file) => readFileSync(file, 'utf8')).join('\n'));
  const date = schema.getType('Date');
  if (isScalarType(date)) date.parseValue = readDay;
  return schema;
}

/** What answers the fields of Query and Mutation, by their names. The schema has checked the arguments. */
export type Resolvers = Record<string, (args: never, request: Request) => unknown>;

/** Thrown by a resolver, it stands among the answer's errors. */
export const serviceError = (code: string, message: string, more?: object) =>
  new GraphQLError(message, { extensions: { code, ...more } });

/** Thrown by a resolver, it cuts the connection: what was done stays done, but the app never learns of it. */
export class LostAnswer extends Error {}

/** Answers `POST /graphql`. A document that does not fit the schema is refused as a whole. */
export const graphqlOn = (schema: GraphQLSchema, resolvers: Resolvers) => async (request: Request) => {
  if (!request.headers.get('X-API-KEY')) return refusal('The key is missing.', 401);
  const body = await readJson(request);
  if (!isRecord(body) || typeof body.query !== 'string') return refusal('The body holds no query.');
  const result = await graphql({
    schema,
    source: body.query,
    rootValue: resolvers,
    contextValue: request,
    variableValues: isRecord(body.variables) ? body.variables : undefined,
    operationName: typeof body.operationName === 'string' ? body.operationName : undefined,
  });
  if (result.errors?.some(({ originalError }) => originalError instanceof LostAnswer))
    return Response.error();
  return Response.json(result, { status: 'data' in result ? 200 : 400 });
};
