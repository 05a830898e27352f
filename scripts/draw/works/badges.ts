import { cloud, glow, times } from '../scenery';
import {
  backdrop,
  bowl,
  lighthouse,
  moon,
  mountains,
  rain,
  skyline,
  steam,
  waves,
} from './scenery';

const OUTLINE = 'stroke="#4a3540" stroke-width="7" stroke-linejoin="round" stroke-linecap="round"';

/** An ear of wheat with its stalk, which starts at the origin and leans by the given angle. */
const wheatEar = (angle: number) =>
  `<g transform="translate(240,500) rotate(${angle})"><path d="M0,0 V-330" fill="none" ${OUTLINE} style="stroke:#8a9a4a;stroke-width:11"/>${times(
    5,
    (index) =>
      [-1, 1]
        .map(
          (side) =>
            `<ellipse cx="${side * 20}" cy="${-170 - index * 36}" rx="14" ry="25" fill="#f0bf4a" transform="rotate(${side * 24} ${side * 20} ${-170 - index * 36})" ${OUTLINE} style="stroke-width:5"/>`,
        )
        .join(''),
  )}<ellipse cy="-356" rx="13" ry="26" fill="#f0bf4a" ${OUTLINE} style="stroke-width:5"/></g>`;

/** The avatars of predefined authors. */
export const BADGES: Record<string, string> = {
  xiaoman: `${backdrop('#bfe3df', '#fbeecb', '#dfe9a8')}<circle cx="322" cy="196" r="46" fill="#fff8dc"/>${[-24, 24, 0].map(wheatEar).join('')}`,
  zhouyuan: `${backdrop('#9fc4dc', '#f6dcc0')}${mountains(9, 330, 70, '#7f9fb8', 0.7)}<path d="M100,360 H380 L326,440 H154 Z" fill="#fffaf2" ${OUTLINE}/><path d="M166,360 L240,214 L314,360 Z" fill="#fffaf2" ${OUTLINE}/><path d="M240,214 V360" fill="none" ${OUTLINE} style="stroke-width:5"/>${waves(424, ['#4f8fb0', '#3c7696'])}`,
  'milk-tea': `${backdrop('#ffe1c9', '#ffc9b0')}<path d="M150,190 H330 L306,470 H174 Z" fill="#c98a5c" ${OUTLINE}/><path d="M158,260 H322 L306,470 H174 Z" fill="#a8683f"/><g fill="#3a241c">${times(13, (index) => `<circle cx="${192 + (index % 5) * 24}" cy="${452 - Math.floor(index / 5) * 24}" r="11"/>`)}</g><rect x="134" y="166" width="212" height="34" rx="14" fill="#fffaf2" ${OUTLINE}/><path d="M252,166 L284,56" ${OUTLINE} style="stroke:#e8604c;stroke-width:20"/>`,
  umbrella: `${backdrop('#8fa9b0', '#c9d6d2', '#8fa9a0')}${rain(5, '#ffffff', 0.6)}<path d="M90,330 C96,210 170,150 240,150 C310,150 384,210 390,330 C360,306 320,306 290,330 C270,306 210,306 190,330 C160,306 120,306 90,330 Z" fill="#b3503c" ${OUTLINE}/><path d="M240,150 V130 M190,330 C190,240 216,180 240,150 C264,180 290,240 290,330" fill="none" ${OUTLINE}/><path d="M240,320 V460 C240,490 282,490 282,462" fill="none" ${OUTLINE} style="stroke-width:12"/>`,
  'night-lamp': `${backdrop('#141a33', '#3a3f6a')}${moon(330, 190, 62)}${skyline(6, 480, 240, '#0d1226', '#ffd37a')}`,
  tit: `${backdrop('#cfe6d8', '#f3ead0')}<path d="M60,430 C160,400 320,420 440,390" fill="none" ${OUTLINE} style="stroke:#7a5a40;stroke-width:16"/><path d="M150,330 C130,250 170,180 240,180 C310,180 340,240 336,300 C334,370 280,410 226,404 C190,400 160,370 150,330 Z" fill="#f3d35c" ${OUTLINE}/><path d="M158,262 C160,200 200,178 240,180 C300,182 330,220 334,262 C300,240 280,262 240,258 C210,256 190,250 158,262 Z" fill="#2f3a4a"/><ellipse cx="292" cy="262" rx="34" ry="22" fill="#fff"/><circle cx="282" cy="236" r="8" fill="#fff"/><path d="M334,250 L372,262 L334,276 Z" fill="#4a3540"/><path d="M156,300 C110,330 90,380 84,430 C130,410 180,380 200,330 Z" fill="#5f8f9c" ${OUTLINE}/><path d="M220,404 V424 M256,402 V420" ${OUTLINE}/>`,
  cactus: `${backdrop('#f9e6c8', '#f3c9a8')}<path d="M200,400 V220 C200,150 280,150 280,220 V400 Z" fill="#5f9a6a" ${OUTLINE}/><path d="M200,330 H160 C130,330 130,290 130,260 C130,236 164,236 164,260 V296 H200 M280,300 H316 V262 C316,238 350,238 350,262 C350,300 350,334 316,334 H280" fill="#5f9a6a" ${OUTLINE}/><path d="M160,396 H320 L300,492 H180 Z" fill="#d9784c" ${OUTLINE}/><g fill="#f2879c"><circle cx="240" cy="158" r="17"/><circle cx="222" cy="170" r="12"/><circle cx="258" cy="170" r="12"/></g><path d="M222,230 v14 M258,250 v14 M222,290 v14 M258,320 v14" ${OUTLINE} style="stroke:#e9f3d8;stroke-width:5"/>`,
  whale: `${backdrop('#8fd0ea', '#3f8fba', '#1f5a8a')}${waves(420, ['#2f7cae', '#23659a'])}<g transform="translate(246,320) scale(1.06)"><path d="M-150,10 C-120,-80 40,-90 110,-10 C140,8 166,0 184,-44 C196,-12 190,14 172,28 C190,40 196,60 192,84 C160,66 140,54 116,54 C60,110 -130,110 -150,10 Z" fill="#4a6fa8" ${OUTLINE}/><path d="M-146,26 C-110,70 20,76 100,54 C40,108 -130,106 -146,26 Z" fill="#e9f3f8"/><circle cx="-92" cy="8" r="8" fill="#22304a"/><path d="M-60,-70 C-66,-110 -100,-112 -104,-92 M-56,-70 C-50,-112 -14,-112 -12,-90" fill="none" ${OUTLINE} style="stroke:#fff;stroke-width:9"/></g>`,
  noodles: `${backdrop('#f6d9a8', '#e8a86a')}${bowl(240, 320, 1.9, '#c2403c', '#f2cf8d', '<path d="M-44,0 C-20,-12 20,10 46,-4 M-34,6 C-6,-6 16,10 34,4" stroke="#fff3c9" stroke-width="6" fill="none"/><circle cx="-18" cy="-3" r="11" fill="#fff"/><circle cx="-18" cy="-3" r="6" fill="#f4a63c"/><path d="M8,-6 l24,6" stroke="#5f9a4a" stroke-width="5"/>')}${steam(236, 270, 1.3)}<path d="M300,300 L420,150 M330,312 L446,172" ${OUTLINE} style="stroke:#7a4a2c;stroke-width:12"/>`,
  beacon: `${backdrop('#243a5a', '#f0a878')}${lighthouse(240, 470, 1.7)}${waves(470, ['#2f6078', '#234c62'])}`,
};

/** The default cover of a user's moments. */
export const MOMENTS_COVER = `${backdrop('#7fa8d8', '#f3c4c0', '#ffe3b8')}${glow(330, 300, 220, '#fff3c9', 0.9)}<circle cx="330" cy="300" r="40" fill="#fffbe6"/>${cloud(110, 160, 1.1, '#fff', '#f6dfe2')}${cloud(390, 110, 0.8, '#fff', '#f6dfe2')}${mountains(4, 350, 90, '#a89ac2', 0.6)}${mountains(11, 400, 70, '#7f86b4', 0.6)}${waves(430, ['#e8b8b4', '#c79ab0', '#9a86ac'])}`;

/** Backgrounds that belong to no character. */
export const VIEWS: Record<string, string> = {
  dawn: MOMENTS_COVER,
  city: `${backdrop('#141a33', '#3a3f6a')}${moon(330, 130, 46)}${skyline(6, 640, 420, '#0d1226', '#ffd37a')}`,
};
