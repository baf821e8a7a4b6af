// R8 makes Android's releases smaller and drops what it takes for unused: not before one has been tried on a phone.
const { AndroidConfig } = require('expo/config-plugins');

module.exports = AndroidConfig.BuildProperties.createBuildGradlePropsConfigPlugin([
  { propName: 'android.enableMinifyInReleaseBuilds', propValueGetter: () => 'false' },
]);
