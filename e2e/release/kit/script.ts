// The exported script, and the native side that is put before it.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Script } from 'node:vm';
import { buildSync } from 'esbuild';
import { bundledSandboxAddress } from '../../serveApp';
import type { Host, System } from './native/host';
import type { NativeSide } from './native/index';

export function findScript(folder: string, system: System): string {
  const place = join(folder, '_expo/static/js', system);
  const name = existsSync(place) && readdirSync(place).find((file) => file.endsWith('.js'));
  if (!name) throw new Error(`There is no script in ${place}: see "A test" in docs/architecture.md.`);
  return join(place, name);
}

export function readScript(folder: string, system: System, sandboxAddress: string): Script {
  const text = readFileSync(findScript(folder, system), 'utf8');
  if (!text.includes(bundledSandboxAddress)) throw new Error('Bundle with APP_SETTINGS=config/test.env.');
  return new Script(text.replaceAll(bundledSandboxAddress, sandboxAddress), { filename: `${system}.js` });
}

let nativeSide: Script | undefined;

/** A script whose value is a function: it takes the host, and makes the phone around the world it runs in. */
export function readNativeSide(): Script {
  nativeSide ??= new Script(
    `(function (givenHost) { ${
      buildSync({
        entryPoints: [join(__dirname, 'native/index.ts')],
        bundle: true,
        write: false,
        format: 'iife',
        globalName: 'nativeSide',
      }).outputFiles[0]?.text
    }; return nativeSide.phone; })`,
    { filename: 'native.js' },
  );
  return nativeSide;
}

export type MakeNativeSide = (host: Host) => NativeSide;
