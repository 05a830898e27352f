import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** A feature imports only from the rows above its own. */
const ROWS = [
  ['creation-kit', 'media', 'model-config', 'phone-navigator', 'works'],
  ['creation-image', 'voice'],
  ['sessions'],
  ['conversation'],
  ['creation', 'posts'],
];
/** All other features are pages. These are the only imports allowed between pages. */
const BETWEEN_PAGES: Record<string, string[]> = {
  auth: ['dev-tools', 'updates'],
  'dev-tools': ['updates'],
  divination: ['auth'],
  'mini-phone': ['divination'],
};

const FEATURES = 'src/features';
const IMPORT = /(?:\bfrom|\bimport|\b(?:import|mock|require|requireActual)\()\s*'([^']+)'/g;

function mayImport(feature: string, other: string): boolean {
  const rowOf = (name: string) => ROWS.findIndex((row) => row.includes(name));
  if (other === feature || BETWEEN_PAGES[feature]?.includes(other)) return true;
  const [row, otherRow] = [rowOf(feature), rowOf(other)];
  return otherRow >= 0 && (row < 0 || otherRow < row);
}

const files = readdirSync(FEATURES, { recursive: true, encoding: 'utf8' })
  .filter((name) => /\.tsx?$/.test(name))
  .map((name) => join(FEATURES, name));

const faults = files.flatMap((file) =>
  [...readFileSync(file, 'utf8').matchAll(IMPORT)].flatMap(([, path = '']) => {
    const target = path.startsWith('.') ? join(dirname(file), path) : path.replace('@/', 'src/');
    const [, , feature = ''] = file.split('/');
    const [, folder, other = ''] = target.split('/');
    return folder !== 'features' || mayImport(feature, other) ? [] : `${file}: ${path}`;
  }),
);

if (faults.length > 0) {
  console.error(
    `${faults.join('\n')}\n\nThese imports break the order of the features in scripts/check-feature-order.ts. Move code that several features need to a lower one.`,
  );
  process.exit(1);
}
