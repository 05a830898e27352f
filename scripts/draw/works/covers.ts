import { cloud, glow, times } from '../scenery';
import { calico, diver } from './creatures';
import { PEOPLE } from './people';
import { person } from './person';
import {
  backdrop,
  bamboo,
  bowl,
  branch,
  counter,
  HEIGHT,
  lantern,
  moon,
  mountains,
  neonText,
  petals,
  rain,
  roof,
  shelves,
  skyline,
  snow,
  sparkles,
  stars,
  steam,
  WIDTH,
} from './scenery';

/** Draws a person whose face is at the given position. */
function personAt(name: string, x: number, y: number, size = 1.12): string {
  const look = PEOPLE[name];
  if (!look) throw new Error(`There is no person called ${name}`);
  return `<g transform="translate(${x - 160 * size},${y - 140 * size}) scale(${size})">${person(name, look)}</g>`;
}

const creatureAt = (drawing: string, x: number, y: number, size: number) =>
  `<g transform="translate(${x - 240 * size},${y - 300 * size}) scale(${size})">${drawing}</g>`;

const photo = (x: number, y: number, turn: number, inside: string) =>
  `<g transform="translate(${x},${y}) rotate(${turn})"><path d="M0,-26 V0" stroke="#1a0508" stroke-width="3"/><rect x="-46" width="92" height="112" fill="#f2dcd0"/><rect x="-38" y="8" width="76" height="76" fill="#5a1a1c"/>${inside}<rect x="-6" y="-12" width="12" height="22" rx="2" fill="#8a5a3a"/></g>`;

const tent = (x: number, y: number, size: number, color: string) =>
  `<g transform="translate(${x},${y}) scale(${size})"><path d="M-80,0 L0,-84 L80,0 Z" fill="${color}"/><path d="M-22,0 L0,-84 L22,0 Z" fill="#ffe6a0"/><path d="M0,-84 L80,0 H40 Z" fill="#000" opacity=".18"/></g>`;

/** The covers of the local server's stories. Each shows a place and some of the characters. */
export const COVERS: Record<string, string> = {
  'last-bus': `${backdrop('#101b2c', '#23384c', '#182534')}${skyline(5, 330, 280, '#0c1522', '#ffcf7a')}${glow(240, 330, 330, '#ffd98a', 0.45)}
    <g transform="translate(240,330)"><rect x="-170" y="-200" width="340" height="400" rx="34" fill="#2f7d72" stroke="#0e2a2a" stroke-width="6"/><rect x="-146" y="-130" width="292" height="190" rx="18" fill="#ffe2a0"/>
    <clipPath id="screen"><rect x="-146" y="-130" width="292" height="190" rx="18"/></clipPath><g clip-path="url(#screen)">${personAt('lin-shan', 84, -30, 0.6)}${personAt('jiang-wanzhou', 28, -36, 0.52)}<rect x="-146" y="-130" width="292" height="190" fill="#8a5a20" opacity=".28"/>${personAt('luo-tiesheng', -72, -8, 0.9)}</g>
    <path d="M0,-130 V60" stroke="#0e2a2a" stroke-width="7"/><rect x="-120" y="-188" width="240" height="46" rx="8" fill="#101820"/><text y="-153" text-anchor="middle" font-family="Noto Sans CJK SC" font-weight="700" font-size="33" fill="#ffb43c">47 路 末班</text>
    <rect x="-170" y="96" width="340" height="26" fill="#f1ead6"/><circle cx="-116" cy="150" r="25" fill="#fffbe0"/><circle cx="116" cy="150" r="25" fill="#fffbe0"/></g>${glow(124, 480, 130, '#fff6c8', 0.9)}${glow(356, 480, 130, '#fff6c8', 0.9)}
    <path d="M0,540 H480 V640 H0 Z" fill="#0e1826"/><path d="M110,548 L60,640 H180 L140,548 Z M340,548 L300,640 H420 L372,548 Z" fill="#ffe9a8" opacity=".35"/>${rain(3, '#cfe3ff', 0.6)}`,

  'chang-an': `${backdrop('#e9935a', '#f6c786', '#e0a06a')}${roof(70, '#7a3a2a', '#e9b44c')}<rect x="186" y="96" width="108" height="72" rx="4" fill="#4a2a1c" stroke="#e9b44c" stroke-width="5"/>
    <text x="240" y="146" text-anchor="middle" font-family="Noto Serif CJK SC" font-weight="700" font-size="42" fill="#ffd98a">食肆</text>${lantern(60, 200, 0.9)}${lantern(420, 200, 0.9)}
    ${personAt('a-luo', 344, 278, 1.05)}${personAt('xue-sanniang', 148, 290, 1.12)}${counter(500, '#9a6238', '#6d4024')}
    ${bowl(120, 478, 0.8, '#f4efe2', '#c9542c', '<path d="M-40,-2 C-20,-14 20,10 44,-4 M-34,4 C-10,-8 14,12 36,4" stroke="#fbe6b0" stroke-width="6" fill="none"/>')}${steam(120, 460, 0.8)}
    <g transform="translate(340,486)"><path d="M-84,0 H84 V-34 H-84 Z M-84,-38 H84 V-70 H-84 Z" fill="#d9a45c" stroke="#7a4a26" stroke-width="4"/>${times(3, (index) => `<path d="M${-76 + index * 52},-70 C${-76 + index * 52},-104 ${-28 + index * 52},-104 ${-28 + index * 52},-70 Z" fill="#fffaf0" stroke="#d8c4a0" stroke-width="3"/>`)}</g>`,

  'call-73': `${backdrop('#0a1024', '#16264a', '#0d1730')}${stars(21, 120)}<circle cx="240" cy="40" r="170" fill="#274a7a"/><path d="M90,90 C160,40 320,40 390,90 M100,130 C180,90 300,90 380,130" stroke="#4f83bd" stroke-width="14" fill="none" opacity=".7"/><path d="M240,-130 A170,170 0 0 1 240,210 A220,220 0 0 0 240,-130 Z" fill="#08101f" opacity=".5"/>
    ${times(5, (index) => `<circle cx="240" cy="250" r="${90 + index * 56}" fill="none" stroke="#7ef0c8" stroke-width="2.4" opacity="${0.55 - index * 0.1}"/>`)}
    ${creatureAt(diver, 336, 300, 0.62)}${personAt('he-ling', 150, 296, 1.12)}
    <path d="M0,520 L60,486 H420 L480,520 V640 H0 Z" fill="#26324a"/><rect x="70" y="506" width="340" height="84" rx="10" fill="#0a1c26" stroke="#5f7a9a" stroke-width="5"/><path d="M84,548 h60 l10,-24 14,46 12,-34 10,12 h40 l8,-30 16,56 12,-30 h50 l8,-12 12,22 h60" fill="none" stroke="#7ef0c8" stroke-width="4" stroke-linejoin="round"/>`,

  'missing-cat': `${backdrop('#f3d9a8', '#e8b98a', '#c98f68')}<rect x="40" y="50" width="400" height="470" fill="#3f6b5c"/><rect x="64" y="74" width="352" height="420" fill="#ffe9b8"/>${shelves(6, { board: '#a87c4c', things: ['#d9604c', '#e9b44c', '#5d8f86', '#4a6a94'], x: 64, y: 60, width: 352, rows: 4, step: 100 })}<path d="M240,74 V494 M64,240 H416" stroke="#3f6b5c" stroke-width="12"/>
    <g transform="translate(240,70) rotate(-3)"><rect x="-76" width="152" height="176" fill="#fffdf4" stroke="#c9b48a" stroke-width="3"/><text y="38" text-anchor="middle" font-family="Noto Sans CJK SC" font-weight="700" font-size="31" fill="#c2403c">寻猫启事</text><g transform="translate(-46,50) scale(.19)">${calico}</g></g>
    ${personAt('ye-fusu', 338, 338, 1)}${personAt('lin-xia', 150, 344, 1.1)}`,

  'sleepless-inn': `${backdrop('#1a2036', '#3a4468', '#7a7a98')}${moon(380, 80, 34)}${mountains(5, 300, 150, '#2a3150', 0.7)}${roof(150, '#2a1f2c', '#8a7a8c', 0.9)}<rect x="70" y="228" width="340" height="300" fill="#4a2f2a"/>${times(4, (index) => `<rect x="${92 + index * 78}" y="252" width="62" height="90" fill="#ffc86a"/><path d="M${92 + index * 78},282 h62 M${92 + index * 78},312 h62 M${113 + index * 78},252 v90 M${133 + index * 78},252 v90" stroke="#4a2f2a" stroke-width="4"/>`)}${glow(240, 300, 260, '#ffb85a', 0.5)}
    ${lantern(64, 270, 0.9)}${lantern(416, 270, 0.9)}${personAt('liu-qi', 238, 248, 0.86)}${personAt('gu-changfeng', 336, 334, 1.06)}${personAt('hua-siniang', 142, 340, 1.1)}${snow(9, 110)}`,

  'day-before': `${backdrop('#8fc8ea', '#ffe9c0', '#ffc98a')}${cloud(90, 80, 1.2, '#fff')}${cloud(400, 130, 0.9, '#fff')}<rect x="100" y="150" width="280" height="380" fill="#c96f4a"/><path d="M90,150 H390 L360,116 H120 Z" fill="#7a3a2c"/>${times(12, (index) => `<rect x="${122 + (index % 4) * 62}" y="${246 + Math.floor(index / 4) * 80}" width="40" height="54" fill="#f6e6c4"/>`)}
    <rect x="196" y="40" width="88" height="120" fill="#a8583a"/><path d="M186,44 L240,4 L294,44 Z" fill="#7a3a2c"/><circle cx="240" cy="92" r="32" fill="#fffaf0" stroke="#5a2c22" stroke-width="6"/><path d="M240,92 V70 M240,92 L254,102" stroke="#5a2c22" stroke-width="5" stroke-linecap="round"/><path d="M284,70 a50,50 0 1 1 -20,-24 m0,0 l-16,-2 m16,2 l-2,-16" fill="none" stroke="#d2382e" stroke-width="6" stroke-linecap="round"/>
    ${petals(4, 34, '#f2c14e')}${personAt('song-tinglan', 336, 316, 1.08)}${personAt('xu-nian', 146, 324, 1.1)}`,

  'wrong-script': `${backdrop('#7a1f2c', '#b3383c', '#7a1f2c')}<path d="M0,0 H120 C100,200 130,420 90,640 H0 Z M480,0 H360 C380,200 350,420 390,640 H480 Z" fill="#d9a441"/><path d="M40,0 C30,200 56,420 26,640 M80,0 C66,200 94,420 60,640 M440,0 C450,200 424,420 454,640 M400,0 C414,200 386,420 420,640" stroke="#a87826" stroke-width="7" fill="none"/>
    <path d="M20,20 L260,420 L420,360 Z" fill="#fff6d0" opacity=".28"/><g transform="translate(48,60) rotate(28)"><rect x="-30" y="-26" width="70" height="52" rx="8" fill="#2a2a32"/><rect x="40" y="-32" width="14" height="64" fill="#fffbe0"/></g>
    ${personAt('fu-shun', 240, 220, 0.86)}${personAt('lao-hu', 344, 324, 1.06)}${personAt('shen-zhaoyi', 146, 318, 1.12)}
    <g transform="translate(268,500) rotate(-7)"><rect x="-84" y="0" width="168" height="108" rx="6" fill="#22242c"/><path d="M-84,0 L-78,-34 L90,-58 L84,-22 Z" fill="#f4f1ea"/><path d="M-60,-36 l-14,34 h30 l14,-38 Z M0,-45 l-14,41 h30 l14,-46 Z M56,-53 l-14,48 h30 l10,-52 Z" fill="#22242c"/><text x="0" y="46" text-anchor="middle" font-family="Noto Sans CJK SC" font-size="25" font-weight="700" fill="#fff">第 ? 场</text><path d="M-60,66 H60 M-60,84 H20" stroke="#fff" stroke-width="4" opacity=".6"/></g>`,

  'moon-post': `${backdrop('#1c2150', '#4a4a8c', '#a88ab8')}${stars(17, 100, '#fff3cf')}${glow(240, 470, 380, '#fff0b8', 0.7)}<circle cx="240" cy="640" r="290" fill="#fbe9b4"/><g fill="#e9cf8c"><circle cx="110" cy="540" r="26"/><circle cx="330" cy="470" r="18"/><circle cx="420" cy="560" r="30"/></g>
    <g transform="translate(240,170)"><path d="M-96,150 V0 L0,-86 L96,0 V150 Z" fill="#7a5a9c"/><path d="M-112,8 L0,-98 L112,8" fill="none" stroke="#f2cf74" stroke-width="12" stroke-linejoin="round"/><circle cy="-14" r="24" fill="#ffe9a0"/><text x="0" y="54" text-anchor="middle" font-family="Noto Serif CJK SC" font-weight="700" font-size="38" fill="#ffe9a0">邮局</text></g>
    ${times(6, (index) => `<g transform="translate(${[60, 120, 410, 366, 60, 430][index]},${[150, 56, 70, 160, 250, 250][index]}) rotate(${[-14, 9, 16, -8, 12, -18][index]})"><rect x="-24" y="-15" width="48" height="30" rx="2" fill="#fffaf0"/><path d="M-24,-15 L0,4 L24,-15" fill="none" stroke="#d8a0a8" stroke-width="3"/><circle cy="5" r="4.5" fill="#d6455a"/></g>`)}
    ${personAt('a-bai', 340, 398, 1)}${personAt('yue-popo', 150, 396, 1.06)}`,

  darkroom: `${backdrop('#2a0608', '#6a1014', '#2a0608')}${glow(240, 60, 360, '#ff3a2a', 0.6)}<rect x="196" y="0" width="88" height="34" rx="8" fill="#ff5a44"/><path d="M-10,112 C120,146 360,146 490,104" fill="none" stroke="#1a0508" stroke-width="4"/>
    ${photo(70, 142, -4, '<circle cx="0" cy="36" r="12" fill="#e8b0a0"/><path d="M-24,84 C-20,54 20,54 24,84 Z" fill="#e8b0a0"/>')}${photo(178, 152, 3, '<path d="M-38,60 L-8,30 12,50 38,24 V84 H-38 Z" fill="#b3504c"/>')}${photo(300, 152, -3, '<path d="M-14,84 V34 H14 V84 Z" fill="#e8b0a0"/><circle cx="7" cy="60" r="3" fill="#5a1a1c"/>')}${photo(412, 138, 5, '<text x="0" y="60" text-anchor="middle" font-size="40" font-family="serif" fill="#e8b0a0">?</text>')}
    ${personAt('he-yiming', 350, 372, 0.98)}${personAt('ruan-qing', 166, 362, 1.2)}<rect width="${WIDTH}" height="${HEIGHT}" fill="#c01818" opacity=".34" style="mix-blend-mode:multiply"/>
    <path d="M40,560 H440 L470,640 H10 Z" fill="#1f0a0c"/><path d="M70,572 H226 L220,628 H52 Z" fill="#c2483c" opacity=".7"/>`,

  'sea-library': `${backdrop('#0f5a6c', '#0d3f5a', '#08243c')}${shelves(13, { board: '#1c5560', things: ['#3f8f93', '#e8846c', '#d9c27a', '#2f6f86', '#7fb8a8'], rows: 5, step: 120, y: 40 })}<rect width="${WIDTH}" height="${HEIGHT}" fill="#0a3a52" opacity=".45"/>
    <path d="M120,0 L40,640 H180 L210,0 Z M330,0 L300,640 H420 L400,0 Z" fill="#a8f0ee" opacity=".12"/>
    <g transform="translate(250,116)"><path d="M-170,10 C-120,-60 40,-70 120,-10 C150,8 176,0 200,-34 C206,-10 200,10 186,22 C204,30 214,46 212,66 C184,56 150,44 120,40 C40,70 -130,76 -170,10 Z" fill="#5f9fb8"/><path d="M-166,16 C-120,50 0,54 80,36 C20,72 -130,76 -166,16 Z" fill="#cfe9ee"/><circle cx="-116" cy="2" r="6" fill="#0d2c3e"/></g>
    ${personAt('zhang-guanzhang', 146, 322, 1.08)}${personAt('a-shan', 334, 332, 1.08)}<g fill="none" stroke="#c9f6f4" stroke-width="3" opacity=".8">${times(20, (index) => `<circle cx="${(index * 83) % 476}" cy="${(index * 137) % 630}" r="${4 + (index % 5) * 3}"/>`)}</g>`,

  'royal-ledger': `${backdrop('#e9dcc0', '#d8c08f')}${branch(-10, 40, 1.2, '#6a4632', '#f3a0a8')}<circle cx="350" cy="150" r="104" fill="#f8efd8" stroke="#7a4a2c" stroke-width="14"/>${bamboo(4, '#8faf7a', '#6f9460', 3)}
    ${personAt('zhong-shu', 244, 208, 0.84)}${personAt('xiao-heng', 338, 318, 1.1)}${personAt('xiao-baose', 146, 326, 1.08)}${counter(506, '#8a5434', '#65391f')}
    <g transform="translate(240,516)"><rect x="-170" y="-42" width="340" height="84" rx="6" fill="none" stroke="#4a2416" stroke-width="13"/><path d="M-170,-12 H170" stroke="#4a2416" stroke-width="8"/>${times(9, (index) => `<path d="M${-144 + index * 36},-42 V42" stroke="#c9a05c" stroke-width="3"/><ellipse cx="${-144 + index * 36}" cy="${index % 2 ? -30 : -22}" rx="14" ry="7" fill="#a8432c"/>${times(3, (bead) => `<ellipse cx="${-144 + index * 36}" cy="${4 + bead * 13 + (index % 3 === 0 && bead === 2 ? 2 : 0)}" rx="14" ry="6" fill="#a8432c"/>`)}`)}</g>`,

  'last-tournament': `${backdrop('#9fd0e6', '#f3ecd0')}${cloud(80, 200, 1.1, '#fff')}${mountains(7, 260, 120, '#8fb5a8', 0.7)}${mountains(3, 330, 90, '#6f9a84', 0.7)}<path d="M-10,40 C120,74 360,74 490,36 V120 C360,156 120,156 -10,122 Z" fill="#c2303a"/><text x="240" y="122" text-anchor="middle" font-family="Noto Serif CJK SC" font-weight="700" font-size="46" fill="#ffe9a0">武林大会</text>
    ${personAt('wu-chen', 236, 240, 0.9)}${personAt('jin-buhuan', 138, 322, 1.08)}${personAt('ye-xiaodao', 334, 330, 1.08)}
    <g transform="translate(244,540)"><path d="M-92,30 C-98,-44 -40,-70 20,-62 C76,-56 96,-20 92,30 C88,70 -84,74 -92,30 Z" fill="#f6b2b0" stroke="#4a3540" stroke-width="4"/><path d="M-64,-40 L-74,-82 L-34,-62 Z M2,-62 L24,-92 L36,-52 Z" fill="#ee9a98" stroke="#4a3540" stroke-width="4" stroke-linejoin="round"/><ellipse cx="-26" cy="4" rx="30" ry="22" fill="#ee9a98" stroke="#4a3540" stroke-width="4"/><ellipse cx="-36" cy="4" rx="5" ry="8" fill="#8a4a50"/><ellipse cx="-16" cy="4" rx="5" ry="8" fill="#8a4a50"/><circle cx="-54" cy="-24" r="6" fill="#4a3540"/><circle cx="4" cy="-28" r="6" fill="#4a3540"/><path d="M-70,40 C-30,62 50,62 86,36" stroke="#d2382e" stroke-width="12" fill="none"/><circle cx="6" cy="56" r="13" fill="#d2382e"/></g>`,

  'neon-pawn': `${backdrop('#160a2e', '#3d1650', '#120a28')}${skyline(17, 420, 330, '#140b2a', '#ff7ad0')}${neonText(240, 120, '当', '#ff4fae', 120)}${neonText(86, 90, '记', '#46f0e4', 52)}${neonText(86, 154, '忆', '#46f0e4', 52)}${neonText(394, 90, '典', '#46f0e4', 52)}${neonText(394, 154, '押', '#46f0e4', 52)}
    ${personAt('jiu-shu', 240, 250, 0.94)}${personAt('bai-lu', 342, 336, 1.04)}${personAt('luo', 144, 336, 1.08)}${counter(536, '#5a3a7a', '#2a1a40')}
    ${[110, 240, 370].map((x, index) => `${glow(x, 520, 60, ['#46f0e4', '#ffd65c', '#ff7ad0'][index] ?? '', 0.9)}<path d="M${x - 17},536 v-40 a17,17 0 0 1 34,0 v40 Z" fill="#fff" fill-opacity=".25" stroke="#fff" stroke-width="2.4"/><circle cx="${x}" cy="512" r="9" fill="${['#46f0e4', '#ffd65c', '#ff7ad0'][index]}"/>`).join('')}${rain(12, '#ff9fe0', 0.3)}`,

  'house-rules': `${backdrop('#f6e3c4', '#e9c79a')}<rect x="40" y="40" width="180" height="190" fill="#8fcbe6" stroke="#fff" stroke-width="13"/><path d="M130,40 V230 M40,135 H220" stroke="#fff" stroke-width="8"/>${cloud(110, 110, 0.7, '#fff')}
    <g transform="translate(264,44) rotate(2)"><rect width="176" height="190" fill="#fffdf4" stroke="#c9b48a" stroke-width="3"/><text x="88" y="40" text-anchor="middle" font-family="Noto Sans CJK SC" font-weight="700" font-size="27" fill="#c2403c">合租公约</text><g stroke="#6a6a72" stroke-width="5"><path d="M22,68 H150 M22,92 H136 M22,116 H152 M22,140 H110 M22,164 H140"/></g><path d="M18,118 C60,106 120,128 158,112" stroke="#d2382e" stroke-width="6" fill="none"/></g>
    ${personAt('huo-linyuan', 342, 332, 1.04)}${personAt('cheng-ye', 142, 334, 1.06)}${counter(520, '#fff8ea', '#c98f5c')}
    <g transform="translate(240,516)"><ellipse cx="0" cy="0" rx="74" ry="16" fill="#3a3a44"/><path d="M74,-2 L150,-20" stroke="#3a3a44" stroke-width="13" stroke-linecap="round"/><path d="M-40,-4 C-30,-20 30,-20 42,-4 C20,8 -20,8 -40,-4 Z" fill="#2a1c1a"/></g>${steam(240, 496, 0.9, '#8a8a94')}`,

  snowline: `${backdrop('#3f6fa0', '#a8cbe6', '#f3dcc8')}<path d="M-20,420 L130,130 L200,240 L300,60 L420,300 L500,220 V640 H-20 Z" fill="#6d8fb3"/><path d="M130,130 L84,220 L118,204 L140,230 L166,196 L184,216 Z M300,60 L238,172 L276,152 L304,190 L330,150 L364,190 Z" fill="#fff"/><path d="M300,60 L420,300 L500,220 V640 H320 L350,320 Z" fill="#4f7196" opacity=".6"/>
    ${mountains(5, 400, 60, '#e9f1f7', 0.4)}${tent(76, 380, 0.7, '#e8862c')}${tent(420, 372, 0.6, '#d2382e')}${personAt('a-cuo', 240, 316, 0.9)}${personAt('qin-lan', 346, 388, 1.02)}${personAt('ci-ren', 140, 384, 1.04)}${snow(23, 120)}`,

  'shop-1998': `${backdrop('#8fd0d6', '#fbe6b8')}<rect x="30" y="40" width="420" height="84" rx="6" fill="#c2403c"/><text x="240" y="98" text-anchor="middle" font-family="Noto Sans CJK SC" font-weight="700" font-size="46" fill="#fff6dc">玉兰小卖部</text>
    <rect x="44" y="124" width="392" height="420" fill="#f3d9a4"/>${shelves(10, { board: '#a8703c', things: ['#e8604c', '#7fc4a8', '#ffd65c', '#6fa8d0', '#f3a0b0'], kind: 'jars', x: 44, y: 112, width: 392, rows: 3, step: 92 })}
    <path d="M20,124 H460 L476,164 H4 Z" fill="#fff6e4"/>${times(7, (index) => `<path d="M${24 + index * 64},124 h32 l2,40 h-36 Z" fill="#e8604c"/>`)}
    ${personAt('lao-wei', 354, 326, 0.94)}${personAt('zhou-yulan', 166, 340, 1.16)}${counter(520, '#c98f5c', '#8a5a34')}
    <g transform="translate(352,500)"><rect x="-60" y="-62" width="120" height="82" rx="10" fill="#d2382e"/><circle cy="-18" r="24" fill="#fff6dc" stroke="#7a1f1a" stroke-width="3"/>${times(10, (index) => `<circle cy="-35" r="3.6" fill="#7a1f1a" transform="translate(0,0) rotate(${index * 32} 0 -18)"/>`)}<path d="M-66,-64 C-60,-92 60,-92 66,-64 L46,-58 C36,-72 -36,-72 -46,-58 Z" fill="#9a241e"/></g>
    ${sparkles(6, 14, '#fff6dc')}`,
};
