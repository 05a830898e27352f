const { getDefaultConfig } = require('expo/metro-config');

module.exports = async () => {
  const config = getDefaultConfig(__dirname);
  // While the app is being developed the whole fonts are there, so that a new icon shows at once.
  const isBuild = process.argv.some((argument) => /^export(:|$)/.test(argument));
  if (isBuild) {
    const { createIconResolver } = require('./scripts/icon-fonts');
    config.resolver.resolveRequest = await createIconResolver();
  }
  return config;
};
