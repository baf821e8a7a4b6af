const { getDefaultConfig } = require('expo/metro-config');
const { writeBuildSettings } = require('./scripts/buildSettings');

const config = getDefaultConfig(__dirname);
const buildSettings = writeBuildSettings();

config.resolver.assetExts.push('woff2');
config.resolver.resolveRequest = (context, moduleName, platform) =>
  moduleName === 'build-settings'
    ? { type: 'sourceFile', filePath: buildSettings }
    : context.resolveRequest(context, moduleName, platform);

module.exports = config;
