const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { require: requireTyped } = require('tsx/cjs/api');

const { fileOfBuild, writeBuildSettings } = requireTyped('./scripts/buildSettings.ts', __filename);

const config = getDefaultConfig(__dirname);
const buildSettings = writeBuildSettings();
console.log(`Settings: ${fileOfBuild()}`);

const file = (filePath) => ({ type: 'sourceFile', filePath });
const standIn = (name) => file(path.join(__dirname, 'scripts', 'lighter', name));
const packaged = (name) => file(path.join(__dirname, 'node_modules', name));

/** What libraries would pull into the browser's first script, or do there, in vain: [who imports, what, instead]. */
const lighterInBrowser = [
  [
    /@react-navigation.stack.*views.InteractionManager\.js$/,
    /^react-native(-web.dist.index)?$/,
    standIn('InteractionManager.js'),
  ],
  [
    /@react-navigation.(stack|elements|bottom-tabs)/,
    /\/(Header\/Header|HeaderContainer|BottomTabBar)\.js$/,
    standIn('ownBars.js'),
  ],
  [/@react-navigation.stack.*(Card|getShadowStyle)\.js$/, /^color$/, standIn('color.js')],
  [/@react-navigation.stack.*Card\.js$/, /\/CardContent\.js$/, standIn('CardContent.js')],
  [/react-native-web.*Animated\.js$/, /Animated(Flat|Section)List$/, { type: 'empty' }],
  [
    /@react-navigation.native.*index\.js$/,
    /\/(NavigationContainer|useLinkBuilder)\.js$/,
    standIn('ownAddresses.js'),
  ],
  [/@react-navigation.(stack|bottom-tabs)/, /^react-native-screens$/, standIn('screens.js')],
  [/index\.ts$/, /^expo$/, standIn('registerRootComponent.js')],
  // Their usual files would bring what nobody uses: all of immer's extras, and a second copy of the workers' core.
  [/@reduxjs.toolkit/, /^immer$/, packaged('immer/dist/immer.production.mjs')],
  [/src/, /^redux-saga$/, packaged('@redux-saga/core/dist/redux-saga-core.esm.js')],
];

config.resolver.assetExts.push('woff2');
config.resolver.resolveRequest = (context, moduleName, platform) => {
  if (moduleName === 'build-settings') return file(buildSettings);
  // Spoken hints become descriptions.
  if (moduleName.endsWith('/modules/pick') && context.originModulePath.includes('react-native-web'))
    return file(path.join(__dirname, 'src/platform/screenReader/pickProps.ts'));
  // A phone's screen reader is where something was pressed last.
  if (moduleName.endsWith('/usePressability') && context.originModulePath.includes('node_modules'))
    return file(path.join(__dirname, 'src/platform/screenReader/usePressability.ts'));
  const lighter =
    platform === 'web' &&
    lighterInBrowser.find(
      ([importer, name]) => name.test(moduleName) && importer.test(context.originModulePath),
    );
  return lighter ? lighter[2] : context.resolveRequest(context, moduleName, platform);
};

// A module runs when it is first used, not at the start.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...args) => {
  const options = await getTransformOptions(...args);
  return { ...options, transform: { ...options.transform, inlineRequires: true } };
};

// In the browser's bundle, what sets something up runs at the start, and so does all that imports it. Expo's own
// helper for `import()` counts as such, and with it whatever has texts.
config.transformer.asyncRequireModulePath = 'metro-runtime/src/modules/asyncRequire';

// The report of a failure names its worker.
config.transformer.minifierConfig = { ...config.transformer.minifierConfig, keep_fnames: /Saga$/ };

module.exports = config;
