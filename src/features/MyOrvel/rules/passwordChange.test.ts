import { errorOf, passwordFields, validateFields } from './passwordChange';

const [required, different] = ['myorvel.errors.requiredField', 'myorvel.errors.differentPassword'];

test.each([
  ['', ' ', '', [required, required, required]],
  ['old', 'new', 'neW', [undefined, different, different]],
  ['old', 'new', '', [undefined, different, required]],
  ['old', 'a b', 'ab', [undefined, different, different]],
  ['old', 'new ', ' new', [undefined, undefined, undefined]],
])('%j, %j and %j', (currentPass, newPass, confirmNewPass, expected) => {
  const { errors } = validateFields({ currentPass, newPass, confirmNewPass });
  expect(passwordFields.map((field) => errorOf(field, errors))).toEqual(expected);
});
