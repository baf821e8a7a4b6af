import { readFileSync } from 'node:fs';
import { buildSchema, GraphQLError, type GraphQLSchema, graphql } from 'graphql';
import { isRecord, readJson, refusal } from './service';

export const schemaIn = (...files: string[]) =>
  buildSchema(files.map((file) => readFileSync(file, 'utf8')).join('\n'));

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
