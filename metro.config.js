const path = require('node:path');
const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

// Sentry looks for this module, which the router no longer has. Sentry works without it.
const MISSING_MODULE = 'expo-router/build/global-state/router-store';
// The router's loading view. Replaced in browsers, because it is empty in production builds.
const ROUTER_FALLBACK = './views/SuspenseFallback';
const PAGE_FALLBACK = path.join(__dirname, 'src/shell/SuspenseFallback.tsx');

module.exports = async () => {
  const config = getDefaultConfig(__dirname);
  // Web builds contain the app's settings, so scripts cached with other settings are outdated.
  config.cacheVersion = JSON.stringify(getConfig(__dirname, { isPublicConfig: true }).exp);
  // Development uses the complete icon fonts, so that a newly used icon appears at once.
  const isBuild = process.argv.some((argument) => /^export(:|$)/.test(argument));
  const resolveIcon = isBuild && (await require('./scripts/icon-fonts').createIconResolver());
  config.resolver.resolveRequest = (context, moduleName, platform) => {
    if (moduleName === MISSING_MODULE) return { type: 'empty' };
    if (moduleName === ROUTER_FALLBACK && platform === 'web') {
      return { type: 'sourceFile', filePath: PAGE_FALLBACK };
    }
    return (resolveIcon || context.resolveRequest)(context, moduleName, platform);
  };
  return config;
};
