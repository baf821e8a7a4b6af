// Android 16 turns an app with a tablet or an opened foldable, whatever its orientation says. This keeps it upright until
// the app is built for API level 37, where it is passed over.
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

module.exports = (config) =>
  withAndroidManifest(config, (changed) => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(changed.modResults);
    const name = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
    app.property = [...(app.property ?? []), { $: { 'android:name': name, 'android:value': 'true' } }];
    return changed;
  });
