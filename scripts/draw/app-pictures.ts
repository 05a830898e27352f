import { type SvgPicture, savePictures } from './studio';

/** Draws Lumo, a smiling speech bubble with a small light beside it, within 100 × 100 units. */
function lumo(bubble: string, face: string): string {
  return `
    <circle cx="79" cy="25" r="9.5" fill="${bubble}" opacity=".3"/>
    <circle cx="79" cy="25" r="5" fill="${bubble}"/>
    <path fill="${bubble}" d="M48 26c17 0 29 10.6 29 25.2S65 76.5 48 76.5c-3.1 0-6.1-.4-8.9-1.1-3.3 3.5-8.2 5.7-13.8 6-1.5.1-2.2-1.6-1.3-2.7 2.2-2.8 3.3-5.7 3.5-8.7C22 65.5 19 59 19 51.2 19 36.6 31 26 48 26Z"/>
    <g fill="${face}">
      <rect x="35.5" y="43.5" width="6" height="12" rx="3"/>
      <rect x="54.5" y="43.5" width="6" height="12" rx="3"/>
      <g opacity=".2"><ellipse cx="30.5" cy="59.5" rx="4" ry="3"/><ellipse cx="65.5" cy="59.5" rx="4" ry="3"/></g>
    </g>
    <path d="M43.2 59c2.4 3.2 7.2 3.2 9.6 0" fill="none" stroke="${face}" stroke-width="2.6" stroke-linecap="round"/>`;
}

function placed(content: string, x: number, y: number, scale: number): string {
  return `<g transform="translate(${x} ${y}) scale(${scale})">${content}</g>`;
}

const PINK = `
  <linearGradient id="pink" x1="0" y1="0" x2="1" y2="1">
    <stop offset="0" stop-color="#ffa9c6"/><stop offset=".55" stop-color="#ff79a7"/><stop offset="1" stop-color="#f4588f"/>
  </linearGradient>
  <radialGradient id="shine" cx=".3" cy=".16" r=".8">
    <stop offset="0" stop-color="#fff" stop-opacity=".42"/><stop offset="1" stop-color="#fff" stop-opacity="0"/>
  </radialGradient>`;

function pinkTile(radius: number): string {
  const tile = (fill: string) =>
    `<rect width="100" height="100" rx="${radius}" fill="url(#${fill})"/>`;
  return `<defs>${PINK}</defs>${tile('pink')}${tile('shine')}`;
}

/** The name "Lumo" in rounded strokes, about 100 units wide. */
const WORDMARK = `
  <g fill="none" stroke="#f0689a" stroke-width="5.2" stroke-linecap="round" stroke-linejoin="round">
    <path d="M4 3v25.5h13"/>
    <path d="M26 12v9.5c0 4.5 2.8 7.3 7 7.3s7-2.8 7-7.3V12"/>
    <path d="M50 28.5V12M50 19.5c0-4.5 2.3-7.3 6-7.3s5.8 2.6 5.8 7v9.3M61.8 19.5c0-4.5 2.3-7.3 6-7.3s5.8 2.6 5.8 7v9.3"/>
    <circle cx="90" cy="20.4" r="8.2"/>
  </g>`;

const MOTES: [x: number, y: number, radius: number][] = [
  [182, 640, 9],
  [300, 430, 5],
  [455, 700, 4],
  [905, 505, 7],
  [1010, 760, 11],
  [820, 330, 4],
  [236, 1240, 6],
  [960, 1180, 5],
  [120, 930, 4],
  [1062, 980, 4],
  [640, 520, 5],
  [700, 1330, 4],
];

/** Night over soft hills. Lumo is in about the same place as on the system's splash screen. */
const LAUNCH = `
  <defs>
    <linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">
      <stop offset="0" stop-color="#000"/><stop offset=".45" stop-color="#12060d"/><stop offset="1" stop-color="#4a1831"/>
    </linearGradient>
    <radialGradient id="glow">
      <stop offset="0" stop-color="#ff79a7" stop-opacity=".42"/><stop offset=".45" stop-color="#ff79a7" stop-opacity=".13"/><stop offset="1" stop-color="#ff79a7" stop-opacity="0"/>
    </radialGradient>
    <linearGradient id="far" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#5a1f3d"/><stop offset="1" stop-color="#451530"/></linearGradient>
    <linearGradient id="middle" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#431430"/><stop offset="1" stop-color="#2c0c20"/></linearGradient>
    <linearGradient id="near" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#260a1b"/><stop offset="1" stop-color="#0c0308"/></linearGradient>
  </defs>
  <rect width="1170" height="2255" fill="url(#sky)"/>
  <circle cx="585" cy="1090" r="680" fill="url(#glow)"/>
  ${MOTES.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r * 2.6}" fill="#ff9dbf" opacity=".16"/><circle cx="${x}" cy="${y}" r="${r * 0.8}" fill="#ffd3e2" opacity=".9"/>`).join('')}
  <path fill="url(#far)" d="M0 1790c170-95 330-110 520-40 210 78 420 60 650-50v555H0Z"/>
  <path fill="url(#middle)" d="M0 1930c230-60 390 10 590 50 210 42 400 0 580-90v365H0Z"/>
  <path fill="url(#near)" d="M0 2090c190 30 330-70 560-62 230 8 400 110 610 76v151H0Z"/>
  ${placed(lumo('#ff79a7', '#fff'), 320, 835, 5.2)}
  ${placed(WORDMARK, 440, 1340, 2.9)}`;

const SQUARE = '0 0 100 100';

const PICTURES: SvgPicture[] = [
  {
    path: 'assets/images/icon.png',
    width: 1024,
    viewBox: SQUARE,
    content: pinkTile(0) + placed(lumo('#fff', '#ff5f95'), -3, -8, 1.1),
  },
  // Launchers crop this layer to their own shape, so the drawing keeps away from the edges.
  {
    path: 'assets/images/icon-foreground.png',
    width: 1024,
    viewBox: SQUARE,
    content: placed(lumo('#fff', '#ff5f95'), 18, 15.5, 0.66),
  },
  {
    path: 'assets/images/splash-icon.png',
    width: 576,
    viewBox: SQUARE,
    content: placed(lumo('#ff79a7', '#fff'), 2, -3, 1),
  },
  {
    path: 'assets/images/favicon.png',
    width: 96,
    viewBox: SQUARE,
    content: pinkTile(24) + placed(lumo('#fff', '#ff5f95'), -5, -10, 1.14),
  },
  { path: 'public/launch.jpg', width: 1170, height: 2255, content: LAUNCH },
];

void savePictures(PICTURES);
