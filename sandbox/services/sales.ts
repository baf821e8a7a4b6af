import { join } from 'node:path';
import { graphqlOn, schemaIn } from '../graphql';
import { carParks } from '../sales/carParks';
import { locations } from '../sales/locations';
import { quotes } from '../sales/quotes';
import { tecStops } from '../sales/tecStops';
import { travelerCards } from '../sales/travelerCards';
import type { Service } from '../service';

export const schema = schemaIn(join(__dirname, '../sales/schema.graphql'));

export const service: Service = {
  name: 'sales',
  requests: {
    'POST /graphql': graphqlOn(schema, {
      ...locations,
      ...quotes,
      ...carParks,
      ...tecStops,
      ...travelerCards,
    }),
  },
};
