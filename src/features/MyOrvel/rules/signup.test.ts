import {
  checkSignup,
  emptySignup,
  errorTextOf,
  isUnderAge,
  type SignupFields,
  toSignupValues,
} from './signup';

const filled: SignupFields = {
  ...emptySignup('en'),
  firstname: ' u ',
  lastname: 'Dravenne',
  email: 'Ulke@post.example',
  password: ' secret',
  confirmPassword: ' secret',
  birthdate: '1990-03-02',
  gender: 'F',
};

const names = [
  'firstname',
  'lastname',
  'email',
  'password',
  'confirmPassword',
  'birthdate',
  'gender',
] as const;

it.each<[Partial<SignupFields>, object]>([
  [{}, {}],
  [
    { firstname: ' \t', lastname: '' },
    { firstname: 'requiredField', lastname: 'requiredField' },
  ],
  [{ email: '' }, { email: 'requiredField' }],
  [{ email: 'ulke@post.example ' }, {}],
  [{ email: 'ulke@post' }, { email: 'email' }],
  [{ confirmPassword: 'secret' }, { password: 'differentPassword', confirmPassword: 'differentPassword' }],
  [{ confirmPassword: '' }, { password: 'differentPassword', confirmPassword: 'requiredField' }],
  [
    { password: '  ', confirmPassword: '  ' },
    { password: 'requiredField', confirmPassword: 'requiredField' },
  ],
  [
    { birthdate: undefined, gender: '' },
    { birthdate: 'birthday', gender: 'requiredField' },
  ],
])('a form with %j shows %j', (changes, expected) => {
  const fields = { ...filled, ...changes };
  const errors = checkSignup(fields);
  const shown = names.map((name) => [
    name,
    errorTextOf(name, fields, errors)?.replace('myorvel.errors.', ''),
  ]);
  expect(Object.fromEntries(shown)).toEqual(expected);
});

it.each([
  ['2013-05-13', false],
  ['2013-05-14', false],
  ['2013-05-15', true],
])('on 14 May 2026, somebody born on %s is under 13: %s', (birthdate, expected) => {
  expect(isUnderAge(birthdate, '2026-05-14')).toBe(expected);
});

it.each([
  ['en', 'E'],
  ['fr', 'F'],
  ['nl', 'D'],
  ['de', 'G'],
] as const)(
  'sends %s as %s, and but for a blank behind the address the texts as they were typed',
  (language, letter) => {
    const { confirmPassword, privacyPolicy, ...sent } = filled;
    expect(toSignupValues({ ...filled, email: `${filled.email} `, language })).toEqual({
      ...sent,
      language: letter,
    });
  },
);
