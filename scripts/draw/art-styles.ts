import { mkdir, writeFile } from 'node:fs/promises';
import { ART_STYLE_ALL, isEmptyArtStyle } from '@/shared/generation/art-styles';
import { ILLUSTRATED } from './art-styles/illustrated';
import { PAINTED } from './art-styles/painted';
import { PHOTOGRAPHIC } from './art-styles/photographic';
import { RENDERED } from './art-styles/rendered';
import { Studio } from './studio';

const FOLDER = 'assets/ai-generate/image-styles';

const DESIGNS: Record<string, (studio: Studio) => string | Promise<string>> = {
  ...ILLUSTRATED,
  ...PAINTED,
  ...PHOTOGRAPHIC,
  ...RENDERED,
};

/** Draws the thumbnails of the given art styles, or of all if none are given. */
async function drawArtStyles(wanted: string[]): Promise<void> {
  await mkdir(FOLDER, { recursive: true });
  const studio = await Studio.open();
  try {
    for (const { id, thumb_url } of ART_STYLE_ALL) {
      if (isEmptyArtStyle(id) || (wanted.length > 0 && !wanted.includes(id))) continue;
      const draw = DESIGNS[id];
      if (!draw) throw new Error(`There is no design for the art style ${id}`);
      const picture = await studio.thumbnail(await draw(studio));
      await writeFile(`${FOLDER}/${thumb_url}`, picture);
      console.log(`${thumb_url} ${picture.length} bytes`);
    }
  } finally {
    await studio.close();
  }
}

drawArtStyles(process.argv.slice(2)).catch((error) => {
  console.error(error);
  process.exitCode = 1;
});
