import { done, isRecord, readJson, refusal, type Service } from '../service';

let settings: Record<string, string> = {};

const areTexts = (value: unknown): value is Record<string, string> =>
  isRecord(value) && Object.values(value).every((text) => typeof text === 'string');

export const service: Service = {
  name: 'remote-config',
  requests: {
    'GET /': () => Response.json(settings),
    'PUT /': async (request) => {
      const wanted = await readJson(request);
      if (!areTexts(wanted)) return refusal('The remote configuration is a flat record of texts.');
      settings = wanted;
      return done();
    },
  },
  reset: () => {
    settings = {};
  },
};
