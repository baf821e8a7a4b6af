import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import { root } from '../root';

type System = 'android' | 'ios';
type ExpoPackage = {
  packageName: string;
  /** Of Android, and then of iOS. */
  projects?: { modules: { classifier: string }[] }[];
  modules?: (string | { class: string })[];
};
type OtherPackages = { dependencies: Record<string, { root: string; platforms: Record<string, unknown> }> };

/** Asks as a build for the phone does. */
function ask<Answer>(command: string, platform: string): Answer {
  const program = join(root, 'node_modules/expo-modules-autolinking/bin/expo-modules-autolinking.js');
  const answer = execFileSync(process.execPath, [program, command, '--platform', platform, '--json'], {
    cwd: root,
    encoding: 'utf8',
    maxBuffer: 100_000_000,
  });
  return JSON.parse(answer);
}

export type LinkedExpoPackage = { folder: string; classes: string[] };

/** The packages whose native side is a part of the phone's app. */
export function findLinkedPackages(system: System) {
  const ofExpo = ask<{ modules: ExpoPackage[] }>('resolve', system === 'ios' ? 'apple' : system);
  const others = ask<OtherPackages>('react-native-config', system);

  const classesOf = ({ projects, modules = [] }: ExpoPackage): string[] =>
    projects?.flatMap((project) =>
      project.modules.map(({ classifier }) => classifier.split('.').at(-1) ?? ''),
    ) ?? modules.map((module) => (typeof module === 'string' ? module : module.class));

  return {
    ofExpo: ofExpo.modules.map((found) => ({
      folder: join(root, 'node_modules', found.packageName),
      classes: classesOf(found),
    })),
    ofReactNative: Object.values(others.dependencies)
      .filter(({ platforms }) => platforms[system])
      .map((found) => found.root),
  };
}
