import { join } from 'node:path';
import { graphqlOn, schemaIn } from '../graphql';
import { giveTokens } from '../identity/tokenEndpoint';
import { resetAccounts } from '../profile/accounts';
import { mails } from '../profile/mails';
import { operations } from '../profile/operations';
import { showNewPassword, takeNewPassword } from '../profile/passwordReset';
import type { Service } from '../service';

export const schema = schemaIn(join(__dirname, '../profile/schema.graphql'));

export const service: Service = {
  name: 'profile',
  requests: {
    'POST /graphql': graphqlOn(schema, operations),
    'POST /auth/token': giveTokens,
    'GET /mails': () => Response.json(mails),
    'GET /password/:key': showNewPassword,
    'POST /password/:key': takeNewPassword,
  },
  reset: () => {
    resetAccounts();
    mails.length = 0;
  },
};
