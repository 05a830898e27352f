const { mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } = require('node:fs');
const { basename, join, relative, sep } = require('node:path');
const subsetFont = require('subset-font');

const ROOT = join(__dirname, '..');
const ICON_PACKAGE = join(ROOT, 'node_modules/@expo/vector-icons');
const VENDOR = join(ICON_PACKAGE, 'build/vendor/react-native-vector-icons');
const OUTPUT = join(ROOT, 'assets/icon-fonts');

/** Folders whose code uses icons. react-native-paper has some in its own controls. */
const SOURCE_FOLDERS = ['src', 'node_modules/react-native-paper/lib/module'].map((path) =>
  join(ROOT, path),
);

function readSources() {
  return SOURCE_FOLDERS.flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => /\.[jt]sx?$/.test(file) && !/\.(test|d)\.tsx?$/.test(file))
      .map((file) => ({
        file: join(folder, file),
        text: readFileSync(join(folder, file), 'utf8'),
      })),
  );
}

/**
 * Returns a function that checks whether an icon's name is in the source, either as a quoted text
 * or as a possible result of a template. Throws an error if it finds a type cast that could hide a
 * name.
 */
function createNameCheck(sources) {
  const words = new Set();
  const templates = new Set();
  for (const { file, text } of sources) {
    const cast = /\bas (MaterialIconName|IoniconName|IconRef|IconProps)\b/.exec(text);
    if (cast) {
      throw new Error(
        `${relative(ROOT, file)}: "${cast[0]}" hides the name of an icon. The build includes only icons whose names are in the source. Write the names out in a table.`,
      );
    }
    for (const [word] of text.matchAll(/(?<=(['"`]))[a-z\d][a-z\d-]*(?=\1)/g)) words.add(word);
    for (const [, template] of text.matchAll(/`([a-z\d-]*(?:\$\{[^{}`]+\}[a-z\d-]*)+)`/g)) {
      const parts = template.split(/\$\{[^{}]+\}/);
      if (parts.some((part) => /[a-z]/.test(part))) templates.add(parts.join('([a-z\\d-]+)'));
    }
  }
  const patterns = [...templates].map((template) => new RegExp(`^${template}$`));
  return (name) =>
    words.has(name) ||
    patterns.some((pattern) => {
      const fillings = pattern.exec(name)?.slice(1);
      return fillings?.every((filling) => words.has(filling));
    });
}

/** Replaces the file in one step, so that parallel builds never read a half-written file. */
function replaceFile(file, content) {
  const draft = `${file}.${process.pid}`;
  writeFileSync(draft, content);
  renameSync(draft, file);
}

/**
 * Writes a font and a name list for each icon family in use, with only the icons that the source
 * names.
 */
async function writeIconFonts() {
  const sources = readSources();
  const isNamed = createNameCheck(sources);
  const families = new Set(
    sources.flatMap(({ text }) =>
      [...text.matchAll(/@expo\/vector-icons\/(\w+)/g)].map(([, family]) => family),
    ),
  );
  mkdirSync(OUTPUT, { recursive: true });
  for (const family of families) {
    const glyphs = JSON.parse(readFileSync(join(VENDOR, `glyphmaps/${family}.json`), 'utf8'));
    const kept = Object.entries(glyphs).filter(([name]) => isNamed(name));
    const font = await subsetFont(
      readFileSync(join(VENDOR, `Fonts/${family}.ttf`)),
      String.fromCodePoint(...kept.map(([, code]) => code)),
    );
    replaceFile(join(OUTPUT, `${family}.ttf`), font);
    replaceFile(join(OUTPUT, `${family}.json`), JSON.stringify(Object.fromEntries(kept)));
  }
  return families;
}

/** Returns a module resolver that makes the bundler use the reduced fonts and name lists. */
async function createIconResolver() {
  const families = await writeIconFonts();
  return (context, moduleName, platform) => {
    const { originModulePath: origin, resolveRequest } = context;
    const isFromIconPackage = origin.startsWith(ICON_PACKAGE + sep);
    if (isFromIconPackage && /[\\/](Fonts|glyphmaps)[\\/]/.test(moduleName)) {
      const [family] = basename(moduleName).split('.');
      if (!families.has(family)) throw new Error(`No font was built for the icons of ${family}.`);
      return resolveRequest(context, join(OUTPUT, basename(moduleName)), platform);
    }
    if (
      moduleName.startsWith('@expo/vector-icons') &&
      !isFromIconPackage &&
      !SOURCE_FOLDERS.some((folder) => origin.startsWith(folder + sep))
    ) {
      throw new Error(
        `${origin} also uses icons. Add its folder to SOURCE_FOLDERS in ${__filename}.`,
      );
    }
    return resolveRequest(context, moduleName, platform);
  };
}

module.exports = { createIconResolver };
