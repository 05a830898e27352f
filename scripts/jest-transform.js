const { createHash } = require('node:crypto');
const { readFileSync } = require('node:fs');
const babel = require('@babel/core');
const swc = require('@swc/core');

// The app's own preset for Babel takes a hundred times as long, minutes for a machine that starts
// without a cache. Only the toolkit's Flow sources still need Babel, to drop their types.
const FLOW_SOURCE = /node_modules[\\/](@react-native|react-native)[\\/].*\.js$/;
const flowOptions = {
  configFile: false,
  babelrc: false,
  compact: false,
  plugins: [
    ['flow-parser/babel-plugin', { parseLangTypes: 'flow' }],
    'transform-flow-enums',
    '@babel/plugin-transform-flow-strip-types',
  ],
};

/** Exports become plain values once a file has run, so that a test can put another in their place. */
const SETTLE_EXPORTS = `
for (const [name, { get }] of Object.entries(Object.getOwnPropertyDescriptors(exports))) {
  if (get) Object.defineProperty(exports, name, { value: get(), writable: true });
}`;

/** A package loads a part of itself when that is first used: most tests draw a handful of its views. */
function findLazyImports(source) {
  return Array.from(source.matchAll(/\bfrom\s*['"]([^'"]+)['"]/g), ([, path]) => path);
}

const version = createHash('sha1').update(readFileSync(__filename)).update(swc.version).digest();

module.exports = {
  getCacheKey: (source, filename) =>
    createHash('sha1').update(version).update(filename).update('\0').update(source).digest('hex'),

  process(source, filename) {
    const isPackage = /[\\/]node_modules[\\/]/.test(filename);
    const isTypeScript = /\.[cm]?tsx?$/.test(filename);
    const plain = FLOW_SOURCE.test(filename)
      ? babel.transformSync(source, { ...flowOptions, filename }).code
      : source;
    const { code, map } = swc.transformSync(plain, {
      filename,
      swcrc: false,
      sourceMaps: !isPackage,
      jsc: {
        target: 'es2022',
        parser: isTypeScript
          ? { syntax: 'typescript', tsx: filename.endsWith('x') }
          : { syntax: 'ecmascript', jsx: true },
        transform: { react: { runtime: 'automatic' }, hidden: { jest: true } },
      },
      module: { type: 'commonjs', lazy: isPackage && findLazyImports(source) },
    });
    // Without this no test could spy on an export.
    const open = code.replaceAll(
      /^( +)enumerable: true,$/gm,
      '$1enumerable: true, configurable: true,',
    );
    return { code: isPackage ? open : open + SETTLE_EXPORTS, map };
  },
};
