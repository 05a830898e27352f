import { savePictures } from './studio';

const WIDTH = 507;
const HEIGHT = 203;

const SIDE_STREETS = [
  'M-10 46 520 18',
  'M-10 96 520 66',
  'M-10 182 520 150',
  'M58-10 88 220',
  'M128-10 158 220',
  'M292-10 322 220',
  'M366-10 396 220',
  'M446-10 476 220',
];
const AVENUES = ['M-10 140 520 108', 'M204-10 236 220'];

function roads(paths: string[], width: number, edge: string, surface: string): string {
  const drawPaths = (color: string, strokeWidth: number) =>
    paths
      .map((d) => `<path d="${d}" stroke="${color}" stroke-width="${strokeWidth}" fill="none"/>`)
      .join('');
  return drawPaths(edge, width + 2) + drawPaths(surface, width);
}

/** A map of an imaginary town with a pin in the middle. */
const MAP = `
  <rect width="${WIDTH}" height="${HEIGHT}" fill="#eef0f4"/>
  <path d="M62 100l62-4 7 78-60 4Z" fill="#cfe9cc"/>
  <path d="M372 74l68-4 4 34-69 5Z" fill="#cfe9cc"/>
  <g fill="#e2e5eb">
    <path d="M68 52l56-4 3 36-55 4ZM136 48l60-4 4 40-61 4ZM300 38l62-4 3 32-62 4ZM238 88l54-3 3 20-55 4ZM330 128l40-3 4 22-41 3ZM244 134l52-3 5 26-53 4Z"/>
    <path d="M14 54l42-3 4 36-46 3ZM166 152l46-3 5 46-47 3ZM456 70l60-4v30l-56 4Z"/>
  </g>
  <path d="M-10 28C90 6 150 40 240 22S400-22 520 4" fill="none" stroke="#b9dcf3" stroke-width="20"/>
  <path d="M404 220c6-40 40-62 116-70v70Z" fill="#b9dcf3"/>
  ${roads(SIDE_STREETS, 5, '#dfe2e8', '#ffffff')}
  ${roads(AVENUES, 10, '#f0d493', '#fde7b2')}
  <ellipse cx="253" cy="128" rx="11" ry="4" fill="#000" opacity=".18"/>
  <path d="M253 127c-13-16-21-25-21-37a21 21 0 0 1 42 0c0 12-8 21-21 37Z" fill="#ff5f95" stroke="#fff" stroke-width="2.5"/>
  <circle cx="253" cy="90" r="7.5" fill="#fff"/>`;

void savePictures([
  {
    path: 'assets/images/chat-location-map-mock.png',
    width: WIDTH,
    height: HEIGHT,
    content: MAP,
  },
]);
