// The compiler that makes the release of a script. It warns of each variable that the script does not declare.
import { execFile } from 'node:child_process';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { promisify } from 'node:util';

const programs: Partial<Record<NodeJS.Platform, string>> = {
  darwin: 'osx-bin/hermesc',
  linux: 'linux64-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};

/** Answers the names that the script takes from the phone. */
export async function compile(script: string): Promise<string[]> {
  const compiler = dirname(createRequire(__filename).resolve('hermes-compiler/package.json'));
  const program = join(compiler, 'hermesc', programs[process.platform] ?? '');
  // It replaces whatever lies at the target, even a device.
  const target = script.replace(/\.js$/, '.hbc');
  const options = { maxBuffer: 100_000_000 };
  // It warns in strict code alone, so all of it counts as that.
  const given = ['-strict', '-emit-binary', '-out', target, script];
  const { stderr } = await promisify(execFile)(program, given, options);
  return [...stderr.matchAll(/the variable "(.+?)" was not declared/g)].map(([, name = '']) => name);
}
