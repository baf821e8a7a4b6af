/** The settings file of this build, as key-value texts (see scripts/buildSettings.ts). */
declare module 'build-settings' {
  const values: Readonly<Record<string, string>>;
  export = values;
}
