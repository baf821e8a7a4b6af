import { createHash } from 'node:crypto';
import { jwtDecode } from 'jwt-decode';
import { answer } from '../answer';
import { minute } from '../clock';
import { accountWithEmail } from '../profile/accounts';
import { examplePassword, travellers } from '../profile/travellers';
import { setSituations } from '../situations';

type Texts = Record<string, string>;

const ask = (path: string, options?: RequestInit) => answer(new Request(`http://localhost${path}`, options));
const post = (path: string, form: Texts) =>
  ask(path, { method: 'POST', body: String(new URLSearchParams(form)) });

const client = { client_id: 'velmora-app', redirect_uri: 'velmora://auth' };
const verifier = 'v'.repeat(43);
const loginRequest = {
  ...client,
  response_type: 'code',
  scope: 'openid b_fullProfile',
  state: 'the state',
  nonce: 'the nonce',
  code_challenge: createHash('sha256').update(verifier).digest('base64url'),
  code_challenge_method: 'S256',
};

const { withoutCard, withOneCard, withTwoCards } = travellers;

const authorize = (form: Texts, changes: Texts = {}) =>
  post(`/identity/v1/authorize?${new URLSearchParams({ ...loginRequest, ...changes })}`, form);
const returned = ({ headers }: Response) =>
  Object.fromEntries(new URL(headers.get('Location') ?? '').searchParams);
const newCode = async ({ id } = withOneCard as { id: string }) =>
  returned(await authorize({ traveller: id })).code;

const askTokens = async (form: Texts) => (await post('/profile/auth/token', { ...client, ...form })).json();
const exchange = (code = '', changes: Texts = {}) =>
  askTokens({ grant_type: 'authorization_code', code, code_verifier: verifier, ...changes });
const refresh = ({ refresh_token = '' }) => askTokens({ grant_type: 'refresh_token', refresh_token });
const logIn = async (traveller?: { id: string }) => exchange(await newCode(traveller));

/** The one field's answer, or the code of its error. */
async function operate(service: string, query: string, jwt = '') {
  const headers = { 'X-API-KEY': 'key', jwt };
  const response = await ask(`/${service}/graphql`, {
    method: 'POST',
    headers,
    body: JSON.stringify({ query }),
  });
  const { data, errors } = await response.json();
  return errors ? (errors[0].extensions?.code ?? errors[0].message) : Object.values(data)[0];
}

const refused = { error: 'invalid_grant' };

beforeEach(() => ask('/reset', { method: 'POST' }));
afterEach(() => jest.restoreAllMocks());

describe('the identity provider', () => {
  it("gives an ID token with the traveller's claims, for an hour or for five minutes", async () => {
    const tokens = await logIn(withTwoCards);
    expect(jwtDecode(tokens.id_token)).toMatchObject({
      iss: 'http://localhost/identity',
      aud: 'velmora-app',
      nonce: 'the nonce',
      b_firstname: 'ZOÉ-LÉNA',
      language: 'FR',
    });
    expect(tokens.expires_in).toBe(3600);

    setSituations({ token: 'shortLived' });
    expect((await refresh(tokens)).expires_in).toBe(300);
  });

  it.each<Texts>([{ client_id: 'other-app' }, { redirect_uri: 'https://elsewhere.example/' }])(
    'sends nobody back for %j',
    async (changes) => {
      expect((await authorize({ traveller: withOneCard.id }, changes)).status).toBe(400);
    },
  );

  it.each<Texts>([{ nonce: '' }, { code_challenge_method: 'plain' }])(
    'gives no code for %j',
    async (changes) => {
      const { code, error } = returned(await authorize({ traveller: withOneCard.id }, changes));
      expect([code, error]).toEqual([undefined, 'invalid_request']);
    },
  );

  it('takes a code once, and only with its verifier and its return address', async () => {
    const code = await newCode();
    expect(await exchange(code)).toHaveProperty('id_token');
    expect(await exchange(code)).toEqual(refused);
    expect(await exchange(await newCode(), { code_verifier: 'guessed' })).toEqual(refused);
    expect(await exchange(await newCode(), { redirect_uri: 'velmora://other' })).toEqual(refused);
  });

  it('takes a refresh token once, and none after the logout', async () => {
    const first = await logIn();
    const second = await refresh(first);
    expect(await refresh(first)).toEqual(refused);
    expect(await refresh({ refresh_token: second.id_token })).toEqual(refused);

    const third = await refresh(second);
    expect((await ask(`/identity/v1/logout?id_token_hint=${third.id_token}`)).status).toBe(200);
    expect(await refresh(third)).toEqual(refused);
  });

  it('leaves a refresh token unused while a web page or nobody answers', async () => {
    const tokens = await logIn();
    setSituations({ tokenAnswer: 'webPage' });
    await expect(refresh(tokens)).rejects.toThrow(/JSON/);
    setSituations({ services: { identity: 'unreachable' } });
    expect(await refresh(tokens)).toMatchObject({ errorCode: 'SANDBOX' });
    setSituations();
    expect(await refresh(tokens)).toHaveProperty('id_token');
  });
});

describe('the profile service', () => {
  const mutate = (name: string, input: string) =>
    operate('profile', `mutation { ${name}(input: {${input}}) { success } }`);
  const signUp = (email: string, firstname = 'Ulke') =>
    mutate(
      'signup',
      `firstname: "${firstname}", lastname: "Brenmoor", birthdate: "1988-03-02", email: "${email}",
       gender: FEMALE, language: GERMAN, isPromoAllowed: false, password: "a secret"`,
    );
  const letsIn = async (email: string, password: string) =>
    (await authorize({ email, password })).status === 303;
  const loginTokenOf = async (traveller: { id: string }) =>
    jwtDecode<Texts>((await logIn(traveller)).id_token).b_logintoken;

  it('makes an account that can log in once it is confirmed', async () => {
    const email = 'ulke@post.example';
    expect(await signUp(withOneCard.email.toUpperCase())).toBe('ORVELLOGIN_6');
    expect(await signUp(email, withoutCard.firstname)).toBe('ORVELLOGIN_7');
    expect(await mutate('resetPassword', `email: "${email}"`)).toBe('ORVELLOGIN_4');

    await signUp(email);
    expect(await letsIn(email, 'a secret')).toBe(false);
    expect(await mutate('resendActivationMail', `email: "${email}"`)).toEqual({ success: true });
    const id = accountWithEmail(email)?.user.id;
    await mutate('confirmAccount', `id: "${id}"`);
    expect(await letsIn(email, 'a secret')).toBe(true);

    // Nothing for what was refused, nor for an account that is confirmed.
    await mutate('resendActivationMail', `email: "${email}"`);
    const mail = { to: email, link: `velmora://api/MyAccount/ConfirmUserSubscription?clientId=${id}` };
    expect(await (await ask('/profile/mails')).json()).toMatchObject([mail, mail]);
  });

  it("takes a new password once, and only by the last mail's link", async () => {
    const { email } = withOneCard;
    for (const _ of [1, 2]) await mutate('resetPassword', `email: "${email}"`);
    const [older, newer] = await (await ask('/profile/mails')).json();
    const choose = async ({ link = '' }, password: string) =>
      (await post(new URL(link).pathname, { password })).status;

    expect([await choose(older, 'one'), await choose(newer, 'two'), await choose(newer, 'three')]).toEqual([
      404, 200, 404,
    ]);
    expect(await letsIn(email, examplePassword)).toBe(false);
    expect(await letsIn(email, 'two')).toBe(true);
  });

  it('changes the password for whoever knows it', async () => {
    const loginToken = await loginTokenOf(withOneCard);
    const change = (current: string) =>
      mutate(
        'changePassword',
        `loginToken: "${loginToken}", currentPassword: "${current}", newPassword: "new"`,
      );
    expect(await change('guessed')).toBe('ORVELLOGIN_1');
    await change(examplePassword);
    expect(await letsIn(withOneCard.email, examplePassword)).toBe(false);
    expect(await letsIn(withOneCard.email, 'new')).toBe(true);
  });

  it("updates one's own account only, which the next ID token shows", async () => {
    const token = await loginTokenOf(withOneCard);
    const update = (id: string) =>
      mutate('updateUser', `id: "${id}", loginToken: "${token}", patch: {language: GERMAN}`);
    expect(await update(withoutCard.id)).toBe('ORVELLOGIN_4');
    await update(withOneCard.id);

    expect(jwtDecode<Texts>((await logIn()).id_token).language).toBe('DE');
    const me = `{ me(token: "${token}", userId: "${withOneCard.id}") { language } }`;
    expect(await operate('profile', me)).toEqual({ language: 'GERMAN' });
    const byToken = `mutation { loginByToken(token: "${token}") { user { id } } }`;
    expect(await operate('profile', byToken)).toEqual({ user: { id: withOneCard.id } });
  });
});

it('tells the travel cards only to their owner, while the token lasts', async () => {
  const cards = ({ id }: { id: string }, jwt: string) =>
    operate('sales', `{ travelerCards(customerId: "${id}") { cardNumber } }`, jwt);
  const { id_token } = await logIn(withTwoCards);
  expect(await cards(withTwoCards, id_token)).toHaveLength(2);
  expect(await cards(withOneCard, id_token)).toBe('FORBIDDEN');
  expect(await cards(withTwoCards, `${id_token}x`)).toBe('UNAUTHENTICATED');

  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 61 * minute);
  expect(await cards(withTwoCards, id_token)).toBe('UNAUTHENTICATED');
});
