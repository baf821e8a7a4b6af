import { isValidEmail } from './email';

it.each([
  'tavin.brenmoor@post.example',
  'Zoé+rail@mail-2.Post.EXAMPLE',
  '"tavin brenmoor"@post.example',
  'tavin@[192.0.2.17]',
])('takes %j for an address', (text) => expect(isValidEmail(text)).toBe(true));

it.each([
  undefined,
  '',
  '@post.example',
  '.tavin@post.example',
  'tavin.@post.example',
  'tavin..brenmoor@post.example',
  'tavin brenmoor@post.example',
  'tavin,brenmoor@post.example',
  '""@post.example',
  'tavin@example',
  'tavin@post.e',
  'tavin@post.17',
  'tavin@pöst.example',
  'tavin@[192.0.2]',
  ' tavin@post.example',
  'tavin@post.example ',
  'tavin@post.example\n',
])('refuses %j', (text) => expect(isValidEmail(text)).toBe(false));
