/*
 * Keeps in memory what is posted under each service name, oldest first, to be read back together
 * or by name.
 */
import { done, readJson, type Service } from '../service';

const mostKept = 1000;

let reports: { service: string; time: string; entry: unknown }[] = [];

/** What the app tells outside vendors: analytics, crash reports, monitoring. */
export const service: Service = {
  name: 'log',
  requests: {
    'GET /': () => Response.json(reports),
    'GET /:service': (_request, { parts }) =>
      Response.json(reports.filter(({ service }) => service === parts.service).map(({ entry }) => entry)),
    'POST /:service': async (request, { parts }) => {
      // Awaited before the list is read, so reports that arrive together are not lost.
      const entry = await readJson(request);
      reports = [...reports, { service: parts.service ?? '', time: new Date().toISOString(), entry }];
      // The limit holds for all services together: report 1001 pushes out the oldest, whichever
      // service it belongs to.
      reports = reports.slice(-mostKept);
      return done();
    },
    'DELETE /:service': (_request, { parts }) => {
      reports = reports.filter(({ service }) => service !== parts.service);
      return done();
    },
  },
  reset: () => {
    reports = [];
  },
};
