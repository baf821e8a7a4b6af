// Prints a setting's value as the settings file holds it: npm run encipher -- QUAREL_HOST https://…
import { encrypt } from '../src/config/cipher';

const [name, value] = process.argv.slice(2);
if (!name || !value) throw new Error('Give the name of a setting and its value.');
console.log(`${name}=${encrypt(name, value)}`);
