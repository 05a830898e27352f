const { createHash } = require('node:crypto');
const { readFileSync } = require('node:fs');
const swc = require('@swc/core');

/** Lets tests replace an export with `jest.spyOn`. */
const REPLACEABLE_EXPORTS = `
if (exports.__esModule) module.exports = { __esModule: true, ...exports };`;

/**
 * Lists the imports of a package's file. They load on first use, because most tests render only a
 * few views.
 */
function findLazyImports(source) {
  return Array.from(source.matchAll(/\bfrom\s*['"]([^'"]+)['"]/g), ([, path]) => path);
}

const version = createHash('sha1').update(readFileSync(__filename)).update(swc.version).digest();

// Uses SWC, because without a cache the app's own Babel preset takes five times as long.
module.exports = {
  getCacheKey: (source, filename) =>
    createHash('sha1').update(version).update(filename).update('\0').update(source).digest('hex'),

  process(source, filename) {
    const isPackage = /[\\/]node_modules[\\/]/.test(filename);
    const { code, map } = swc.transformSync(source, {
      filename,
      swcrc: false,
      sourceMaps: !isPackage,
      jsc: {
        target: 'es2022',
        parser: /\.[cm]?tsx?$/.test(filename)
          ? { syntax: 'typescript', tsx: filename.endsWith('x') }
          : { syntax: 'flow', jsx: true, components: true, enums: true, patternMatching: true },
        transform: {
          react: { runtime: 'automatic' },
          // As in the app, a class field that is declared without a value doesn't hide the
          // superclass's field.
          useDefineForClassFields: false,
          hidden: { jest: true },
        },
      },
      module: { type: 'commonjs', lazy: isPackage && findLazyImports(source) },
    });
    return { code: isPackage ? code : code + REPLACEABLE_EXPORTS, map };
  },
};
