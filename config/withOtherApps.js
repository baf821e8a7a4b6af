// Android tells an app only about those other apps that it names: the ones that call, write mails and pay.
const { withAndroidManifest } = require('expo/config-plugins');

const ask = (action, scheme) => ({
  action: [{ $: { 'android:name': `android.intent.action.${action}` } }],
  data: [{ $: { 'android:scheme': scheme } }],
});

module.exports = (config, { bankApps }) =>
  withAndroidManifest(config, (changed) => {
    const { manifest } = changed.modResults;
    manifest.queries ??= [{}];
    manifest.queries[0].intent = [
      ...(manifest.queries[0].intent ?? []),
      ask('DIAL', 'tel'),
      ask('SENDTO', 'mailto'),
      ...bankApps.map((scheme) => ask('VIEW', scheme)),
    ];
    return changed;
  });
