// What React Native's native side holds, and no description tells.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from '../root';

const read = (path: string) => readFileSync(join(root, 'node_modules/react-native', path), 'utf8');
const onAndroid = 'ReactAndroid/src/main/java/com/facebook/react';

/** The second says where a release differs from the first. */
const flagFiles = {
  android: [
    `${onAndroid}/internal/featureflags/ReactNativeFeatureFlagsDefaults.kt`,
    `${onAndroid}/internal/featureflags/ReactNativeNewArchitectureFeatureFlagsDefaults.kt`,
  ],
  ios: [
    'ReactCommon/react/featureflags/ReactNativeFeatureFlagsDefaults.h',
    'ReactCommon/react/featureflags/ReactNativeFeatureFlagsOverridesOSSStable.h',
  ],
};

/** How a release sets React Native's own switches. */
export function readFlags(system: 'android' | 'ios'): Record<string, unknown> {
  const flags = flagFiles[system].map(read).join('\n');
  const all = flags.matchAll(/(\w+)\(\)(?:: \w+ =| override\s*\{\s*return) ([\w.]+)/g);
  return Object.fromEntries([...all].map(([, name, value = '']) => [name, JSON.parse(value)]));
}

/** Android is told of its animations in one list, where each method goes by its place in this one. */
export function readAnimationSteps(): string[] {
  const codes = read(`${onAndroid}/animated/NativeAnimatedModule.kt`).matchAll(
    /^ +OP_(?:CODE_)?(\w+)\(\d+\)/gm,
  );
  return [...codes].map(([, code = '']) =>
    code.toLowerCase().replace(/_(\w)/g, (_, first) => first.toUpperCase()),
  );
}
