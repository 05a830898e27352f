import { mkdir, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { DEFAULT_MOMENTS_COVER_OSS_PATH } from '@/shared/social/post';
import { Studio, type View } from './studio';
import { BADGES, MOMENTS_COVER, VIEWS } from './works/badges';
import { COVERS } from './works/covers';
import { PEOPLE } from './works/people';
import { person } from './works/person';
import { PORTRAITS } from './works/portraits';
import { backdrop, HEIGHT, WIDTH } from './works/scenery';

const FOLDER = 'local-server/pictures';

type Picture = {
  path: string;
  content: string;
  view?: View;
  width: number;
};

const WHOLE: View = [0, 0, WIDTH, HEIGHT];
const COVER_WIDTH = 600;
const AVATAR_WIDTH = 200;
const EXAMPLE_FOLDER = 'env-production/TEST_EXAMPLE';

function placePerson(name: string): string {
  const look = PEOPLE[name];
  if (!look) throw new Error(`There is no person called ${name}`);
  return `<g transform="translate(-24,-2) scale(1.65)">${person(name, look)}</g>`;
}

const placeCreature = (creature: string) =>
  `<g transform="translate(-14,-38) scale(1.06)">${creature}</g>`;

/** Draws each character in its surroundings, and the surroundings without the character. */
function drawCharacters(): Picture[] {
  return Object.entries(PORTRAITS).flatMap(([name, { scene, foreground = '', creature }]) => {
    const figure = creature ? placeCreature(creature) : placePerson(name);
    const content = `${scene}${figure}${foreground}`;
    return [
      { path: `works/${name}.webp`, content, width: COVER_WIDTH },
      {
        path: `scenes/${name}.webp`,
        content: scene + foreground,
        view: [0, 0, WIDTH, WIDTH],
        width: 540,
      },
      {
        path: `avatars/${name}.webp`,
        content,
        view: creature ? [50, 70, 380, 380] : [96, 66, 288, 288],
        width: AVATAR_WIDTH,
      },
    ];
  });
}

/**
 * Draws the characters that appear only in stories, on a background in the colour of their clothes.
 */
function drawCast(): Picture[] {
  const names = Object.keys(PEOPLE).filter((name) => !PORTRAITS[name]);
  return names.flatMap((name) => {
    const [plain = '#888', shade = '#666'] = PEOPLE[name]?.cloth.main ?? [];
    const content = `${backdrop('#f6efe2', plain)}<rect width="480" height="640" fill="${shade}" opacity=".25"/><circle cx="240" cy="250" r="190" fill="#fff" opacity=".3"/>${placePerson(name)}`;
    return [
      { path: `cast/${name}.webp`, content, view: [60, 0, 360, HEIGHT], width: 300 },
      { path: `avatars/${name}.webp`, content, view: [96, 66, 288, 288], width: AVATAR_WIDTH },
    ];
  });
}

/** Draws the images that the local server returns as AI-generated: characters and backgrounds. */
function drawImagined(): Picture[] {
  const tall: View = [60, 0, 360, HEIGHT];
  const portraits = Object.entries(PORTRAITS);
  const castNames = Object.keys(PEOPLE).filter((name) => !PORTRAITS[name]);
  return [
    ...portraits.flatMap(([name, { scene, foreground = '', creature }]) => [
      {
        path: `imagined/standing/${name}.webp`,
        content: `${scene}${creature ? placeCreature(creature) : placePerson(name)}${foreground}`,
      },
      { path: `imagined/background/${name}.webp`, content: scene + foreground },
    ]),
    ...castNames.map((name, index) => {
      const [, { scene = '', foreground = '' } = {}] =
        portraits[(index * 7) % portraits.length] ?? [];
      return {
        path: `imagined/standing/${name}.webp`,
        content: `${scene}${placePerson(name)}${foreground}`,
      };
    }),
    ...Object.entries({ ...COVERS, ...VIEWS }).map(([name, content]) => ({
      path: `imagined/background/${name}.webp`,
      content,
    })),
  ].map((picture) => ({ ...picture, view: tall, width: 432 }));
}

function listPictures(): Picture[] {
  const { scene = '' } = PORTRAITS['shen-yan'] ?? {};
  const example = scene + placePerson('shen-yan');
  return [
    ...drawCharacters(),
    ...drawCast(),
    ...drawImagined(),
    ...Object.entries(COVERS).map(
      ([name, content]): Picture => ({ path: `works/${name}.webp`, content, width: COVER_WIDTH }),
    ),
    ...Object.entries(VIEWS).map(
      ([name, content]): Picture => ({
        path: `scenes/${name}.webp`,
        content,
        view: [0, 0, WIDTH, WIDTH],
        width: 540,
      }),
    ),
    ...Object.entries(BADGES).map(
      ([name, content]): Picture => ({
        path: `avatars/${name}.webp`,
        content,
        view: [30, 100, 420, 420],
        width: AVATAR_WIDTH,
      }),
    ),
    {
      path: DEFAULT_MOMENTS_COVER_OSS_PATH,
      content: MOMENTS_COVER,
      view: [0, 90, WIDTH, 400],
      width: 900,
    },
    {
      path: `${EXAMPLE_FOLDER}/avatar.webp`,
      content: example,
      view: [96, 66, 288, 288],
      width: AVATAR_WIDTH,
    },
    {
      path: `${EXAMPLE_FOLDER}/portrait.jpg`,
      content: example,
      view: [60, 0, 360, HEIGHT],
      width: 360,
    },
    { path: `${EXAMPLE_FOLDER}/photo-1.jpg`, content: example, width: WIDTH },
  ];
}

/** Draws all pictures, or only those whose path contains one of the `words`. */
async function drawWorks(words: string[]): Promise<void> {
  const studio = await Studio.open();
  let bytes = 0;
  try {
    for (const { path, content, view = WHOLE, width } of listPictures()) {
      if (words.length > 0 && !words.some((word) => path.includes(word))) continue;
      const type = path.endsWith('.jpg') ? 'jpeg' : 'webp';
      const picture = await studio.picture(content, { view, width, type, quality: 0.84 });
      await mkdir(dirname(`${FOLDER}/${path}`), { recursive: true });
      await writeFile(`${FOLDER}/${path}`, picture);
      bytes += picture.length;
    }
  } finally {
    await studio.close();
  }
  console.log(`${Math.round(bytes / 1024)} KB`);
}

drawWorks(process.argv.slice(2)).catch((error) => {
  console.error(error);
  process.exitCode = 1;
});
