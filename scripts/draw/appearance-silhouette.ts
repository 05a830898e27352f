import { savePictures } from './studio';

const HAIR =
  'M90.5 14c24 0 38.500 16 38.500 40 0 15 1.500 24 4.500 34 1.500 6-1 9.500-6 10.500-9 1.800-17-1-22-4.500H75.500c-5 3.500-13 6.300-22 4.500-5-1-7.500-4.500-6-10.500 3-10 4.500-19 4.500-34 0-24 14.500-40 38.500-40Z';
const FACE =
  'M66 60c10-2 21-7.500 27-15 5 7.500 12.500 13 22 15.500 0 21-10.500 38-24.500 38S66 81 66 60Z';
const BODY =
  'M77 84h27v20c0 8.500 7.500 13 17.500 16.500 17 6 28.500 10.500 34 27 6.500 19 12.500 56 14.500 84 1 16 1 32 1 47.500H10c0-15.500 0-31.500 1-47.500 2-28 8-65 14.500-84 5.500-16.500 17-21 34-27C69.500 117 77 112.500 77 104Z';
/** The lines of the arms, the collar and the front of the coat. */
const FOLDS =
  'M42 279c.5-36-.5-62-5-88M139 279c-.5-36 .5-62 5-88M72.500 114c4 12 10 21 18 29 8-8 14-17 18-29M90.500 143V279';

const sparkle = (x: number, y: number, scale: number, opacity: number) =>
  `<path transform="translate(${x} ${y}) scale(${scale})" opacity="${opacity}" fill="#ff9dbf" d="M0-9C1-2.500 2.500-1 9 0 2.500 1 1 2.500 0 9-1 2.500-2.500 1-9 0-2.500-1-1-2.500 0-9Z"/>`;

/** The placeholder for a portrait. It fades out at the bottom, where the card shows its text. */
const SILHOUETTE = `
  <defs>
    <linearGradient id="light" gradientUnits="userSpaceOnUse" x1="0" y1="14" x2="0" y2="279">
      <stop offset="0" stop-color="#fff" stop-opacity=".34"/><stop offset=".45" stop-color="#fff" stop-opacity=".2"/><stop offset="1" stop-color="#fff" stop-opacity="0"/>
    </linearGradient>
    <mask id="figure" maskUnits="userSpaceOnUse" x="0" y="0" width="181" height="279">
      <path d="${BODY}" fill="#aaa"/><path d="${HAIR}" fill="#fff"/><path d="M77 92h27v12c-8 7-19 7-27 0Z" fill="#777"/><path d="${FACE}" fill="#999"/>
      <path d="${FOLDS}" fill="none" stroke="#555" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"/>
    </mask>
  </defs>
  <rect width="181" height="279" fill="url(#light)" mask="url(#figure)"/>
  ${sparkle(156, 42, 1, 0.9)}${sparkle(24, 76, 0.7, 0.6)}${sparkle(141, 18, 0.5, 0.5)}`;

const PATH = 'assets/images/appearance-silhouette';

void savePictures(
  [1, 2, 3].map((density) => ({
    path: density === 1 ? `${PATH}.png` : `${PATH}@${density}x.png`,
    width: 181,
    height: 279,
    density,
    content: SILHOUETTE,
  })),
);
