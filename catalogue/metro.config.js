// The app's own bundler with another entry; scripts/catalogue.mjs names this file to it.
const path = require('node:path');
const config = require('../metro.config');

const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, moduleName, platform) =>
  moduleName === './index.ts'
    ? { type: 'sourceFile', filePath: path.join(__dirname, 'index.ts') }
    : resolveRequest(context, moduleName, platform);

module.exports = config;
