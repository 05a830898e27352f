const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

module.exports = async () => {
  const config = getDefaultConfig(__dirname);
  // The app's settings are written into a web build; kept scripts would name its last version.
  config.cacheVersion = JSON.stringify(getConfig(__dirname, { isPublicConfig: true }).exp);
  // While the app is being developed the whole fonts are there, so that a new icon shows at once.
  const isBuild = process.argv.some((argument) => /^export(:|$)/.test(argument));
  if (isBuild) {
    const { createIconResolver } = require('./scripts/icon-fonts');
    config.resolver.resolveRequest = await createIconResolver();
  }
  return config;
};
