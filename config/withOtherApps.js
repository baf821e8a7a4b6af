// A phone tells an app only about those other apps whose schemes it names: the ones that call, write mails and pay.
const { withAndroidManifest, withInfoPlist } = require('expo/config-plugins');

const ask = (action, scheme) => ({
  action: [{ $: { 'android:name': `android.intent.action.${action}` } }],
  data: [{ $: { 'android:scheme': scheme } }],
});

const onAndroid = (config, schemes) =>
  withAndroidManifest(config, (changed) => {
    const { manifest } = changed.modResults;
    manifest.queries ??= [{}];
    manifest.queries[0].intent = [
      ...(manifest.queries[0].intent ?? []),
      ask('DIAL', 'tel'),
      ask('SENDTO', 'mailto'),
      ...schemes.map((scheme) => ask('VIEW', scheme)),
    ];
    return changed;
  });

/** An iPhone has to be told of the app's own schemes, too. */
const onIos = (config, schemes) =>
  withInfoPlist(config, (changed) => {
    const own = [...config.scheme, config.ios.bundleIdentifier];
    const asked = ['tel', 'telprompt', 'mailto', ...own, ...schemes];
    changed.modResults.LSApplicationQueriesSchemes = [...new Set(asked)];
    return changed;
  });

module.exports = (config, { schemes }) => onIos(onAndroid(config, schemes), schemes);
