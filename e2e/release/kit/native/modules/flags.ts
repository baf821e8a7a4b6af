import { host } from '../host';

export const flags = {
  NativeReactNativeFeatureFlagsCxx: Object.fromEntries(
    Object.entries(host.signatures.flags).map(([name, value]) => [name, () => value]),
  ),
};
