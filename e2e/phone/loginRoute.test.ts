import { act } from '@testing-library/react-native';
import { answer } from '../../sandbox/answer';
import { travellers } from '../../sandbox/profile/travellers';
import { navigate } from '../../src/navigation/actions';
import { happen, heading, phone, press, startAtHome, system, tellWebPage, webPage } from './kit';

/** Nothing in the app leads to this route. It opens over a second screen, to show a step back too many. */
async function openLoginRoute() {
  await startAtHome();
  await phone.openLink('velmora://auth/login');
  await press('Settings');
  await happen(() => require('@/store/root/store').store.dispatch(navigate('Login')));
}

/** Where the provider leads from the page's address, once a traveller is chosen. */
async function returnAddress() {
  const form = { method: 'POST', body: `traveller=${travellers.withOneCard.id}` };
  const { headers } = await answer(new Request(webPage().props.newSource.uri, form));
  return headers.get('Location') ?? '';
}

test("the provider's pages load; its answer closes the route once, and goes nowhere", async () => {
  await openLoginRoute();
  const url = await returnAddress();
  expect(url).toMatch(/^velmoramobileapp:\/\/oauth2\/callback\/\?code=/);

  await act(async () => tellWebPage('onShouldStartLoadWithRequest', 'https://login.example/help'));
  const page = webPage();
  await happen(() => {
    tellWebPage('onShouldStartLoadWithRequest', url, page);
    tellWebPage('onLoadingStart', url, page);
  });
  await phone.wait(1000);

  expect(system.webPageLoads).toEqual([true, false]);
  expect(await heading('Settings')).toBeOnTheScreen();
  expect(system.opened).toEqual([]);
  expect(system.requests.filter((request) => request.includes('/auth/token'))).toEqual([]);
});

test('an answer about which the phone has not asked closes the route too', async () => {
  await openLoginRoute();
  const url = await returnAddress();
  await happen(() => tellWebPage('onLoadingStart', url));
  expect(await heading('Settings')).toBeOnTheScreen();
});
