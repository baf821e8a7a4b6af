import { encrypt } from '../src/config/cipher';
import { headersFor } from './headers';

test('the page may ask the services of the settings, and whom else the operator names', () => {
  const settings = {
    TICKETING_API_HOST: encrypt('TICKETING_API_HOST', 'https://sales.example/v2'),
    QUAREL_HOST_ANDROID: 'https://planner.example',
    VELMORA_WEBSITE_HOST: 'https://www.example',
  };
  const { 'Content-Security-Policy': policy } = headersFor(settings, ['https://api.example']);
  expect(policy.split('; ')).toContain(
    "connect-src 'self' https://planner.example https://sales.example https://api.example",
  );
});
