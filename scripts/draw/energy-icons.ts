import { savePictures } from './studio';

const BOLT =
  'M73 14 Q78 7 82 10 Q84 12 83 16 L75 48 L95 48 Q102 49 98 56 L54 114 Q49 120 45 117 Q43 115 44 111 L53 78 L33 78 Q25 77 29 70 Z';
const SPARKLE = 'M0-10Q1.8-1.8 10 0Q1.8 1.8 0 10Q-1.8 1.8-10 0Q-1.8-1.8 0-10Z';

const DEFS = `
  <linearGradient id="gold" x1=".35" y1="0" x2=".6" y2="1">
    <stop offset="0" stop-color="#ffe66b"/><stop offset=".45" stop-color="#ffcc1c"/><stop offset="1" stop-color="#ff9f1a"/>
  </linearGradient>
  <linearGradient id="ember" x1=".35" y1="0" x2=".6" y2="1">
    <stop offset="0" stop-color="#ffb84d"/><stop offset="1" stop-color="#ff6a3d"/>
  </linearGradient>
  <clipPath id="inside"><path d="${BOLT}"/></clipPath>`;

function sparkle(x: number, y: number, scale: number): string {
  return `<path d="${SPARKLE}" transform="translate(${x} ${y}) scale(${scale})" fill="#ffc21c"/>`;
}

/** The dark border keeps the gold visible on white. */
const GOLDEN_BOLT = `
  <g stroke-linejoin="round">
    <path d="${BOLT}" fill="#f08a00" stroke="#f08a00" stroke-width="11"/>
    <path d="${BOLT}" fill="url(#gold)" stroke="url(#gold)" stroke-width="4"/>
    <path clip-path="url(#inside)" d="M84 6L24 78H38L84 22Z" fill="#fff" opacity=".6"/>
  </g>`;

const PICTURES = {
  'energy-bolt-128x128': GOLDEN_BOLT,
  'energy-boost-128x128': `
    <g transform="translate(33 12) scale(.82)" stroke-linejoin="round">
      <path d="${BOLT}" fill="url(#ember)" stroke="url(#ember)" stroke-width="11"/>
    </g>
    <g transform="translate(-12 4) scale(.98)">${GOLDEN_BOLT}</g>
    ${sparkle(22, 28, 1.5)}${sparkle(108, 106, 1.2)}`,
};

void savePictures(
  [1, 2, 3].flatMap((density) =>
    Object.entries(PICTURES).map(([name, content]) => ({
      path: `assets/images/${name}${density === 1 ? '' : `@${density}x`}.png`,
      width: 128,
      density,
      content: `<defs>${DEFS}</defs>${content}`,
    })),
  ),
);
