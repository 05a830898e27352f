import { cloud, glow, grain, ridge, scatter, sky, times, vignette } from '../scenery';
import type { Studio } from '../studio';
import { type FigurePalette, figure, profile, robe, scarf } from './figure';
import { hatch, impasto, paint, pixelArt } from './media';

/** Distorts all edges, as if an unsteady hand had drawn them. */
function wobble(content: string, scale: number, frequency = 0.03, seed = 2): string {
  const id = `wobble${seed}`;
  return `<filter id="${id}" x="-5%" y="-5%" width="110%" height="110%"><feTurbulence type="fractalNoise" baseFrequency="${frequency}" numOctaves="3" seed="${seed}"/><feDisplacementMap in="SourceGraphic" scale="${scale}" xChannelSelector="R" yChannelSelector="G"/></filter><g filter="url(#${id})">${content}</g>`;
}

/** Removes specks of colour, as in wax crayon or flaking paint. */
function worn(content: string, frequency: number, alphaOffset: number, seed = 3): string {
  const id = `worn${seed}`;
  return `<filter id="${id}" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency="${frequency}" numOctaves="3" seed="${seed}"/><feColorMatrix values="0 0 0 0 0  0 0 0 0 0  0 0 0 0 0  9 0 0 0 ${alphaOffset}"/><feComposite in="SourceGraphic" operator="in"/></filter><g filter="url(#${id})">${content}</g>`;
}

/** Darkens the edges of each shape and lets its colour run, as in a watercolour. */
function wash(content: string): string {
  return `<filter id="wash" x="0" y="0" width="100%" height="100%" color-interpolation-filters="sRGB">
    <feTurbulence type="fractalNoise" baseFrequency=".025" numOctaves="4" seed="8" result="run"/>
    <feDisplacementMap in="SourceGraphic" in2="run" scale="13" xChannelSelector="R" yChannelSelector="G" result="wet"/>
    <feGaussianBlur in="wet" stdDeviation="7" result="soft"/>
    <feComposite in="wet" in2="soft" operator="arithmetic" k2="1.55" k3="-.55" result="edged"/>
    <feTurbulence type="fractalNoise" baseFrequency=".012" numOctaves="5" seed="21"/>
    <feColorMatrix values="0 0 0 0 1  0 0 0 0 1  0 0 0 0 1  1.9 0 0 0 -.62" result="pale"/>
    <feMerge><feMergeNode in="edged"/><feMergeNode in="pale"/></feMerge>
  </filter><g filter="url(#wash)">${content}</g>`;
}

/**
 * The left half of a pixel-art heroine. The letters are keys of `SPRITE_COLORS`, and `sprite`
 * mirrors the rows.
 */
const HEROINE = `
........ooooo
......oohhhhh
....oohhhhlll
...ohhhhllhhh
..ohhhhllhhhh
..ohhhhhhhhhh
.ohhhhhhhhhhh
.ohhhhhhhhhhh
.ohhhhHhhhhHh
.ohhhHsHhhHsH
.ohhhHssHHsss
.ohhHssssssss
.ohhHsooossss
.ohhHsowbosss
.ohhHsobbosss
.ohhHsobbosss
.ohhHpppsssss
.ohhHHssssssm
.ohhhHSssssss
.ohhhhoSSssss
ohhhhhoooSSSS
ohhhhHorrrrrr
ohhHHorrrrrrr
.ooo.orrRRRRR
....oocRRRRRR
...occcccRRRR
..occcccccccc
..oCccccccccc
.oCCccccccccc
.oCCccccccccc
.oCCccccccccc`;

const SPRITE_COLORS: Record<string, string> = {
  o: '#1b1436',
  h: '#2f8fe0',
  H: '#1d5aa8',
  l: '#9fe0ff',
  s: '#ffdcbc',
  S: '#e89a80',
  w: '#fff',
  b: '#3a5fd0',
  p: '#ff9a8a',
  m: '#c8403f',
  r: '#f0484d',
  R: '#b02a44',
  c: '#fff4e0',
  C: '#d9b8a8',
};

function sprite(half: string, left: number, top: number): string {
  const rows = half.trim().split('\n');
  return `<g shape-rendering="crispEdges">${rows
    .map((row, y) =>
      [...row, ...[...row].reverse()]
        .map((key, x) =>
          key === '.'
            ? ''
            : `<rect x="${(left + x) * 8}" y="${(top + y) * 8}" width="8" height="8" fill="${SPRITE_COLORS[key]}"/>`,
        )
        .join(''),
    )
    .join('')}</g>`;
}

export const PAINTED: Record<string, (studio: Studio) => string | Promise<string>> = {
  oil: async (studio) =>
    impasto(
      await paint(
        studio,
        `${sky('#3a2c1a', '#7a5a2e', '#2a1c12')}${glow(70, 130, 170, '#e9c98a', 0.75)}
        ${profile(
          {
            skin: ['#f3cfa6', '#b06a40'],
            hair: ['#6b3d1e', '#35200f', '#d09048'],
            iris: ['#2f2415', '#7a6238'],
            cloth: ['#e9dcc0', '#a08a62'],
            trim: '#a8342a',
            line: '#3a2213',
          },
          {
            lineWidth: 1.2,
            blush: 'none',
            front: '<circle cx="186" cy="176" r="7" fill="#fff6e0"/>',
          },
        )}${glow(60, 90, 170, '#ffe3a8', 0.3)}${vignette('#1a0f06', 0.75)}`,
        [
          { width: 16, length: 50, tolerance: 0, jitter: 26 },
          { width: 7, length: 30, tolerance: 36, jitter: 22 },
          { width: 3, length: 16, tolerance: 40, jitter: 12 },
        ],
      ),
      4,
    ),

  handpaint: async (studio) =>
    impasto(
      await paint(
        studio,
        `${sky('#0f7f8c', '#18a8a0', '#f6b23c')}<circle cx="232" cy="92" r="60" fill="#ff5a36"/>
        ${ridge(7, 250, 80, '#7a2a7a', 0.5)}${ridge(3, 300, 60, '#d8325a', 0.5)}
        ${figure(
          {
            skin: ['#ffcf9a', '#e8663a'],
            hair: ['#f0483a', '#a01f4a', '#ffc23c'],
            iris: ['#123a6a', '#28c0c0'],
            cloth: ['#ffd84a', '#f08a2a'],
            trim: '#1a6fb0',
            line: '#4a1238',
          },
          { lineWidth: 3, outfit: scarf, blush: '#ff2f4a' },
        )}`,
        [
          { width: 18, length: 36, tolerance: 0, jitter: 60 },
          { width: 9, length: 26, tolerance: 44, jitter: 50 },
          { width: 4, length: 14, tolerance: 70, jitter: 20 },
        ],
      ),
      3,
    ),

  impression: async (studio) =>
    impasto(
      await paint(
        studio,
        `${sky('#7fb4e6', '#f6d6c0', '#ffe6a8')}<circle cx="60" cy="70" r="30" fill="#ff9a4a"/>
        ${ridge(8, 220, 50, '#7a8fd0', 0.5)}<rect y="206" width="320" height="114" fill="#6fa8c8"/>
        <g fill="#f7a8c0">${scatter(4, 50, '<circle r="9"/>', { from: 220 })}</g><g fill="#4f9a6a">${scatter(6, 60, '<circle r="9"/>', { from: 214 })}</g>
        ${figure(
          {
            skin: ['#ffe0c4', '#e8a08c'],
            hair: ['#b06a3c', '#7a4a5a', '#ffd08a'],
            iris: ['#37507a', '#7fb0d0'],
            cloth: ['#ffffff', '#a8b8e8'],
            trim: '#e87a9a',
            line: '#5a4a78',
          },
          { lineWidth: 1.4, transform: 'translate(4,16) scale(.95)' },
        )}`,
        [
          { width: 13, length: 18, tolerance: 0, jitter: 90 },
          { width: 7, length: 12, tolerance: 30, jitter: 80 },
          { width: 3.6, length: 7, tolerance: 70, jitter: 40 },
        ],
      ),
      2,
    ),

  fantasy: async (studio) =>
    paint(
      studio,
      `${sky('#16324a', '#4f7f8c', '#f2c27a')}${glow(190, 120, 190, '#ffe9b0', 0.95)}
      <g fill="#fff2c8" opacity=".28"><path d="M190,110 L20,330 H70 Z M190,110 L120,330 H160 Z M190,110 L250,330 H300 Z"/></g>
      ${ridge(31, 210, 110, '#6f9098', 0.6)}
      <path d="M196,214 V150 L204,134 L212,150 V120 L222,92 L232,120 V104 L244,66 L256,104 V136 L264,118 L272,136 V222 Z" fill="#3f5c66"/>
      <g fill="#ffdf90"><rect x="241" y="116" width="6" height="10"/><rect x="220" y="134" width="5" height="8"/><rect x="262" y="150" width="5" height="8"/></g>
      <path d="M166,58 L154,52 L148,44 L146,52 C136,54 130,62 120,66 C118,48 104,28 78,14 C84,26 84,34 80,42 C74,40 66,40 56,44 C68,50 74,56 76,64 C70,66 64,70 58,78 C72,74 84,76 94,82 C76,94 56,100 34,92 L24,98 L34,102 C62,112 92,106 112,92 C126,94 140,84 146,68 L154,66 Z" fill="#1d2f3a"/>
      ${ridge(12, 270, 70, '#2c4650', 0.6)}
      <path d="M0,320 V286 C50,262 90,270 120,262 C150,256 170,268 200,282 C240,296 290,290 320,300 V320 Z" fill="#101c22"/>
      <path d="M108,270 C104,226 112,190 130,178 C148,190 160,226 172,276 C150,268 128,266 108,270 Z" fill="#8f2a26"/><path d="M130,178 C140,196 150,230 172,276 L158,272 Z" fill="#d8603a"/>
      <circle cx="130" cy="168" r="13" fill="#2a1a16"/><path d="M94,280 L100,150" stroke="#1d1410" stroke-width="4"/>${glow(100, 142, 30, '#8ff4ff', 1)}<circle cx="100" cy="144" r="6" fill="#e8ffff"/>`,
      [
        { width: 14, length: 44, tolerance: 0, jitter: 26 },
        { width: 6, length: 26, tolerance: 30, jitter: 20 },
        { width: 2.6, length: 12, tolerance: 34, jitter: 10 },
      ],
    ),

  colored_pencil: async (studio) => {
    const picture = `${sky('#a8c8ff', '#ffd9ec', '#fff4d0')}<circle cx="238" cy="80" r="44" fill="#ffe27a"/>${ridge(5, 276, 60, '#9ad0b8', 0.4)}
      ${figure(
        {
          skin: ['#ffe8d8', '#ffb8a0'],
          hair: ['#b890e0', '#8060c0', '#f0d8ff'],
          iris: ['#4048a0', '#80c8f0'],
          cloth: ['#fff8f0', '#d0d8f8'],
          trim: '#60b0d8',
          line: '#604880',
        },
        { lineWidth: 2.4 },
      )}`;
    return `<rect width="320" height="320" fill="#fffdf8"/>
      ${await hatch(studio, picture, { gap: 3.2, width: 2.1, slant: -0.9 })}
      <g opacity=".5">${wobble(
        figure(
          {
            skin: ['none', 'none'],
            hair: ['none', 'none', 'none'],
            iris: ['#4048a0', '#80c8f0'],
            cloth: ['none', 'none'],
            trim: 'none',
            line: '#5a3f86',
          },
          { lineWidth: 2, blush: '#ff90a0' },
        ),
        3,
      )}</g>${grain(0.35, 0.6, 'soft-light')}`;
  },

  watercolor: () => `
    <rect width="320" height="320" fill="#fffefa"/>
    ${wash(`<path d="M20,30 C80,6 240,10 300,34 C316,110 312,220 296,296 C220,316 90,312 24,292 C6,200 8,100 20,30 Z" fill="#a9d9e8"/>
      <circle cx="236" cy="92" r="40" fill="#ffd9a0"/><path d="M16,238 C70,196 110,220 160,204 C220,190 270,214 304,226 C304,260 300,280 296,296 C220,316 90,312 24,292 Z" fill="#86c2a4"/>
      ${figure(
        {
          skin: ['#ffeade', '#f7bba6'],
          hair: ['#5f86b8', '#3f5f98', '#b8d8f0'],
          iris: ['#2f4f80', '#80c8d8'],
          cloth: ['#fffdf6', '#d6e2f0'],
          trim: '#e8788a',
          line: '#4a5a88',
        },
        { lineWidth: 0.8, outfit: scarf },
      )}`)}
    <g fill="#e8788a" opacity=".5">${scatter(23, 14, '<circle r="4"/>', { small: 0.3, large: 1.3 })}</g>${grain(0.1, 0.35, 'multiply')}`,

  brush: async (studio) => {
    const palette: FigurePalette = {
      skin: ['#fbe3cf', '#e8a888'],
      hair: ['#3f4a5c', '#252c3a', '#93a4b8'],
      iris: ['#252c3a', '#93a4b8'],
      cloth: ['#f1ece0', '#cfc6b4'],
      trim: '#d8553f',
      line: '#252c3a',
    };
    const strokes = await paint(
      studio,
      `<rect width="320" height="320" fill="#f6f1e6"/><path d="M10,60 C90,20 230,10 312,70 V250 H8 Z" fill="#e9b44c"/>${figure(palette, { lineWidth: 1, outfit: scarf })}`,
      [
        { width: 24, length: 90, tolerance: 60, jitter: 46 },
        { width: 12, length: 60, tolerance: 66, jitter: 40 },
        { width: 5, length: 26, tolerance: 110, jitter: 16 },
      ],
    );
    const sketch = figure(
      {
        ...palette,
        skin: ['none', 'none'],
        hair: ['none', 'none', 'none'],
        cloth: ['none', 'none'],
        trim: 'none',
      },
      { lineWidth: 2, outfit: scarf, blush: 'none' },
    );
    return `<rect width="320" height="320" fill="#f6f1e6"/>
    <mask id="dry">${wobble('<path d="M26,30 L290,18 L306,120 L284,180 L310,300 L40,308 L14,200 L34,120 Z" fill="#fff"/>', 50, 0.045, 11)}</mask>
    <g mask="url(#dry)">${strokes}</g>${wobble(sketch, 8, 0.02, 2)}`;
  },

  scroll: () => `
    <rect width="320" height="320" fill="#d9b878"/>${glow(220, 80, 200, '#efd9a4', 0.9)}
    <circle cx="70" cy="64" r="28" fill="#c8452c"/>
    <linearGradient id="azurite" x2="0" y2="1"><stop stop-color="#1d5f8f"/><stop offset=".45" stop-color="#2f9a86"/><stop offset="1" stop-color="#d9b878"/></linearGradient>
    <g fill="url(#azurite)" stroke="#f3d68a" stroke-width="2.6" stroke-linejoin="round"><path d="M180,240 C190,170 206,110 226,60 C240,92 250,100 262,150 C276,120 286,112 296,96 C310,120 316,150 330,170 V250 Z"/><path d="M-10,250 C0,190 14,160 30,126 C46,150 52,170 64,186 C72,170 82,164 90,156 C106,180 116,210 130,250 Z"/></g>
    <g fill="none" stroke="#0f4a6a" stroke-width="1.8" opacity=".8"><path d="M226,76 C218,110 212,150 206,190 M232,92 C240,130 240,150 244,190 M294,110 C290,140 288,160 284,190 M30,140 C24,170 20,190 18,214 M38,152 C44,176 46,190 48,210"/></g>
    ${cloud(250, 232, 1.2, '#f3e2b8', '#e8cf98')}${cloud(40, 244, 1.1, '#f3e2b8', '#e8cf98')}
    ${grain(0.35, 0.25, 'multiply')}
    ${figure(
      {
        skin: ['#fff0da', '#eab58e'],
        hair: ['#1f1a1c', '#141012', '#5a4a4a'],
        iris: ['#241a18', '#7a5a40'],
        cloth: ['#c8452c', '#9a2f1f'],
        trim: '#2f8a80',
        line: '#3a1d12',
      },
      {
        lineWidth: 1.8,
        outfit: robe,
        blush: '#e0402f',
        transform: 'translate(10,14) scale(.94)',
        behind:
          '<path d="M160,64 C112,60 88,24 112,6 C136,-6 152,16 160,34 C168,16 184,-6 208,6 C232,24 208,60 160,64 Z" fill="#141012"/>',
        front: `${[
          [112, 72],
          [208, 72],
          [160, 54],
        ]
          .map(
            ([x, y]) =>
              `<g transform="translate(${x},${y})">${times(5, (index) => `<circle cy="-7" r="6" fill="#f3c84a" stroke="#8a4a12" stroke-width="1" transform="rotate(${index * 72})"/>`)}<circle r="4" fill="#c8452c"/></g>`,
          )
          .join(
            '',
          )}<path d="M160,118 C156,124 156,130 160,136 C164,130 164,124 160,118 Z" fill="#c8452c"/>`,
      },
    )}
    <rect x="284" y="272" width="26" height="32" rx="3" fill="#b8301f"/><path d="M290,282 V296 H304 V282 M297,277 V296" fill="none" stroke="#f3d9a8" stroke-width="2.4"/>`,

  ink: () => {
    const stroke = (path: string, tone: number, blur: number) =>
      `<path d="${path}" fill="#15181c" opacity="${tone}" style="filter:blur(${blur}px)"/>`;
    return `<rect width="320" height="320" fill="#f5f2ea"/>
    <circle cx="236" cy="74" r="26" fill="#cf3a2a"/>
    ${wobble(
      `${stroke('M150,196 C176,120 200,90 226,120 C250,84 280,110 330,190 V206 C270,200 200,206 150,196 Z', 0.22, 5)}
      ${stroke('M-20,214 C16,120 40,60 70,40 C96,66 100,110 128,140 C150,170 170,196 210,214 C130,226 40,226 -20,214 Z', 0.5, 4)}
      ${stroke('M10,170 C30,110 48,70 70,44 C78,84 66,120 84,150 C60,150 40,170 10,170 Z', 0.8, 2.4)}
      ${stroke('M96,120 C108,132 118,150 122,172 C110,166 100,146 96,120 Z', 0.7, 2)}`,
      14,
      0.04,
    )}
    ${glow(110, 222, 130, '#f5f2ea', 1)}${glow(10, 226, 100, '#f5f2ea', 1)}${glow(220, 216, 110, '#f5f2ea', 0.9)}
    ${wobble(
      `<path d="M130,262 C156,276 206,276 240,256 C228,284 152,290 130,262 Z" fill="#121417"/><path d="M186,262 C180,240 184,224 194,216 C206,224 210,244 208,262 Z" fill="#3a3f45"/><path d="M172,220 C186,204 204,204 218,220 C204,224 186,224 172,220 Z" fill="#121417"/><path d="M214,190 L156,290" stroke="#121417" stroke-width="3"/>
      <path d="M90,296 H180 M204,300 H288 M40,280 H96" stroke="#121417" stroke-width="2.4" opacity=".35" stroke-linecap="round"/>
`,
      5,
      0.05,
      4,
    )}
    <rect x="22" y="262" width="24" height="30" rx="3" fill="#cf3a2a"/><path d="M28,272 V285 H40 V272 M34,267 V285" fill="none" stroke="#f5f2ea" stroke-width="2.2"/>${grain(0.1, 0.4, 'multiply')}`;
  },

  dunhuang: () => `
    <rect width="320" height="320" fill="#dcb88c"/>
    ${worn(
      `<rect width="320" height="320" fill="#b8643c"/>
      <g fill="none" stroke-width="15"><circle cx="160" cy="128" r="118" stroke="#2f7f78"/><circle cx="160" cy="128" r="103" stroke="#e8d3a8"/><circle cx="160" cy="128" r="88" stroke="#8f3526"/></g><circle cx="160" cy="128" r="81" fill="#3f9a8c"/>`,
      0.035,
      -2.5,
    )}
    ${worn(
      `<g fill="none" stroke-linecap="round"><path d="M-14,96 C30,60 66,110 40,160 C16,206 40,262 110,276 C150,284 176,284 214,274 C282,258 302,206 280,160 C258,110 292,60 334,96" stroke="#24618c" stroke-width="20"/>
      <path d="M-14,90 C34,54 74,110 48,160 C26,206 48,254 112,268 M208,268 C276,252 296,206 274,160 C250,110 288,54 334,90" stroke="#e8d3a8" stroke-width="4"/></g>`,
      0.06,
      -2,
      9,
    )}
    ${figure(
      {
        skin: ['#f3d3ac', '#c08058'],
        hair: ['#2f2624', '#1f1816', '#7a5a48'],
        iris: ['#2a1d18', '#8a6a4a'],
        cloth: ['#2f8f84', '#1f6a66'],
        trim: '#a83a28',
        line: '#4a2318',
      },
      {
        lineWidth: 3,
        outfit: robe,
        eyesClosed: true,
        blush: '#b8452f',
        transform: 'translate(8,12) scale(.95)',
        behind: '<path d="M160,66 C124,62 120,14 160,4 C200,14 196,62 160,66 Z" fill="#1f1816"/>',
        front:
          '<path d="M104,70 C110,40 130,44 136,56 C138,26 182,26 184,56 C190,44 210,40 216,70 C180,58 140,58 104,70 Z" fill="#e0aa3a" stroke="#4a2318" stroke-width="2.6"/><circle cx="160" cy="50" r="8" fill="#2a6f9a" stroke="#4a2318" stroke-width="2"/><circle cx="160" cy="130" r="4" fill="#a83a28"/>',
      },
    )}
    ${grain(0.25, 0.3, 'multiply')}`,

  myth: () => `
    <filter id="relief" x="0" y="0" width="100%" height="100%" color-interpolation-filters="sRGB">
      <feColorMatrix in="SourceGraphic" type="luminanceToAlpha"/><feGaussianBlur stdDeviation="1.6" result="carved"/>
      <feTurbulence type="fractalNoise" baseFrequency=".09" numOctaves="4" seed="5"/><feColorMatrix values="0 0 0 0 0  0 0 0 0 0  0 0 0 0 0  .3 0 0 0 0"/>
      <feComposite in2="carved" operator="arithmetic" k2=".35" k3=".8"/>
      <feDiffuseLighting surfaceScale="10" diffuseConstant="1.25" lighting-color="#e8c48a"><feDistantLight azimuth="230" elevation="44"/></feDiffuseLighting>
    </filter>
    <g filter="url(#relief)"><rect width="320" height="320" fill="#333"/>
      ${times(20, (index) => `<path d="M160,130 L148,-60 H172 Z" fill="#999" transform="rotate(${index * 18} 160 130)"/>`)}<circle cx="160" cy="130" r="112" fill="#666"/><circle cx="160" cy="130" r="100" fill="#444"/>
      ${figure(
        {
          skin: ['#ddd', '#999'],
          hair: ['#888', '#666', '#bbb'],
          iris: ['#666', '#bbb'],
          cloth: ['#aaa', '#777'],
          trim: '#eee',
          line: '#222',
        },
        { lineWidth: 4, outfit: robe, blush: '#ddd', transform: 'translate(2,2) scale(.99)' },
      )}</g>
    <g style="mix-blend-mode:color-dodge">${glow(160, 110, 170, '#c8842a', 0.75)}</g>${vignette('#1f0f05', 0.7)}`,

  haze: () => `
    <filter id="mist" x="0" y="0" width="100%" height="100%"><feGaussianBlur stdDeviation="2.6" edgeMode="duplicate"/></filter>
    <g filter="url(#mist)">${sky('#c9d4ea', '#f0dfe6', '#fdeedd')}${glow(80, 60, 180, '#fffaf0', 1)}
    ${ridge(4, 230, 80, '#c3c8e0', 0.4)}${ridge(9, 280, 60, '#b3b8d4', 0.4)}
    ${profile(
      {
        skin: ['#fbe0d2', '#d8a4a8'],
        hair: ['#8a6a86', '#6a5478', '#d8bcd0'],
        iris: ['#6a6a8a', '#b0b8d0'],
        cloth: ['#fdf6f4', '#d8d0e0'],
        trim: '#d89aac',
        line: '#a08ca8',
      },
      { lineWidth: 0, blush: '#f08a8a', transform: 'translate(8,4) scale(.97)' },
    )}</g>
    <g fill="#fffdf4" opacity=".35" filter="url(#mist)"><path d="M-20,-20 L60,-20 L260,340 L120,340 Z M110,-20 L150,-20 L340,270 L340,340 L300,340 Z"/></g>
    ${glow(40, 20, 230, '#fffaf0', 0.6)}${times(9, (index) => `<circle cx="${30 + ((index * 97) % 270)}" cy="${40 + ((index * 61) % 250)}" r="${8 + (index % 4) * 5}" fill="#fff" opacity=".3"/>`)}`,

  doodle: () => `
    <rect width="320" height="320" fill="#fffdf3"/>
    ${worn(
      wobble(
        `<g fill="none" stroke-linecap="round" stroke-linejoin="round">
        <g stroke="#6cc6f2" stroke-width="9">${times(9, (index) => `<path d="M${index * 40 - 20},${14 + (index % 3) * 6} l28,${index % 2 ? 8 : -4}"/>`)}</g>
        <circle cx="62" cy="66" r="28" stroke="#ffb21f" stroke-width="10" fill="#ffd94a"/><g stroke="#ffb21f" stroke-width="8">${times(10, (index) => `<path d="M62,22 V6" transform="rotate(${index * 36} 62 66)"/>`)}</g>
        <g stroke="#5cb84a" stroke-width="11">${times(17, (index) => `<path d="M${index * 20},318 l${index % 2 ? 8 : -6},-${34 + (index % 3) * 8}"/>`)}</g>
        <path d="M216,276 V196 H296 V276 Z" stroke="#3f6fd8" stroke-width="8" fill="#bfe0ff"/><path d="M204,200 L256,142 L308,200 Z" stroke="#e0402f" stroke-width="9" fill="#ff8a6a"/><path d="M244,276 V238 H268 V276" stroke="#8a4a1f" stroke-width="8" fill="#d8924a"/>
        <path d="M118,280 L92,214 H168 L142,280" stroke="#ff4f8a" stroke-width="8" fill="#ff9ac0"/><path d="M118,280 V304 M142,280 V304 M98,222 L66,200 M162,222 L194,196" stroke="#4a3020" stroke-width="7"/>
        <path d="M88,186 C70,120 100,92 130,92 C162,92 190,120 172,186" stroke="#a85a1f" stroke-width="13" fill="#d8863a"/><circle cx="130" cy="160" r="42" stroke="#4a3020" stroke-width="6" fill="#ffe0c4"/>
        <path d="M92,144 C110,116 150,116 168,144" stroke="#a85a1f" stroke-width="14"/><path d="M114,158 v4 M146,158 v4" stroke="#2a1a14" stroke-width="10"/><path d="M112,178 C122,190 138,190 148,178" stroke="#e0402f" stroke-width="6"/>
        <path d="M104,174 h5 M151,174 h5" stroke="#ff8a9a" stroke-width="12"/>
        <path d="M190,300 V262" stroke="#5cb84a" stroke-width="7"/><g fill="#b45ae0" stroke="none">${times(6, (index) => `<circle cx="190" cy="240" r="9" transform="rotate(${index * 60} 190 254)"/>`)}</g><circle cx="190" cy="254" r="7" fill="#ffd94a"/></g>`,
        7,
        0.03,
      ),
      0.35,
      -2.7,
    )}`,

  pixel: async (studio) => {
    const backdrop = await pixelArt(
      studio,
      `${sky('#2b2f77', '#8a3f8f', '#e0557f', '#ffc46b')}<circle cx="74" cy="84" r="40" fill="#ffe9a8"/>${ridge(3, 270, 90, '#4a2b6b', 0.5)}${ridge(5, 310, 60, '#2f1c52', 0.5)}`,
      40,
      12,
    );
    return backdrop + sprite(HEROINE, 7, 9);
  },
};
