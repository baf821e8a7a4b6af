// In the dark, Xiaomi's phones turn an app's colours round, and those of a ticket's code with them, unless it says no.
const { AndroidConfig, withAndroidStyles } = require('expo/config-plugins');

const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles;

const sayNo = { add: true, parent: getAppThemeGroup(), name: 'android:forceDarkAllowed', value: 'false' };

module.exports = (config) =>
  withAndroidStyles(config, (changed) => {
    changed.modResults = assignStylesValue(changed.modResults, sayNo);
    return changed;
  });
