import { glow, times } from '../scenery';
import { calico, diver, yearBeast } from './creatures';
import {
  backdrop,
  bokeh,
  bowl,
  branch,
  HEIGHT,
  lantern,
  lattice,
  leaves,
  lighthouse,
  moon,
  mountains,
  neonText,
  petals,
  rain,
  roof,
  shelves,
  signText,
  skyline,
  snow,
  sparkles,
  stars,
  steam,
  strewn,
  WIDTH,
  waves,
} from './scenery';

type Portrait = {
  scene: string;
  /** Drawn in front of the figure. */
  foreground?: string;
  /** Drawn instead of the figure in `PEOPLE`. */
  creature?: string;
};

const clockFace = (x: number, y: number, radius: number) =>
  `<g transform="translate(${x},${y})"><circle r="${radius}" fill="#f7e3ae" stroke="#6b4a2a" stroke-width="14"/><circle r="${radius * 0.84}" fill="none" stroke="#a87c3c" stroke-width="3"/>${times(12, (index) => `<rect x="-5" y="${-radius * 0.8}" width="10" height="${radius * 0.14}" fill="#5a3a26" transform="rotate(${index * 30})"/>`)}<path d="M0,0 L${-radius * 0.4},${-radius * 0.245} M0,0 L${radius * 0.2},${-radius * 0.64}" stroke="#3a2418" stroke-width="9" stroke-linecap="round"/></g>`;

const raven = (x: number, y: number, size: number) =>
  `<path transform="translate(${x},${y}) scale(${size})" d="M-60,-6 C-40,-30 -16,-26 0,-8 C16,-28 42,-30 62,-8 C44,-12 30,-4 18,8 C12,18 -10,20 -16,8 C-28,-4 -44,-10 -60,-6 Z" fill="#1a1728"/>`;

const mapleLeaf = 'M0,-10 L3,-4 10,-6 6,1 11,5 3,6 0,12 -3,6 -11,5 -6,1 -10,-6 -3,-4 Z';

/** The characters that are works themselves, not just roles in stories. */
export const PORTRAITS: Record<string, Portrait> = {
  'lin-xia': {
    scene: `${backdrop('#21425c', '#2f6b7c')}
      ${shelves(4, { board: '#dfe9ec', things: ['#f4c542', '#e8604c', '#7cc5b0', '#f3f0e6', '#5a8fc4', '#f19a4a'], kind: 'goods', rows: 6, step: 100 })}
      <rect width="${WIDTH}" height="${HEIGHT}" fill="#fff4d2" opacity=".16"/><rect x="60" y="0" width="360" height="14" fill="#fffdf2"/>${glow(240, 6, 260, '#fffbe0', 0.75)}`,
    foreground: rain(8, '#ffffff', 0.22),
  },
  'shen-yan': {
    scene: `${backdrop('#5a4632', '#3b2d20')}${shelves(9, { board: '#7c5a38', things: ['#c9a66b', '#a3472f', '#5d7358', '#e3d4b4', '#41586a', '#8a6a45'], rows: 6, step: 108 })}
      ${glow(90, 150, 240, '#ffd892', 0.55)}<rect width="${WIDTH}" height="${HEIGHT}" fill="#2a1a0c" opacity=".22"/>`,
    foreground: `<g transform="translate(0,560)"><path d="M20,40 L200,14 L240,34 L280,14 L460,40 V96 H20 Z" fill="#f6ecd4" stroke="#8a6a45" stroke-width="3"/><path d="M240,34 V96" stroke="#8a6a45" stroke-width="3"/>${times(6, (index) => `<path d="M${52 + index * 26},${40 - index * 3} V90 M${300 + index * 26},${24 + index * 3} V90" stroke="#5a4632" stroke-width="3" stroke-dasharray="5 4" opacity=".55"/>`)}</g>`,
  },
  'cheng-ye': {
    scene: `${backdrop('#7f93a3', '#d8dee2')}<path d="M0,90 H480 V520 H0 Z" fill="#d5382c"/><rect y="120" width="480" height="130" fill="#29394a"/><path d="M20,124 L120,124 L60,246 H20 Z M300,124 h60 l-60,122 h-60 Z" fill="#9fc3d8" opacity=".5"/>
      <rect y="292" width="480" height="22" fill="#fff"/><rect y="322" width="480" height="10" fill="#f4d23c"/><rect x="30" y="58" width="150" height="34" rx="8" fill="#3a4a5a"/><rect x="46" y="40" width="54" height="30" rx="12" fill="#4aa8ff"/><rect x="108" y="40" width="54" height="30" rx="12" fill="#ff5a4a"/>${glow(74, 54, 90, '#4aa8ff', 0.6)}${glow(136, 54, 90, '#ff5a4a', 0.6)}`,
  },
  'huo-linyuan': {
    scene: `${backdrop('#cfd6dc', '#8f9aa6')}<rect y="70" width="480" height="250" fill="#25303c"/><path d="M0,86 H480 V304 H0 Z" fill="#3a4b5d"/>${bokeh(4, ['#ffe3a0', '#8fd0ff', '#ffffff'], { count: 20, from: 90, to: 290 })}
      <rect x="228" y="60" width="24" height="290" fill="#dfe5ea"/><rect y="40" width="480" height="16" fill="#6c7883"/>
      ${[60, 150, 330, 420].map((x) => `<path d="M${x},50 V96" stroke="#4a5560" stroke-width="7"/><path d="M${x - 20},130 L${x},94 L${x + 20},130 Z" fill="none" stroke="#f2c14e" stroke-width="9" stroke-linejoin="round"/>`).join('')}
      <rect y="330" width="480" height="320" fill="#4f8fb0"/><rect y="330" width="480" height="14" fill="#3b7290"/>`,
  },
  'jiang-wanzhou': {
    scene: `${backdrop('#1b2633', '#2f3e4c', '#141c26')}${skyline(3, 470, 360, '#16202c', '#ffd37a')}${glow(90, 130, 170, '#4a8cff', 0.55)}${glow(400, 150, 170, '#ff4a4a', 0.5)}
      <path d="M-10,396 L490,356 V386 L-10,428 Z" fill="#f4d23c"/>${times(9, (index) => `<path d="M${index * 60 - 20},${428 - index * 4.6} l26,-34 h20 l-26,34 Z" fill="#22242c"/>`)}`,
    foreground: rain(21, '#bcd4f0', 0.45),
  },
  'gu-changfeng': {
    scene: `${backdrop('#f0b56a', '#f6d9a4', '#e9b684')}<circle cx="360" cy="130" r="66" fill="#fff0c8"/>${mountains(5, 330, 150, '#c98a5c')}${mountains(9, 430, 140, '#9a6448')}
      <g transform="translate(66,120)"><path d="M0,-90 V420" stroke="#5a3a26" stroke-width="11"/><path d="M6,-80 H92 C84,-40 100,0 88,60 H6 Z" fill="#b3303c"/>${signText(49, 14, '酒', '#fff0c8', 58)}</g>
      <g fill="#c2502c">${strewn(7, 16, `<path d="${mapleLeaf}"/>`, { small: 0.7, large: 1.8 })}</g>`,
  },
  'su-wantang': {
    scene: `${backdrop('#2a4550', '#5f8484', '#24383f')}${lattice(240, 190, 176, '#1f2f33', '#e9efd8')}${glow(240, 190, 220, '#f4f7dc', 0.45)}${branch(262, 46, 1.1, '#3a2c28', '#f6f3ea')}`,
    foreground: `<g transform="translate(56,470)"><rect x="-7" y="40" width="34" height="90" rx="4" fill="#efe6cf"/><path d="M10,40 C-8,16 8,2 10,-24 C14,2 30,16 10,40 Z" fill="#ffb84a"/>${glow(10, 10, 100, '#ffce7a', 0.8)}</g>`,
  },
  'du-zhong': {
    scene: `${backdrop('#e8dfc4', '#c9bd94')}<g>${times(42, (index) => {
      const [x, y] = [(index % 6) * 82 - 4, Math.floor(index / 6) * 66 + 6];
      return `<rect x="${x}" y="${y}" width="76" height="60" rx="3" fill="${index % 2 ? '#a87444' : '#b5824f'}" stroke="#6e4827" stroke-width="3"/><circle cx="${x + 38}" cy="${y + 42}" r="5" fill="#e3b75a"/><rect x="${x + 20}" y="${y + 12}" width="36" height="16" fill="#f6ecd4"/><path d="M${x + 27},${y + 20} h22" stroke="#6e4827" stroke-width="3"/>`;
    })}</g>${glow(80, 80, 300, '#fff6d8', 0.6)}`,
    foreground: leaves(5, ['#7f9a62', '#5f7d49', '#a3b97e'], 8, 500),
  },
  'pei-qing': {
    scene: `${backdrop('#d8e2e8', '#f4ead8', '#e4cba8')}${mountains(3, 300, 170, '#aebccb', 0.7)}${mountains(12, 400, 110, '#8c9db0', 0.7)}
      ${[50, 420, 348]
        .map(
          (x, index) =>
            `<g transform="translate(${x},${90 + index * 30})"><path d="M0,-80 V460" stroke="#4a3528" stroke-width="9"/><path d="M4,-72 C40,-86 60,-54 ${index ? -90 : 96},-66 C${index ? -70 : 84},-30 ${index ? -96 : 100},-6 ${index ? -84 : 88},26 C50,12 36,40 4,22 Z" fill="#b3303c"/></g>`,
        )
        .join('')}${snow(14, 60)}`,
  },
  'xie-wujiu': {
    scene: `${backdrop('#151a3c', '#31407a', '#6a7fb8')}${moon(350, 120, 62, '#eef2ff')}${mountains(8, 300, 110, '#232c5c', 0.6)}${waves(420, ['#2b3870', '#232d5e', '#1b234c'])}
      ${[
        [70, 400],
        [130, 470],
        [420, 430],
        [384, 500],
        [40, 520],
      ]
        .map(
          ([x, y]) =>
            `${glow(Number(x), Number(y), 46, '#ffb86b', 0.8)}<path d="M${Number(x) - 18},${y} c0,16 36,16 36,0 c-8,-4 -10,-14 -18,-22 c-8,8 -10,18 -18,22 Z" fill="#ff9f8a"/>`,
        )
        .join('')}${stars(4, 60)}`,
    foreground: `${glow(240, 650, 220, '#aab8ff', 0.4)}`,
  },
  'bai-li': {
    scene: `${backdrop('#3a2250', '#8a3a6a', '#e8788a')}${lantern(70, 150, 1.25)}${lantern(410, 110, 1)}${lantern(150, 70, 0.7)}${lantern(360, 240, 0.7)}${bokeh(7, ['#ffd27a', '#ff9fb0'], { count: 18 })}${petals(6, 26, '#ffd9e0')}`,
    foreground: `${bowl(112, 556, 0.95, '#fffaf0', '#f6e3c0', '<g fill="#fff" stroke="#e8c9b0" stroke-width="2"><circle cx="-24" r="15"/><circle cx="4" cy="3" r="15"/><circle cx="30" cy="-2" r="13"/></g><circle cx="2" cy="-2" r="5" fill="#d64a5e"/>')}${steam(112, 540, 0.7)}`,
  },
  'nian-nian': {
    scene: `${backdrop('#7d1626', '#c93434', '#f07a3c')}${roof(96, '#5a1420', '#e9b44c')}${lantern(64, 250, 1.1, '#ff5a3c')}${lantern(420, 260, 1.1, '#ff5a3c')}${snow(5, 60)}`,
    creature: yearBeast,
    foreground: bowl(
      396,
      560,
      0.8,
      '#f4f1ea',
      '#f0e3c8',
      '<g fill="#fffdf6" stroke="#d8c4a0" stroke-width="2"><path d="M-48,4 c6,-22 40,-22 46,0 c-12,10 -34,10 -46,0 Z M2,2 c6,-20 38,-20 44,0 c-12,10 -32,10 -44,0 Z"/></g>',
    ),
  },
  'wu-ya': {
    scene: `${backdrop('#241a44', '#5a3a7a', '#c97a6a')}${clockFace(240, 220, 190)}<rect width="${WIDTH}" height="${HEIGHT}" fill="#241a44" opacity=".32"/>${raven(70, 90, 0.8)}${raven(410, 60, 0.6)}${raven(430, 330, 0.9)}${raven(50, 350, 0.55)}${sparkles(9, 20, '#ffe3a0')}`,
  },
  'ling-qi': {
    scene: `${backdrop('#0b3a52', '#0d2c46', '#071a2e')}<path d="M60,0 L0,420 H150 L180,0 Z M260,0 L240,500 H330 L330,0 Z M420,0 L440,380 H520 L480,0 Z" fill="#7fd8e0" opacity=".1"/>
      ${mountains(4, 590, 70, '#0a2236')}<g fill="none" stroke="#9fe6ee" stroke-width="3" opacity=".7">${times(18, (index) => `<circle cx="${(index * 97) % 470}" cy="${(index * 151) % 600}" r="${4 + (index % 5) * 3}"/>`)}</g>
      <g fill="#e8846c"><path d="M20,640 C16,560 40,540 34,490 M34,560 C60,540 62,520 60,496 M430,640 C426,570 452,560 448,510 M448,580 C470,560 470,548 470,530" stroke="#e8846c" stroke-width="13" fill="none" stroke-linecap="round"/></g>`,
    creature: diver,
  },
  'lu-xinghe': {
    scene: `${backdrop('#060a1c', '#101a3a', '#1d2a55')}${stars(11, 130)}<circle cx="150" cy="250" r="230" fill="#c1553a"/><path d="M-70,200 C20,180 120,230 220,200 C280,184 330,190 370,196 M-60,280 C60,250 160,310 360,270 M-20,350 C80,330 200,380 330,340" stroke="#a03f2a" stroke-width="22" fill="none" opacity=".6"/><circle cx="90" cy="180" r="26" fill="#a84a32" opacity=".7"/><circle cx="210" cy="310" r="18" fill="#a84a32" opacity=".7"/>
      <path d="M150,20 A230,230 0 0 1 150,480 A260,260 0 0 0 150,20 Z" fill="#2a1230" opacity=".55"/><circle cx="424" cy="86" r="9" fill="#9fd4ff"/>${glow(424, 86, 40, '#6fb8ff', 0.9)}`,
  },
  luo: {
    scene: `${backdrop('#120a2e', '#3a1654', '#0e1636')}${skyline(8, 520, 470, '#150e30', '#46f0e4')}${neonText(88, 130, '寻', '#ff4fae', 84)}${neonText(400, 150, '夜', '#46f0e4', 70)}${neonText(400, 236, '班', '#46f0e4', 70)}`,
    foreground: rain(31, '#8fe8ff', 0.4),
  },
  'song-tinglan': {
    scene: `${backdrop('#2b2440', '#4a3a5c')}<g fill="#3a3052">${times(35, (index) => `<path d="M${(index % 5) * 100 - 6},${Math.floor(index / 5) * 92} h88 v80 h-88 Z m10,10 l34,30 34,-30 Z" fill-rule="evenodd"/>`)}</g>
      <rect x="262" y="46" width="160" height="60" rx="10" fill="#1d1728" stroke="#6a5a80" stroke-width="5"/><text x="342" y="88" text-anchor="middle" font-family="sans-serif" font-weight="700" font-size="32" fill="#ff6a5a">ON AIR</text>${glow(342, 76, 140, '#ff5a4a', 0.5)}${glow(60, 320, 170, '#ffc98a', 0.5)}`,
    foreground: `<g transform="translate(392,500)"><path d="M80,150 L20,60 L-26,20" stroke="#2a2733" stroke-width="13" fill="none" stroke-linecap="round"/><rect x="-74" y="-46" width="56" height="92" rx="28" fill="#c9ccd6" stroke="#2a2733" stroke-width="4" transform="rotate(-38 -46 0)"/><path d="M-78,-6 l44,34 M-66,-22 l44,34 M-54,-36 l42,32" stroke="#7d8394" stroke-width="4"/></g>`,
  },
  'xu-nian': {
    scene: `${backdrop('#d9c39a', '#b99a68')}<rect x="14" y="16" width="452" height="440" fill="#c79a5c" stroke="#7a5430" stroke-width="12"/>
      ${[
        [60, 70, '#fff'],
        [340, 50, '#ffe98a'],
        [380, 190, '#fff'],
        [40, 220, '#ffd2c4'],
        [180, 40, '#cfe8f0'],
        [330, 320, '#fff'],
        [70, 350, '#ffe98a'],
      ]
        .map(
          ([x, y, color], index) =>
            `<g transform="translate(${x},${y}) rotate(${(index % 3) * 7 - 6})"><rect width="78" height="84" fill="${color}" stroke="#0002"/><path d="M12,24 h54 M12,38 h44 M12,52 h50" stroke="#8a7a68" stroke-width="4"/><circle cx="39" cy="6" r="6" fill="#d2382e"/></g>`,
        )
        .join(
          '',
        )}<path d="M98,80 L376,62 L416,200 L76,232 L108,362 L366,330" fill="none" stroke="#d2382e" stroke-width="3"/>`,
  },
  'han-shifu': {
    scene: `${backdrop('#8fc3d8', '#d9ecec')}${mountains(6, 280, 80, '#7fae86')}${mountains(2, 340, 50, '#a9c774')}<path d="M0,330 H480 V420 H0 Z" fill="#e8cf7a"/>
      <path d="M0,0 H480 V640 H0 Z M36,60 C36,40 50,30 70,30 H410 C430,30 444,40 444,60 V390 H36 Z" fill="#3f6b4c" fill-rule="evenodd"/><path d="M240,30 V390 M36,130 H444" stroke="#2f5239" stroke-width="12"/><rect y="404" width="480" height="14" fill="#e9c25a"/>`,
    foreground: `<g transform="translate(404,548)"><path d="M-36,-60 H36 L30,70 H-30 Z" fill="#f3f1e8" stroke="#4a3540" stroke-width="3"/><path d="M36,-40 C70,-44 70,20 33,24" fill="none" stroke="#f3f1e8" stroke-width="11"/><path d="M0,-34 l7,15 16,2 -12,11 3,16 -14,-8 -14,8 3,-16 -12,-11 16,-2 Z" fill="#d2382e"/><rect x="-40" y="-68" width="80" height="11" fill="#d2382e"/></g>${steam(404, 474, 0.6)}`,
  },
  'tuan-zi': {
    scene: `${backdrop('#6a4a34', '#4a3222')}${shelves(15, { board: '#8a6240', things: ['#d9604c', '#e9b44c', '#5d8f86', '#efe3c8', '#4a6a94', '#a85f7c'], rows: 6, step: 106 })}${glow(380, 90, 240, '#ffdf9a', 0.6)}`,
    creature: calico,
  },
  'tang-xiaojiao': {
    scene: `${backdrop('#2a1a22', '#6a2422', '#c9462a')}${bokeh(12, ['#ffb04a', '#ff6a3c', '#ffe08a'], { count: 30, to: 420 })}
      <g stroke="#3a1a14" stroke-width="4"><path d="M30,0 V60 M84,0 V40 M420,0 V70"/></g>${[
        [30, 60],
        [84, 44],
        [420, 70],
        [452, 40],
      ]
        .map(
          ([x, y]) =>
            `<g transform="translate(${x},${y})">${times(6, (index) => `<path d="M0,${index * 15} c-16,4 -22,16 -18,30 c10,-6 16,-14 18,-30 c4,16 10,24 20,28 c2,-14 -4,-24 -20,-28 Z" fill="${index % 2 ? '#e8382a' : '#c2281f'}"/>`)}</g>`,
        )
        .join('')}`,
    foreground: `<g transform="translate(96,560)"><path d="M-120,-10 H120 C110,70 60,100 0,100 C-60,100 -110,70 -120,-10 Z" fill="#2a2730"/><ellipse cy="-10" rx="120" ry="26" fill="#3d3944"/><ellipse cy="-8" rx="106" ry="20" fill="#d8452a"/><g fill="#ffcf6a"><circle cx="-50" cy="-10" r="8"/><circle cx="20" cy="-14" r="7"/><circle cx="62" cy="-6" r="8"/></g><path d="M-26,-6 l26,-8 M-70,-4 l18,8 M34,0 l22,-6" stroke="#7fae4a" stroke-width="6" stroke-linecap="round"/></g>${steam(86, 520, 0.9)}`,
  },
  'ye-fusu': {
    scene: `${backdrop('#e6f1d6', '#b9d79a')}<g stroke="#fff" stroke-width="9" fill="none"><path d="M240,-20 V640 M100,0 V640 M380,0 V640 M0,140 L240,20 L480,140 M0,300 H480"/></g>${leaves(11, ['#5f8f4a', '#7fae5a', '#3f7446', '#a3c46a'], 34)}${glow(360, 60, 220, '#fffbe0', 0.8)}`,
    foreground: leaves(19, ['#4a7f42', '#6fa052'], 9, 500),
  },
  'fang-apo': {
    scene: `${backdrop('#ffcf9a', '#ffe6c2', '#9fd4dc')}<circle cx="120" cy="190" r="58" fill="#fff3d0"/>${waves(310, ['#5fb0c0', '#3f93aa', '#2f7c96'])}
      <g transform="translate(370,320)"><path d="M-90,0 H80 C70,36 50,44 0,44 C-50,44 -80,36 -90,0 Z" fill="#b0503c"/><path d="M-4,0 V-140 M-4,-136 C60,-110 66,-40 52,-14 H-4 Z" fill="#f6ead0" stroke="#6a4632" stroke-width="5"/></g>
      <path d="M0,36 C120,80 360,80 480,30" stroke="#8a6a4a" stroke-width="4" fill="none"/>${times(7, (index) => `<path transform="translate(${36 + index * 68},${56 + Math.sin((index / 6) * Math.PI) * 18})" d="M0,0 C14,14 14,44 0,58 C-14,44 -14,14 0,0 Z M-9,70 L0,56 L9,70 Z" fill="${index % 2 ? '#c9d4d8' : '#e3b98a'}"/>`)}`,
  },
  'zhou-du': {
    scene: `${backdrop('#17324a', '#3f6f8a', '#f0b58a')}${lighthouse(392, 390, 1.35)}${waves(400, ['#2f6078', '#234c62', '#193a4e'])}${stars(6, 36)}<path d="M300,400 C330,376 450,370 480,392 V440 H290 Z" fill="#22303a"/>`,
  },
};
