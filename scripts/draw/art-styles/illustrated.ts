import {
  cloud,
  dice,
  glow,
  grain,
  HEART,
  PETAL,
  ridge,
  SPARKLE,
  scatter,
  sky,
  times,
  vignette,
} from '../scenery';
import { CANVAS_SIZE } from '../studio';
import { armor, figure, gown, jacket, profile, robe, scarf } from './figure';

function gear(x: number, y: number, radius: number, fill: string, teeth = 12): string {
  const tooth = (index: number) =>
    `<rect x="${-radius * 0.13}" y="${-radius * 1.18}" width="${radius * 0.26}" height="${radius * 0.4}" transform="rotate(${(index * 360) / teeth})"/>`;
  return `<g transform="translate(${x},${y})" fill="${fill}"><circle r="${radius * 0.78}" fill="none" stroke="${fill}" stroke-width="${radius * 0.42}"/>${times(teeth, tooth)}
  <circle r="${radius * 0.2}"/><path d="M0,${-radius * 0.7} V${radius * 0.7} M${-radius * 0.7},0 H${radius * 0.7}" stroke="${fill}" stroke-width="${radius * 0.14}"/></g>`;
}

function towers(seed: number, base: number, tall: number, fill: string, light: string): string {
  const roll = dice(seed);
  return times(11, (index) => {
    const [x, width, height] = [
      index * 32 - 14 + roll() * 10,
      22 + roll() * 16,
      tall * (0.35 + roll() * 0.65),
    ];
    const windows = times(Math.floor(height / 12), (row) =>
      roll() < 0.65
        ? `<rect x="${x + 4}" y="${base - height + 6 + row * 12}" width="${(width - 8) * (0.3 + roll() * 0.7)}" height="2.6" fill="${light}" opacity="${0.35 + roll() * 0.65}"/>`
        : '',
    );
    return `<path d="M${x},${CANVAS_SIZE} V${base - height} l${width * 0.5},${-roll() * 16} l${width * 0.5},${roll() * 10} V${CANVAS_SIZE} Z" fill="${fill}"/>${windows}`;
  });
}

export const ILLUSTRATED: Record<string, () => string> = {
  clear_anime: () => `
    ${sky('#2b86ea', '#7cc8ff', '#d9f5ff')}
    ${cloud(60, 120, 1.5, '#fff', '#d6ecff')}${cloud(286, 84, 1.3, '#fff', '#cfe8ff')}${cloud(270, 210, 1.7, '#fff', '#dceffd')}
    ${glow(40, 20, 200, '#ffffff', 0.9)}
    ${figure(
      {
        skin: ['#ffeadd', '#f5b9a6'],
        hair: ['#8a6a58', '#5f4a4c', '#e7c9ae'],
        iris: ['#1f57a8', '#74e0ff'],
        cloth: ['#ffffff', '#c3daf5'],
        trim: '#3f7fd6',
        line: '#4c4660',
      },
      { lineWidth: 1.8 },
    )}
    ${glow(30, 10, 250, '#fffbe6', 0.55)}
    <g fill="#fff" opacity=".9">${scatter(3, 12, `<path d="${SPARKLE}"/>`)}</g>`,

  anime: () => `
    ${sky('#ffd23f', '#ffd23f')}
    <circle cx="214" cy="110" r="92" fill="#ff7a3d"/>
    <path d="M0,236 L70,176 L130,232 L190,186 L320,262 V320 H0 Z" fill="#1fa7a0"/><path d="M0,270 L110,226 L320,290 V320 H0 Z" fill="#0d7480"/>
    ${figure(
      {
        skin: ['#ffe0c8', '#f2a98c'],
        hair: ['#2f46b8', '#1c2a78', '#6f8cff'],
        iris: ['#a3243b', '#ff8f6b'],
        cloth: ['#ffffff', '#c9cfee'],
        trim: '#e4344a',
        line: '#14142b',
      },
      { lineWidth: 4 },
    )}`,

  romance: () => `
    ${sky('#ffb3cf', '#ffd6e4', '#fff1ea')}
    ${glow(70, 80, 70, '#fff', 0.8)}${glow(270, 60, 60, '#fff', 0.7)}${glow(280, 220, 80, '#fff', 0.7)}
    <g fill="#ff8fb5" opacity=".75">${scatter(5, 16, `<path d="${HEART}"/>`, { small: 0.6, large: 2 })}</g>
    ${figure(
      {
        skin: ['#fff0e8', '#ffc2c0'],
        hair: ['#f59db4', '#d96c90', '#ffe0e8'],
        iris: ['#a8386b', '#ffa6c6'],
        cloth: ['#fffafa', '#ffd9e2'],
        trim: '#ff7ba5',
        line: '#9c3f63',
      },
      { lineWidth: 1.8, blush: '#ff4f86' },
    )}
    <g fill="#fff" opacity=".95">${scatter(31, 16, `<path d="${PETAL}"/>`, { small: 0.6, large: 1.8 })}</g>`,

  versatile: () => `
    ${sky('#f1ebe1', '#e4dccf')}
    <circle cx="160" cy="132" r="112" fill="#f8c9a8"/>
    ${ridge(4, 262, 60, '#a9bdb5', 0.3)}${ridge(9, 292, 50, '#7d9a95', 0.3)}
    ${figure(
      {
        skin: ['#f8dcc6', '#e5b398'],
        hair: ['#47505e', '#333b48', '#7d8998'],
        iris: ['#38444f', '#8fa9ad'],
        cloth: ['#fbf8f2', '#ddd5c6'],
        trim: '#5d8a8b',
        line: '#39424f',
      },
      { lineWidth: 0, outfit: scarf, eyesClosed: true, blush: '#e98f76' },
    )}`,

  xianxia: () => `
    ${sky('#8fc3c9', '#d5ebe6', '#f7fbf4')}
    <circle cx="226" cy="92" r="62" fill="#fffdf0"/>${glow(226, 92, 120, '#fffdf0', 0.8)}
    ${ridge(11, 190, 130, '#9cc5c6', 0.7)}${glow(90, 210, 130, '#fff', 0.9)}${ridge(23, 260, 110, '#6fa5a9', 0.7)}${glow(250, 270, 140, '#fff', 0.95)}
    <path d="M18,58 C32,44 44,48 54,58 C66,46 84,44 98,52 C82,54 68,62 58,76 C48,64 34,58 18,58 Z" fill="#fff"/>
    ${figure(
      {
        skin: ['#fff3ea', '#f0c3b4'],
        hair: ['#2e3844', '#1d2530', '#71899b'],
        iris: ['#2c5960', '#9fe0d2'],
        cloth: ['#fdfffd', '#c4dfe0'],
        trim: '#79b5b4',
        line: '#2f4550',
      },
      {
        lineWidth: 1.6,
        outfit: robe,
        transform: 'translate(2,-2) scale(1)',
        behind:
          '<path d="M160,62 C130,62 124,18 160,14 C196,18 190,62 160,62 Z" fill="#1d2530"/><path d="M176,40 C220,40 236,80 300,76 C282,96 222,90 172,50 Z M144,42 C112,60 100,96 46,116 C80,122 128,96 152,52 Z" fill="#a9dcd6"/>',
        front:
          '<path d="M114,38 L206,38" stroke="#e8c66a" stroke-width="4" stroke-linecap="round"/><circle cx="112" cy="38" r="6" fill="#63c0ab"/><path d="M112,44 V66" stroke="#63c0ab" stroke-width="2"/><circle cx="160" cy="130" r="3.4" fill="#d6455a"/>',
      },
    )}
    ${glow(40, 320, 120, '#fff', 0.95)}${glow(300, 330, 110, '#fff', 0.9)}`,

  dark: () => `
    ${sky('#0d0814', '#2b0f26', '#4a1020')}
    <circle cx="204" cy="98" r="82" fill="#b3122b"/>${glow(204, 98, 150, '#ff2b3f', 0.45)}
    <path d="M0,60 C30,90 36,150 20,320 H0 Z M14,130 C50,110 60,70 92,60 C70,80 60,120 24,152 Z M20,180 C50,170 70,150 84,120 C80,160 50,190 22,200 Z M320,90 C300,130 296,200 310,320 H320 Z M304,170 C280,150 276,120 250,104 C284,110 300,140 310,160 Z" fill="#08040c"/>
    ${ridge(6, 300, 40, '#08040c', 0.8)}
    ${figure(
      {
        skin: ['#ece3ee', '#a38cb0'],
        hair: ['#d8d4e4', '#6f6689', '#ffffff'],
        iris: ['#6b0014', '#ff3b3b'],
        cloth: ['#1a1122', '#0c0712'],
        trim: '#7d0f26',
        line: '#120a1a',
      },
      {
        lineWidth: 2,
        blush: '#8f5aa0',
        outfit: robe,
        transform: 'translate(-6,-14) scale(1.04)',
        front:
          '<path d="M112,76 C86,60 78,28 96,4 C96,30 110,46 134,58 Z M208,76 C234,60 242,28 224,4 C224,30 210,46 186,58 Z" fill="#2a1726" stroke="#120a1a" stroke-width="2"/>',
      },
    )}
    ${vignette('#000', 0.75)}`,

  cg: () => `
    ${sky('#120a3e', '#3a1f8f', '#b04fd0')}
    ${glow(70, 90, 130, '#35d6ff', 0.7)}${glow(270, 190, 140, '#ff5fd0', 0.7)}
    <g fill="#fff">${scatter(9, 60, '<circle r="1.6"/>', { small: 0.3, large: 1.4 })}</g>
    <linearGradient id="mane" gradientUnits="userSpaceOnUse" x1="100" y1="40" x2="200" y2="280"><stop stop-color="#4f5bff"/><stop offset=".5" stop-color="#a04bf0"/><stop offset="1" stop-color="#ff8be0"/></linearGradient>
    <linearGradient id="maneShade" gradientUnits="userSpaceOnUse" x1="100" y1="40" x2="200" y2="280"><stop stop-color="#251e86"/><stop offset=".6" stop-color="#6a2cb8"/><stop offset="1" stop-color="#ff7ad0"/></linearGradient>
    <filter id="rim" x="-10%" y="-10%" width="120%" height="120%"><feGaussianBlur in="SourceAlpha" stdDeviation="5"/><feSpecularLighting surfaceScale="7" specularConstant="1.5" specularExponent="14" lighting-color="#8ff4ff"><feDistantLight azimuth="205" elevation="24"/></feSpecularLighting><feComposite in2="SourceAlpha" operator="in"/><feComposite in2="SourceGraphic" operator="arithmetic" k2="1" k3="1"/></filter>
    <g filter="url(#rim)">${figure(
      {
        skin: ['#ffe3e4', '#d898c8'],
        hair: ['url(#mane)', 'url(#maneShade)', '#d5f3ff'],
        iris: ['#2a1a86', '#5ff2ff'],
        cloth: ['#4b40c0', '#2b2470'],
        trim: '#8ff4ff',
        line: '#2a1458',
      },
      { lineWidth: 1.4, blush: '#ff5fb0', outfit: armor },
    )}</g>
    <g fill="#bff6ff">${scatter(17, 22, `<path d="${SPARKLE}"/>`, { small: 0.3, large: 1.7 })}</g>`,

  horror: () => `
    ${sky('#05090a', '#12211f', '#1d332c')}
    <circle cx="70" cy="72" r="40" fill="#d5dfc4"/>${glow(70, 72, 110, '#b9cfa4', 0.5)}
    <path d="M320,20 C290,70 286,180 300,320 H320 Z M298,130 C262,110 256,70 226,52 C262,58 288,84 304,112 Z M296,190 C270,176 262,150 240,140 C270,140 290,160 300,176 Z" fill="#030605"/>
    ${figure(
      {
        skin: ['#cfd8cc', '#7f9488'],
        hair: ['#0c1110', '#050808', '#2a3a36'],
        iris: ['#0a0a0a', '#8a1010'],
        cloth: ['#b9c4b6', '#76877c'],
        trim: '#97a697',
        line: '#060a09',
      },
      {
        lineWidth: 1.6,
        blush: '#40564c',
        front:
          '<path d="M160,50 C110,60 92,110 100,190 C104,230 100,262 92,290 C112,286 122,262 126,236 C130,262 128,280 124,300 C146,280 150,236 150,200 C152,222 154,236 152,250 C168,220 170,150 166,96 Z" fill="#070b0a"/><path d="M178,176 C177,190 180,200 178,214 M188,176 C188,188 190,192 189,200" stroke="#5c0f10" stroke-width="2.6" stroke-linecap="round" fill="none"/>',
      },
    )}
    ${glow(160, 330, 190, '#7fa08c', 0.45)}${vignette('#000', 0.9)}${grain(0.35, 0.5)}`,

  steampunk: () => `
    ${sky('#3b2415', '#8a5a2c', '#d9a55a')}
    ${gear(48, 70, 44, '#5e3b1e')}${gear(276, 90, 56, '#6e4723', 14)}${gear(292, 236, 36, '#4c2e16')}${gear(20, 210, 52, '#6e4723', 14)}
    ${glow(160, 60, 130, '#ffe0a0', 0.5)}
    ${figure(
      {
        skin: ['#f8d9b8', '#cf9468'],
        hair: ['#8a4526', '#55260f', '#d98a4e'],
        iris: ['#3c2a12', '#d7a23c'],
        cloth: ['#5a3a22', '#3a2413'],
        trim: '#e2b04a',
        line: '#2a170a',
      },
      {
        lineWidth: 2.4,
        outfit: jacket,
        blush: '#d0552b',
        front: `<path d="M92,100 C120,84 200,84 230,100" fill="none" stroke="#3a2413" stroke-width="12"/>
        ${[128, 194].map((x) => `<circle cx="${x}" cy="92" r="25" fill="#d9a23f" stroke="#2a170a" stroke-width="2.4"/><circle cx="${x}" cy="92" r="17" fill="#4f8f8a" stroke="#6b4212" stroke-width="3"/><path d="M${x - 10},88 C${x - 6},80 ${x},78 ${x + 6},79" fill="none" stroke="#d9fff5" stroke-width="4" stroke-linecap="round"/>`).join('')}`,
      },
    )}
    ${vignette('#2a1405', 0.6)}`,

  neon: () => `
    ${sky('#0a0420', '#1a0838', '#0a0420')}
    <linearGradient id="tube" gradientUnits="userSpaceOnUse" x1="60" y1="60" x2="280" y2="300"><stop stop-color="#29f4ff"/><stop offset=".5" stop-color="#b45bff"/><stop offset="1" stop-color="#ff3fa4"/></linearGradient>
    <filter id="tubeGlow" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="5" result="near"/><feGaussianBlur in="SourceGraphic" stdDeviation="12" result="far"/><feMerge><feMergeNode in="far"/><feMergeNode in="near"/><feMergeNode in="near"/><feMergeNode in="SourceGraphic"/></feMerge></filter>
    <g filter="url(#tubeGlow)"><circle cx="160" cy="140" r="128" fill="none" stroke="#ff3fa4" stroke-width="5"/><path d="M0,270 H320 M0,292 H320 M40,320 L90,262 M280,320 L230,262" stroke="#29f4ff" stroke-width="3"/></g>
    <g filter="url(#tubeGlow)">${figure(
      {
        skin: ['#170a34', '#170a34'],
        hair: ['#12062c', '#0d0424', '#29f4ff'],
        iris: ['#160a34', '#29f4ff'],
        cloth: ['#12062c', '#12062c'],
        trim: '#1c0a40',
        line: 'url(#tube)',
      },
      { lineWidth: 4, blush: '#ff3fa4', transform: 'translate(-3,-8) scale(1.02)' },
    )}</g>`,

  art_nouveau: () => `
    ${sky('#f2e2b9', '#e6cd95')}
    <circle cx="170" cy="140" r="126" fill="#5b8a80" stroke="#7a4a22" stroke-width="4"/><circle cx="170" cy="140" r="112" fill="#f0cf82" stroke="#7a4a22" stroke-width="3"/>
    ${times(24, (index) => `<g transform="translate(170,140) rotate(${index * 15}) translate(0,-119)"><circle r="5" fill="#e7a84a" stroke="#7a4a22" stroke-width="1.4"/></g>`)}
    ${profile(
      {
        skin: ['#f9dfbd', '#e3b184'],
        hair: ['#b35a2b', '#7d3616', '#e8a25a'],
        iris: ['#40342a', '#8a7a58'],
        cloth: ['#6f9a86', '#4b7466'],
        trim: '#c9713a',
        line: '#4a2813',
      },
      {
        lineWidth: 4,
        blush: '#e07a4a',
        front: `${[
          [176, 60, 1],
          [214, 74, 1.2],
          [146, 72, 0.8],
          [244, 108, 0.9],
        ]
          .map(
            ([x, y, size]) =>
              `<g transform="translate(${x},${y}) scale(${size})">${times(5, (index) => `<ellipse cx="0" cy="-11" rx="7" ry="10" fill="#fdf2dc" stroke="#4a2813" stroke-width="1.8" transform="rotate(${index * 72})"/>`)}<circle r="5" fill="#e7a84a" stroke="#4a2813" stroke-width="1.5"/></g>`,
          )
          .join('')}`,
      },
    )}
    <path d="M0,0 H320 V320 H0 Z M14,44 C14,26 26,14 44,14 H276 C294,14 306,26 306,44 V306 H14 Z" fill="#5b7f5e" fill-rule="evenodd" stroke="#4a2813" stroke-width="3"/>
    <path d="M14,300 C50,290 40,240 20,230 C50,224 70,260 52,306 M306,300 C270,290 280,240 300,230 C270,224 250,260 268,306" fill="none" stroke="#4a2813" stroke-width="3.4"/>`,

  warm_orange: () => `
    ${sky('#ff7a2f', '#ffab4d', '#ffe0a1')}
    <circle cx="92" cy="126" r="66" fill="#fff3c9"/>${glow(92, 126, 190, '#fff0b8', 0.9)}
    ${cloud(250, 70, 1.4, '#ffc887', '#ff9c57')}${cloud(40, 216, 1.3, '#ffd59c', '#ffad66')}
    ${ridge(14, 290, 60, '#e8703a', 0.4)}
    ${figure(
      {
        skin: ['#ffe2c4', '#f59a6c'],
        hair: ['#b9502b', '#7f2f22', '#ffc978'],
        iris: ['#8a3212', '#ffc04d'],
        cloth: ['#fff1d8', '#f7b67d'],
        trim: '#e65a2b',
        line: '#6d2a1d',
      },
      { lineWidth: 1.8, outfit: scarf, blush: '#ff5a2b' },
    )}
    ${glow(70, 110, 220, '#ffe9a8', 0.55)}
    <g fill="#fff6cf" opacity=".9">${scatter(12, 26, '<circle r="3"/>', { small: 0.4, large: 1.6 })}</g>`,

  bold_color: () => `
    <rect width="320" height="320" fill="#f6c021"/>
    ${times(12, (index) => `<path d="M160,150 L-24,-190 L64,-220 Z" fill="#d81e26" transform="rotate(${index * 30} 160 150)"/>`)}
    <circle cx="160" cy="150" r="104" fill="#fff6dc" stroke="#140d0d" stroke-width="8"/>
    ${figure(
      {
        skin: ['#fff2dc', '#f0a060'],
        hair: ['#171012', '#171012', '#2a6fb8'],
        iris: ['#140d0d', '#d81e26'],
        cloth: ['#1f6fb2', '#123f7a'],
        trim: '#d81e26',
        line: '#140d0d',
      },
      {
        lineWidth: 7,
        outfit: robe,
        blush: '#e8262b',
        transform: 'translate(-11,-22) scale(1.07)',
        front:
          '<path d="M112,150 C104,150 98,146 94,138 M208,150 C216,150 222,146 226,138" stroke="#d81e26" stroke-width="9" stroke-linecap="round" fill="none"/><path d="M160,120 C154,128 154,138 160,144 C166,138 166,128 160,120 Z" fill="#d81e26"/>',
      },
    )}
    <path d="M0,320 V262 C24,236 58,246 62,274 C80,256 110,268 106,292 C124,284 140,300 132,320 Z M320,320 V262 C296,236 262,246 258,274 C240,256 210,268 214,292 C196,284 180,300 188,320 Z" fill="#fff6dc" stroke="#140d0d" stroke-width="7"/>`,

  otherworld: () => `
    ${sky('#1c1150', '#6a3bb5', '#ff9ec8')}
    <circle cx="84" cy="80" r="46" fill="#ffd9a0"/><path d="M54,58 C80,50 108,58 126,78 C124,70 106,40 84,34 C70,34 58,46 54,58 Z" fill="#ffb078"/>
    <ellipse cx="84" cy="82" rx="84" ry="14" fill="none" stroke="#ffe9c9" stroke-width="6" transform="rotate(-18 84 82)" opacity=".9"/>
    <circle cx="270" cy="44" r="16" fill="#a8f0ff"/>
    ${[
      [262, 150, 1],
      [34, 210, 0.8],
      [292, 246, 0.6],
    ]
      .map(
        ([x, y, size]) =>
          `<g transform="translate(${x},${y}) scale(${size})"><path d="M-50,0 C-30,-12 30,-12 50,0 C36,14 20,20 6,52 C-6,30 -30,18 -50,0 Z" fill="#4a2f7a"/><path d="M-50,0 C-30,-14 30,-14 50,0 C30,8 -30,8 -50,0 Z" fill="#4fe0b0"/><path d="M-14,-6 V-34 L-4,-50 L6,-34 V-6 Z" fill="#c9fff0"/></g>`,
      )
      .join('')}
    ${figure(
      {
        skin: ['#f3e6ff', '#b99ae0'],
        hair: ['#4fd6c4', '#2a8f9a', '#d5fff4'],
        iris: ['#5a1a9a', '#ffa0e8'],
        cloth: ['#fdf2ff', '#cbb4f0'],
        trim: '#8a4fe0',
        line: '#2d1a5c',
      },
      {
        lineWidth: 1.8,
        outfit: robe,
        blush: '#ff6fc0',
        front:
          '<path d="M106,152 C84,146 62,130 50,108 C56,140 72,172 108,178 Z M214,152 C236,146 258,130 270,108 C264,140 248,172 212,178 Z" fill="#f3e6ff" stroke="#2d1a5c" stroke-width="1.8"/><path d="M160,112 L168,124 L160,138 L152,124 Z" fill="#ffa0e8" stroke="#fff" stroke-width="2"/>',
      },
    )}
    <g fill="#d5fff4">${scatter(21, 26, `<path d="${SPARKLE}"/>`, { small: 0.2, large: 1 })}</g>`,

  court: () => `
    ${sky('#5c0f1f', '#8f1b2c', '#4a0a18')}
    ${times(9, (index) => `<path d="M${index * 40 - 20},0 C${index * 40 - 4},120 ${index * 40 - 30},220 ${index * 40 - 8},320 H${index * 40 + 6} C${index * 40 - 8},220 ${index * 40 + 14},110 ${index * 40 - 2},0 Z" fill="#3b0612" opacity=".7"/>`)}
    <path d="M0,0 H320 V20 C300,50 270,50 250,26 C230,56 200,56 180,28 C160,58 130,58 110,28 C90,56 60,54 44,26 C30,46 10,46 0,30 Z" fill="#d9a441"/>
    ${glow(60, 110, 50, '#ffe9a8', 0.8)}${glow(268, 130, 60, '#ffe9a8', 0.7)}
    ${figure(
      {
        skin: ['#ffeedd', '#f0b596'],
        hair: ['#e8b95a', '#a8732a', '#fff0b8'],
        iris: ['#1f4a7a', '#6fc0e8'],
        cloth: ['#8c1f4a', '#5c0f30'],
        trim: '#f0c558',
        line: '#4a1a14',
      },
      {
        lineWidth: 1.8,
        outfit: gown,
        transform: 'translate(-8,-10) scale(1.05)',
        front: `<path d="M112,72 L104,34 L128,52 L140,24 L160,46 L180,24 L192,52 L216,34 L208,72 C184,61 136,61 112,72 Z" fill="#f6cf5c" stroke="#7a4a10" stroke-width="2.4" stroke-linejoin="round"/>
        ${[
          [124, 61, '#e0344f'],
          [160, 56, '#3f9fe0'],
          [196, 61, '#e0344f'],
          [140, 24, '#fff'],
          [180, 24, '#fff'],
          [104, 34, '#fff'],
          [216, 34, '#fff'],
        ]
          .map(
            ([x, y, color]) =>
              `<circle cx="${x}" cy="${y}" r="5" fill="${color}" stroke="#7a4a10" stroke-width="1.4"/>`,
          )
          .join('')}`,
      },
    )}
    <g fill="#fff3c4">${scatter(14, 18, `<path d="${SPARKLE}"/>`, { small: 0.3, large: 1.4 })}</g>`,

  retro_anime: () => `
    ${sky('#5f5aa8', '#c77aa0', '#f3b58a', '#f6d7a8')}
    <circle cx="230" cy="150" r="70" fill="#ffe3ae"/>${times(5, (index) => `<rect x="150" y="${146 + index * 16}" width="170" height="${3 + index * 1.6}" fill="#dd9590"/>`)}
    <rect y="226" width="320" height="94" fill="#6b7fb0"/><path d="M160,240 H300 M180,254 H290 M200,270 H276" stroke="#f6d7a8" stroke-width="4" opacity=".8"/>
    ${figure(
      {
        skin: ['#f8d8bc', '#dd9f86'],
        hair: ['#c9704f', '#8a4248', '#f3c79a'],
        iris: ['#3c3a70', '#8fb0d8'],
        cloth: ['#efe6d4', '#bfb0b4'],
        trim: '#5a6aa0',
        line: '#43283a',
      },
      { lineWidth: 2.8, blush: '#d8605a' },
    )}
    <g fill="#fff7df">${[
      [112, 74, 2.6],
      [250, 62, 1.6],
    ]
      .map(
        ([x, y, size]) => `<path transform="translate(${x},${y}) scale(${size})" d="${SPARKLE}"/>`,
      )
      .join('')}</g>
    <g fill="#2a1a3a" opacity=".1">${times(40, (index) => `<rect y="${index * 8}" width="320" height="4"/>`)}</g>
    <rect width="320" height="320" fill="#e8b070" opacity=".12"/>${grain(0.2, 0.6)}${vignette('#2a1430', 0.45)}`,

  future_city: () => `
    ${sky('#061a3a', '#0f4a7a', '#57c8e0')}
    ${towers(5, 250, 220, '#0d3560', '#7ff4ff')}${towers(8, 320, 210, '#071d3a', '#ff9ae0')}
    <path d="M-10,150 C80,110 220,200 340,120 M-10,176 C100,140 200,226 340,160" fill="none" stroke="#8ffcff" stroke-width="3.4" opacity=".9"/><path d="M-10,164 C90,126 210,212 340,140" fill="none" stroke="#ff7ad0" stroke-width="2.4"/>
    ${figure(
      {
        skin: ['#f2f3fb', '#a8b8e0'],
        hair: ['#dfe9f8', '#8fa6cc', '#ffffff'],
        iris: ['#0b4a80', '#5ff6ff'],
        cloth: ['#eef5fc', '#9fb6d4'],
        trim: '#24d8f0',
        line: '#16294a',
      },
      {
        lineWidth: 2,
        outfit: armor,
        shortHair: true,
        blush: '#6aa8ff',
        front:
          '<path d="M92,140 L116,136 H204 L228,140 L222,166 C204,182 176,180 166,168 H154 C144,180 116,182 98,166 Z" fill="#2ff0ff" opacity=".42" stroke="#dffcff" stroke-width="2.4"/><path d="M112,142 L140,142 L124,168 Z" fill="#fff" opacity=".5"/>',
      },
    )}`,

  divination: () => `
    ${sky('#1a0f3f', '#3a1f6b', '#1a0f3f')}
    <g fill="#ffe9a8">${scatter(19, 40, '<circle r="2"/>', { small: 0.4, large: 1.2 })}</g>
    <circle cx="160" cy="128" r="108" fill="#f2cf74"/><circle cx="160" cy="110" r="98" fill="#2a1656"/>
    ${figure(
      {
        skin: ['#f3dfe6', '#b892c0'],
        hair: ['#4a2a86', '#2c1560', '#a98ae8'],
        iris: ['#2c1560', '#f2cf74'],
        cloth: ['#3a1f7a', '#241052'],
        trim: '#f2cf74',
        line: '#160a36',
      },
      {
        lineWidth: 1.8,
        outfit: robe,
        eyesClosed: true,
        blush: '#c05aa8',
        transform: 'translate(10,12) scale(.94)',
        front: `<path d="M160,112 C170,112 178,120 182,124 C178,128 170,136 160,136 C150,136 142,128 138,124 C142,120 150,112 160,112 Z" fill="#fff3cf" stroke="#c9973a" stroke-width="2.4"/><circle cx="160" cy="124" r="6" fill="#5a2fa8"/>`,
      },
    )}
    <path d="M0,0 H320 V320 H0 Z M20,20 V300 H300 V20 Z" fill="#160a36" fill-rule="evenodd"/><rect x="20" y="20" width="280" height="280" fill="none" stroke="#f2cf74" stroke-width="4"/><rect x="10" y="10" width="300" height="300" fill="none" stroke="#f2cf74" stroke-width="2"/>
    ${[
      [44, 44],
      [276, 44],
      [44, 276],
      [276, 276],
    ]
      .map(
        ([x, y]) =>
          `<path transform="translate(${x},${y}) scale(2)" d="${SPARKLE}" fill="#ffe9a8"/>`,
      )
      .join('')}`,

  dreamland: () => `
    ${sky('#7fd6d0', '#b9a8f0', '#ffc4e8')}
    ${glow(160, 90, 170, '#fffbe0', 0.95)}
    <path d="M0,0 H46 C36,100 50,220 28,320 H0 Z M320,0 H270 C286,90 270,220 296,320 H320 Z M70,0 H92 C86,100 96,200 84,300 H74 C84,200 70,100 70,0 Z M232,0 H250 C244,110 254,200 246,300 H236 Z" fill="#6a7ac8" opacity=".45"/>
    ${figure(
      {
        skin: ['#fff0e6', '#f5b8c0'],
        hair: ['#fbe3a2', '#e0ac7a', '#fffbe8'],
        iris: ['#4a7a5a', '#a8f0b8'],
        cloth: ['#e8fff4', '#a8e0d0'],
        trim: '#ff9ac8',
        line: '#8a5a7a',
      },
      {
        lineWidth: 1.6,
        outfit: gown,
        transform: 'translate(-2,-2) scale(1.01)',
        behind:
          '<g fill="#d8fbff" fill-opacity=".75" stroke="#fff" stroke-width="3"><path d="M130,250 C70,240 -10,160 10,90 C70,90 120,160 136,236 Z M126,260 C70,262 20,270 4,312 C50,330 110,310 134,270 Z M190,250 C250,240 330,160 310,90 C250,90 200,160 184,236 Z M194,260 C250,262 300,270 316,312 C270,330 210,310 186,270 Z"/></g>',
        front: [
          [104, 94],
          [128, 70],
          [160, 60],
          [192, 70],
          [216, 94],
        ]
          .map(
            ([x, y], index) =>
              `<g transform="translate(${x},${y})">${times(5, (petal) => `<circle cy="-9" r="8" fill="${index % 2 ? '#fff' : '#ff9ac8'}" transform="rotate(${petal * 72})"/>`)}<circle r="5.5" fill="#ffd24a"/></g>`,
          )
          .join(''),
      },
    )}
    ${times(16, (index) => glow(20 + ((index * 83) % 290), 30 + ((index * 131) % 280), 9 + (index % 4) * 4, '#ffffc8', 0.95))}`,

  glitch: () => {
    const roll = dice(13);
    const slices = times(7, (index) => {
      const [top, height, shift] = [
        index * 46 + roll() * 26,
        7 + roll() * 13,
        (roll() < 0.5 ? -1 : 1) * (14 + roll() * 24),
      ];
      return `<clipPath id="slice${index}"><rect y="${top}" width="320" height="${height}"/></clipPath><g clip-path="url(#slice${index})"><use href="#split" x="${shift}"/></g>`;
    });
    const channel = (index: number) =>
      `<filter id="channel${index}" x="0" y="0" width="100%" height="100%" color-interpolation-filters="sRGB"><feColorMatrix values="${[0, 1, 2].map((row) => (row === index ? [0, 1, 2, 3, 4].map((column) => Number(column === index)).join(' ') : '0 0 0 0 0')).join(' ')} 0 0 0 1 0"/></filter>`;
    return `<defs><g id="whole"><rect x="-60" width="440" height="320" fill="#3de0e8"/><rect x="-60" y="150" width="440" height="170" fill="#ff4f9a"/><circle cx="160" cy="132" r="112" fill="#f6f04a"/>
    ${figure(
      {
        skin: ['#fff6f0', '#d8b8c8'],
        hair: ['#5a4ae0', '#2f2490', '#c8c0ff'],
        iris: ['#202060', '#8fe8ff'],
        cloth: ['#26243a', '#14121f'],
        trim: '#f6f04a',
        line: '#0c0c1a',
      },
      { lineWidth: 3.4, shortHair: true, outfit: jacket },
    )}</g>${channel(0)}${channel(1)}${channel(2)}
    <g id="split" style="isolation:isolate"><rect x="-60" width="440" height="320" fill="#000"/>${[-8, 0, 8].map((shift, index) => `<g style="mix-blend-mode:screen" transform="translate(${shift},0)"><use href="#whole" filter="url(#channel${index})"/></g>`).join('')}</g></defs>
    <use href="#split"/>${slices}
    <g fill="#000" opacity=".16">${times(40, (index) => `<rect y="${index * 8}" width="320" height="4"/>`)}</g>
    <rect y="92" width="86" height="10" fill="#fff"/><rect x="236" y="214" width="84" height="12" fill="#0ff"/><rect x="20" y="268" width="70" height="7" fill="#ff0"/>`;
  },

  mecha: () => `
    ${sky('#0b1420', '#1f3a52', '#e8794a')}
    <path d="M70,320 V150 L104,96 L120,34 L142,78 H178 L200,34 L216,96 L250,150 V320 Z M0,320 V176 L40,140 L84,160 V320 Z M320,320 V176 L280,140 L236,160 V320 Z" fill="#2b3d52" stroke="#0a1018" stroke-width="4"/>
    <path d="M120,34 L142,78 H178 L200,34 L190,96 H130 Z M8,184 L40,156 L72,168 V200 L8,214 Z M312,184 L280,156 L248,168 V200 L312,214 Z" fill="#51708c"/>
    ${figure(
      {
        skin: ['#fbe3d4', '#cf9a90'],
        hair: ['#e05a3a', '#8f2c28', '#ffb088'],
        iris: ['#0f4a6a', '#4ff0ff'],
        cloth: ['#e6edf4', '#5f7488'],
        trim: '#38e8ff',
        line: '#101a26',
      },
      {
        lineWidth: 2.8,
        outfit: armor,
        shortHair: true,
        transform: 'translate(-2,-6) scale(1.02)',
        front:
          '<path d="M84,170 L74,118 L86,74 L116,52 L110,92 L104,120 L108,160 Z M236,170 L246,118 L234,74 L204,52 L210,92 L216,120 L212,160 Z" fill="#e6edf4" stroke="#101a26" stroke-width="2.8" stroke-linejoin="round"/><path d="M86,74 L40,20 L98,62 Z M234,74 L280,20 L222,62 Z" fill="#ff8a3a" stroke="#101a26" stroke-width="2.6"/><path d="M84,120 L92,90 M236,120 L228,90" stroke="#38e8ff" stroke-width="6" stroke-linecap="round"/>',
      },
    )}`,

  metal_punk: () => `
    <linearGradient id="steel" x2="1" y2="1"><stop stop-color="#8f98a3"/><stop offset=".3" stop-color="#2a2f36"/><stop offset=".5" stop-color="#c9d0d8"/><stop offset=".7" stop-color="#31363e"/><stop offset="1" stop-color="#7d858f"/></linearGradient>
    <linearGradient id="chrome" x2="0" y2="1"><stop stop-color="#fff"/><stop offset=".42" stop-color="#aab6c4"/><stop offset=".5" stop-color="#2b323c"/><stop offset=".7" stop-color="#c8d2dc"/><stop offset="1" stop-color="#5a636e"/></linearGradient>
    <rect width="320" height="320" fill="url(#steel)"/><path d="M0,96 H320 M0,224 H320 M70,0 V96 M250,96 V224" stroke="#14171b" stroke-width="4"/>
    <g fill="url(#chrome)" stroke="#14171b" stroke-width="1.6">${times(16, (index) => `<circle cx="${10 + (index % 8) * 43}" cy="${index < 8 ? 84 : 236}" r="6"/>`)}</g>
    ${figure(
      {
        skin: ['#f3dccf', '#b98a80'],
        hair: ['#24242b', '#0c0c10', '#d4dbe4'],
        iris: ['#4a0a10', '#ff3040'],
        cloth: ['#26262c', '#121216'],
        trim: 'url(#chrome)',
        line: '#08080b',
      },
      {
        lineWidth: 3,
        outfit: jacket,
        shortHair: true,
        blush: '#a03038',
        transform: 'translate(2,4) scale(.99)',
        front: `<path d="M108,176 C128,186 146,182 160,174 C174,182 192,186 212,176 C208,194 194,208 178,216 L160,222 L142,216 C126,208 112,194 108,176 Z" fill="url(#chrome)" stroke="#08080b" stroke-width="3" stroke-linejoin="round"/>
        <path d="M140,194 V208 M150,196 V214 M160,196 V216 M170,196 V214 M180,194 V208" stroke="#08080b" stroke-width="4" stroke-linecap="round"/>
        <g fill="url(#chrome)" stroke="#08080b" stroke-width="2" stroke-linejoin="round"><path d="M66,296 L34,268 L82,276 Z M82,276 L60,238 L104,262 Z M254,296 L286,268 L238,276 Z M238,276 L260,238 L216,262 Z"/><path d="M96,96 L84,52 L118,76 Z M126,70 L124,24 L148,60 Z M172,60 L196,24 L194,70 Z M202,76 L236,52 L224,96 Z"/></g>
        <path d="M92,104 C112,56 208,56 228,104 C204,76 116,76 92,104 Z" fill="#e0202e" stroke="#08080b" stroke-width="3"/>`,
      },
    )}`,
};
