// Prints a setting's value as the settings file holds it: npm run encipher -- QUAREL_HOST https://…
import { encrypt } from '../src/config/cipher';

const [name, value] = process.argv.slice(2);
if (name && value) {
  console.log(`${name}=${encrypt(name, value)}`);
} else {
  console.error('Give the name of a setting and its value: npm run encipher -- NAME value');
  process.exitCode = 1;
}
