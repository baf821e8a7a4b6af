// Prints what the web host must send with every file: npm run headers -- https://further.host …
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { decrypt } from '../src/config/cipher';
import { settingsSchema } from '../src/config/schema';
import { fileOfBuild, readSettings } from './buildSettings';

type Settings = Readonly<Record<string, string>>;

const folder = join(__dirname, '..', 'public');
const pages = readdirSync(folder)
  .filter((name) => name.endsWith('.html'))
  .map((name) => readFileSync(join(folder, name), 'utf8'));

const hashOf = (text: string) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`;

/** Of what stands in the pages themselves, between these tags. */
const hashesOf = (tag: 'script' | 'style') =>
  pages.flatMap((page) =>
    [...page.matchAll(new RegExp(`<${tag}[^>]*>([^]*?)</${tag}>`, 'g'))].map(([, text = '']) => hashOf(text)),
  );

/** The hosts behind enciphered settings are the ones that the app itself asks; to others it only leads. */
const services = Object.entries(settingsSchema)
  .filter(([name, setting]) => name.endsWith('_HOST') && 'isSecret' in setting)
  .map(([name]) => name);

function originsOf(names: readonly string[], settings: Settings) {
  const addresses = names.map((name) =>
    // In the browser the Android variant of a setting counts.
    decrypt(name, settings[name] ?? settings[`${name}_ANDROID`] ?? ''),
  );
  return [...new Set(addresses.filter(Boolean).map((address) => new URL(address).origin))];
}

/** The reasons stand in docs/operator.md. */
export function headersFor(settings: Settings, furtherHosts: readonly string[] = []) {
  const sandbox = originsOf(['SANDBOX_HOST'], settings);
  const asked = originsOf([...services, 'QUAREL_OIDC_ISSUER', 'SANDBOX_HOST'], settings);
  const policy = {
    'default-src': ["'none'"],
    'script-src': ["'self'", ...hashesOf('script')],
    // The renderer adds an empty style element, and fills it by script.
    'style-src': [hashOf(''), ...hashesOf('style')],
    'font-src': ["'self'"],
    'img-src': ["'self'", 'data:', 'https:', ...sandbox],
    'connect-src': ["'self'", ...asked, ...furtherHosts],
    'worker-src': ["'self'"],
    'base-uri': ["'none'"],
    'form-action': ["'none'"],
    'frame-ancestors': ["'none'"],
  };
  return {
    'Content-Security-Policy': Object.entries(policy)
      .map(([name, sources]) => [name, ...sources].join(' '))
      .join('; '),
    // A page that has opened the app in a new tab can't lead that tab away. The app's own login window may open.
    'Cross-Origin-Opener-Policy': 'same-origin-allow-popups',
    'Strict-Transport-Security': 'max-age=31536000',
    'X-Content-Type-Options': 'nosniff',
  };
}

if (require.main === module) {
  // The bundler reads it by itself.
  const ofReleases = join(__dirname, '..', '.env.production');
  if (existsSync(ofReleases)) process.loadEnvFile(ofReleases);
  console.error(`Settings: ${fileOfBuild()}\n`);
  const headers = headersFor(readSettings(), process.argv.slice(2));
  for (const [name, value] of Object.entries(headers)) console.log(`${name}: ${value}`);
}
