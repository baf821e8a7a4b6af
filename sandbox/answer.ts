import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { allowBrowser } from './browsers';
import { controlOf } from './control/control';
import { done, refusal, type Service } from './service';
import { situations } from './situations';

const folder = join(__dirname, 'services');

const services = readdirSync(folder)
  // No tests, and nothing that a Mac's Finder or an editor leaves here.
  .filter((file) => /^\w+\.ts$/.test(file))
  .map((file): Service => require(join(folder, file)).service);

const control = controlOf(services);

const askService = async (request: Request): Promise<Response> => {
  const { pathname, searchParams } = new URL(request.url);
  const service = services.find(({ name }) => `${pathname}/`.startsWith(`/${name}/`)) ?? control;

  // Whoever controls the sandbox gets through all the same.
  const trouble = request.headers.has('X-Control') ? undefined : situations.services[service.name];
  if (trouble === 'slow') await pause(situations.slowSeconds * 1000, undefined, { ref: false });
  if (trouble === 'failing') return refusal('This service is set to fail.', 500);
  if (trouble === 'losesOne') delete situations.services[service.name];
  if (trouble === 'unreachable' || trouble === 'losesOne') return Response.error();

  const path = service === control ? pathname : pathname.slice(service.name.length + 1) || '/';
  for (const [pattern, answer] of Object.entries(service.requests)) {
    const expression = new RegExp(`^${pattern.replace(/:(\w+)/g, '(?<$1>[^/]+)')}$`);
    const match = expression.exec(`${request.method} ${path}`);
    if (match) return answer(request, { query: searchParams, parts: match.groups ?? {} });
  }
  return refusal(`Nothing answers ${request.method} ${pathname}.`, 404);
};

const failure = (thrown: unknown) => {
  if (thrown instanceof Response) return thrown;
  console.error(thrown);
  return refusal(String(thrown), 500);
};

export const answer = async (request: Request): Promise<Response> => {
  const response = request.method === 'OPTIONS' ? done() : await askService(request).catch(failure);
  if (response.type !== 'error') allowBrowser(request.headers.get('Origin'), response);
  return response;
};
