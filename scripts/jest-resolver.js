const resolve = require('@react-native/jest-preset/jest/resolver');

const WORKLETS = /react-native-worklets([\\/]|$)/;
const REANIMATED_ROOT = /react-native-reanimated[\\/](src|lib[\\/]module)$/;

/** Tests have no native animation thread, so they use the web version of modules that start one. */
module.exports = (request, options) => {
  const startsThread =
    WORKLETS.test(request) ||
    WORKLETS.test(options.basedir) ||
    (REANIMATED_ROOT.test(options.basedir) && request === './initializers');
  const extensions = startsThread
    ? options.extensions?.filter((extension) => !extension.includes('native'))
    : options.extensions;
  return resolve(request, { ...options, extensions });
};
