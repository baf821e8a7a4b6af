import { readAnimationSteps, readFlags } from './constants';
import { type ExpoModule, readExpoModules } from './expoModules';
import { findLinkedPackages } from './linkedPackages';
import { type NitroObject, readNitroObjects } from './nitroObjects';
import { type DescribedModule, readDescribed } from './reactNative';

/** What the native side of the packages really offers to the script, read from its own source. */
export type Signatures = {
  modules: Record<string, DescribedModule>;
  views: string[];
  expo: Record<string, ExpoModule>;
  nitro: Record<string, NitroObject>;
  flags: Record<string, unknown>;
  animationSteps: string[];
};

export function readSignatures(system: 'android' | 'ios'): Signatures {
  const { ofExpo, ofReactNative } = findLinkedPackages(system);
  return {
    ...readDescribed(system, ofReactNative),
    expo: readExpoModules(system, ofExpo),
    nitro: readNitroObjects(ofReactNative),
    flags: readFlags(system),
    animationSteps: readAnimationSteps(),
  };
}
