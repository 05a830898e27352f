import { mkdir, writeFile } from 'node:fs/promises';
import { Studio, type View } from './studio';

const FOLDER = 'local-server/pictures/stickers';
const SIZE = 240;

const INK = '#5a3346';

const line = (path: string, { color = INK, width = 5.5 } = {}) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

type Colors = [light: string, dark: string];
const PINK: Colors = ['#ffc4d8', '#ff7fab'];
const LEMON: Colors = ['#fff0a8', '#ffc44d'];
const SKY: Colors = ['#cfeaff', '#7fb8f5'];
const LILAC: Colors = ['#e6d9ff', '#a88cf0'];
const MINT: Colors = ['#cff7e2', '#6fd3a6'];
const PEACH: Colors = ['#ffe0c2', '#ff9f6b'];

type Sticker = {
  colors: Colors;
  caption: string;
  face: string;
  /** Hands behind the body. */
  behind?: string;
  things?: string;
  /** Hands in front of the body. */
  inFront?: string;
  tilt?: number;
};

const HEART = 'M0 9C-15-1-13-15-5.5-15-2-15 0-12 0-10 0-12 2-15 5.5-15 13-15 15-1 0 9Z';
const heart = (x: number, y: number, scale: number, turn = 0) =>
  `<path d="${HEART}" fill="#ff4f7b" transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})"/>`;

const eyes = (left: string, right = left) =>
  `<g transform="translate(92 96)">${left}</g><g transform="translate(148 96)">${right}</g>`;
const OPEN_EYE = `<ellipse rx="8" ry="10.5" fill="${INK}"/><circle cx="2.5" cy="-4" r="3.4" fill="#fff"/><circle cx="-3" cy="4.5" r="1.8" fill="#fff"/>`;
const SMILING_EYE = line('M-10 4C-6-8 6-8 10 4');
const SLEEPING_EYE = line('M-10-2C-6 8 6 8 10-2');

const cheeks = (strength = 0.55) =>
  `<g fill="#ff6f91" opacity="${strength}"><ellipse cx="72" cy="118" rx="11" ry="7"/><ellipse cx="168" cy="118" rx="11" ry="7"/></g>`;
const SMILE = line('M108 114C112 123 128 123 132 114');
const LAUGH = `<path d="M98 110H142C142 134 131 144 120 144S98 134 98 110Z" fill="${INK}"/><path d="M107 136C112 128 128 128 133 136 129 142 125 144 120 144S111 142 107 136Z" fill="#ff7f96"/>`;

const hand = (x: number, y: number, turn: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="12" ry="19" transform="rotate(${turn} ${x} ${y})" fill="url(#body)"/>`;

const STICKERS: Record<string, Sticker> = {
  hello: {
    colors: PINK,
    caption: '嗨～',
    tilt: -5,
    face: eyes(OPEN_EYE) + cheeks() + SMILE,
    behind: hand(46, 138, 40),
    inFront: hand(200, 66, 28),
    things: line('M222 52C226 58 228 65 227 73M208 34C213 36 217 39 220 43'),
  },
  laugh: {
    colors: LEMON,
    caption: '哈哈哈',
    tilt: 6,
    face: eyes(line('M-9-8 7 0-9 8'), line('M9-8-7 0 9 8')) + cheeks() + LAUGH,
    behind: hand(46, 140, 40) + hand(194, 140, -40),
    things:
      '<path d="M58 92C48 100 46 108 52 112 59 114 62 104 58 92ZM182 92C192 100 194 108 188 112 181 114 178 104 182 92Z" fill="#6cc3ff"/>',
  },
  hug: {
    colors: PEACH,
    caption: '抱抱',
    face: eyes(SMILING_EYE) + cheeks() + SMILE,
    inFront: hand(36, 104, 66) + hand(204, 104, -66),
    things: heart(46, 48, 1.1, -14) + heart(196, 42, 0.8, 16),
  },
  sleep: {
    colors: SKY,
    caption: '晚安',
    tilt: -4,
    face: `${eyes(SLEEPING_EYE)}${cheeks(0.4)}<ellipse cx="120" cy="120" rx="6" ry="5" fill="${INK}"/>`,
    things: `
      <path d="M62 62C76 24 124 12 160 30 186 42 206 62 212 84 194 78 184 72 172 66 134 50 94 50 62 62Z" fill="#7d6fe0"/>
      <path d="M60 66C92 48 140 48 176 68" fill="none" stroke="#fff" stroke-width="13" stroke-linecap="round"/>
      <circle cx="212" cy="90" r="11" fill="#fff6d6"/>
      <path d="M112 28 116 36 125 37 118 43 120 52 112 47 104 52 106 43 99 37 108 36Z" fill="#ffe27a"/>
      ${line('M22 44H38L22 62H38', { color: '#7d6fe0' })}${line('M12 18H23L12 30H23', { color: '#7d6fe0', width: 4.5 })}`,
  },
  shy: {
    colors: PINK,
    caption: '哎呀',
    tilt: 5,
    face:
      eyes(line('M-9 0H9')) +
      cheeks(0.9) +
      line('M110 118C113 113 117 113 120 118 123 123 127 123 130 118'),
    inFront: hand(66, 136, 24) + hand(174, 136, -24),
    things: line('M66 106 62 114M76 106 72 114M168 106 164 114M178 106 174 114', {
      color: '#e8446f',
      width: 3.4,
    }),
  },
  love: {
    colors: LILAC,
    caption: '比心',
    tilt: -3,
    face: eyes(heart(0, 3, 0.95)) + cheeks() + SMILE,
    inFront: hand(80, 156, 62) + hand(160, 156, -62),
    things: heart(120, 162, 1.5) + heart(38, 50, 0.8, -18) + heart(204, 44, 1.05, 18),
  },
  startled: {
    colors: MINT,
    caption: '谁拍我',
    face:
      eyes(
        `<circle r="14" fill="#fff" stroke="${INK}" stroke-width="4.5"/><circle r="4.5" fill="${INK}"/>`,
      ) +
      cheeks(0.35) +
      `<ellipse cx="120" cy="128" rx="7" ry="9" fill="${INK}"/>`,
    behind: hand(42, 84, -36) + hand(198, 84, 36),
    things: line('M120 4V18M80 10 87 23M160 10 153 23', { color: '#ff8f5a' }),
  },
  yummy: {
    colors: LEMON,
    caption: '开饭',
    face:
      eyes(OPEN_EYE) +
      cheeks() +
      SMILE +
      '<path d="M119 120C119 134 134 134 132 117Z" fill="#ff7f96"/>',
    things: `
      <path d="M100 138C92 130 108 124 100 116M140 138C132 130 148 124 140 116" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".9"/>
      <path d="M78 148C84 136 102 134 110 142 116 134 132 134 138 142 148 136 160 138 164 148Z" fill="#fffaf0" stroke="#e9d3b0" stroke-width="2.5"/>
      <path d="M70 148H170C168 172 150 184 120 184S72 172 70 148Z" fill="#ff6f61"/><path d="M76 160H164" stroke="#fff" stroke-width="4" opacity=".75"/>`,
    inFront: hand(68, 160, 20) + hand(172, 160, -20),
  },
};

/** Draws a speech bubble with a face and a caption, cut out with the white border of a sticker. */
function drawSticker({
  colors,
  caption,
  face,
  behind = '',
  things = '',
  inFront = '',
  tilt = 0,
}: Sticker): string {
  const [light, dark] = colors;
  return `
    <defs>
      <radialGradient id="body" cx=".36" cy=".26" r=".85" gradientUnits="objectBoundingBox">
        <stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/>
      </radialGradient>
      <filter id="cut" x="-10%" y="-10%" width="120%" height="120%">
        <feGaussianBlur in="SourceAlpha" stdDeviation="3.4"/>
        <feComponentTransfer result="edge"><feFuncA type="linear" slope="16" intercept="-.9"/></feComponentTransfer>
        <feFlood flood-color="#fff"/><feComposite in2="edge" operator="in" result="paper"/>
        <feDropShadow in="paper" dx="0" dy="1.5" stdDeviation="1.6" flood-color="${INK}" flood-opacity=".3" result="shadow"/>
        <feMerge><feMergeNode in="shadow"/><feMergeNode in="SourceGraphic"/></feMerge>
      </filter>
    </defs>
    <g filter="url(#cut)">
      <g transform="translate(15 10) scale(.875) rotate(${tilt} 120 110)">
        ${behind}
        <path fill="url(#body)" d="M120 30C172 30 200 62 200 106S170 182 120 182C108 182 98 180 88 177 80 184 68 188 56 187 64 180 67 174 67 166 49 152 40 130 40 106 40 62 68 30 120 30Z"/>
        <path d="M66 78C72 58 88 46 106 43" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round" opacity=".6"/>
        ${face}${things}${inFront}
      </g>
      <text x="120" y="222" text-anchor="middle" font-family="Noto Sans CJK SC" font-weight="700" font-size="42" letter-spacing="2" fill="${INK}">${caption}</text>
    </g>`;
}

/** Returns the smallest square that contains the drawing, with the drawing in its centre. */
async function frame(studio: Studio, drawing: string): Promise<View> {
  const { size, data } = await studio.pixels(drawing);
  const columns: number[] = [];
  const rows: number[] = [];
  for (let pixel = 0; pixel < size * size; pixel++) {
    if ((data[pixel * 4 + 3] ?? 0) < 8) continue;
    columns.push(pixel % size);
    rows.push(Math.floor(pixel / size));
  }
  const range = (places: number[]) => {
    const sorted = places.toSorted((a, b) => a - b);
    return { first: sorted[0] ?? 0, last: sorted.at(-1) ?? size };
  };
  const [x, y] = [range(columns), range(rows)];
  const width = x.last - x.first + 1;
  const height = y.last - y.first + 1;
  const side = Math.max(width, height);
  return [x.first - (side - width) / 2, y.first - (side - height) / 2, side, side];
}

/** Draws the official stickers of the local server. */
async function drawStickers(): Promise<void> {
  const studio = await Studio.open();
  await mkdir(FOLDER, { recursive: true });
  for (const [name, sticker] of Object.entries(STICKERS)) {
    const drawing = drawSticker(sticker);
    const view = await frame(studio, drawing);
    const picture = await studio.picture(drawing, { view, width: SIZE });
    await writeFile(`${FOLDER}/${name}.webp`, picture);
  }
  await studio.close();
}

void drawStickers();
