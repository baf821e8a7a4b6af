// Prints a setting's value as the settings file holds it: npm run encipher -- QUAREL_HOST https://…
import { encrypt } from '../src/config/cipher';
import { settingsSchema } from '../src/config/schema';

const [name, value] = process.argv.slice(2);
// The app knows both variants of a setting by one name, and deciphers them by that.
const key = name?.replace(/_(ANDROID|IOS)$/, '');
const secrets = Object.entries(settingsSchema)
  .filter(([, setting]) => 'isSecret' in setting)
  .map(([secret]) => secret);

if (!key || !value) {
  console.error('Give the name of a setting and its value: npm run encipher -- NAME value');
  process.exitCode = 1;
} else if (!secrets.includes(key)) {
  console.error(`The app deciphers only these: ${secrets.join(', ')}`);
  process.exitCode = 1;
} else {
  console.log(`${name}=${encrypt(key, value)}`);
}
