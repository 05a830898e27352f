import { savePictures } from './studio';

const METAL = `
  <radialGradient id="metal" cx=".38" cy=".3" r=".8">
    <stop offset="0" stop-color="#f3d489"/><stop offset=".55" stop-color="#c8963e"/><stop offset="1" stop-color="#7d5420"/>
  </radialGradient>`;

/** Draws a round coin with a square hole. */
const coin = (face: string) => `
  <defs>${METAL}</defs>
  <path fill-rule="evenodd" fill="url(#metal)" d="M80 4a76 76 0 1 0 .01 0ZM62 62h36v36H62Z"/>
  <circle cx="80" cy="80" r="70" fill="none" stroke="#6e4a1c" stroke-width="3"/>
  <path d="M58 58h44v44H58Z" fill="none" stroke="#6e4a1c" stroke-width="4"/>
  ${face}`;

const WORD_PLACES = [
  ['易', 80, 48],
  ['道', 80, 138],
  ['通', 125, 94],
  ['宝', 35, 94],
] as const;
const WORDS = WORD_PLACES.map(
  ([word, x, y]) =>
    `<text x="${x}" y="${y}" font-family="Noto Serif CJK SC" font-weight="700" font-size="36" text-anchor="middle" fill="#55360f">${word}</text>`,
).join('');

/**
 * The eight trigrams, clockwise from the top. Each lists its lines from the outside in, and 1 is an
 * unbroken line.
 */
const TRIGRAMS = ['111', '011', '101', '001', '000', '100', '010', '110'];
const PATTERN = TRIGRAMS.map((lines, index) => {
  const bars = [...lines].map((line, row) => {
    const y = 19 + row * 7;
    return line === '1' ? `<path d="M68 ${y}h24"/>` : `<path d="M68 ${y}h10M82 ${y}h10"/>`;
  });
  return `<g transform="rotate(${index * 45} 80 80)">${bars.join('')}</g>`;
}).join('');

/** Draws a scene within a circle. `top` and `bottom` are the colours of its sky. */
const scene = (top: string, bottom: string, content: string) => `
  <defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>
  <clipPath id="frame"><circle cx="80" cy="80" r="72"/></clipPath></defs>
  <g clip-path="url(#frame)"><rect width="160" height="160" fill="url(#sky)"/>${content}</g>`;

/** A sitting person, seen from the front. */
const SITTING_PERSON = `
  <circle cx="80" cy="66" r="11" fill="#3d3352"/>
  <path d="M80 78c-15 0-20 12-21 27l-19 14q-5 6 5 7h70q10-1 5-7l-19-14c-1-15-6-27-21-27Z" fill="#3d3352"/>`;

const PICTURES = {
  'enter-mind-bg': scene(
    '#f6e7d8',
    '#cfdde8',
    `<circle cx="80" cy="66" r="44" fill="#fff" opacity=".35"/><circle cx="80" cy="66" r="30" fill="#fff" opacity=".5"/>
    <path d="M0 118q40-22 80-6t80-8v56H0Z" fill="#9db8c4" opacity=".7"/>${SITTING_PERSON}
    <path d="M0 124q44-10 80-2t80-4v42H0Z" fill="#7f9fae"/>`,
  ),
  'focus-matter-bg': scene(
    '#2b2745',
    '#6a5580',
    `<g fill="none" stroke="#ffe3a8"><circle cx="80" cy="46" r="13" stroke-width="1.5"/><circle cx="80" cy="46" r="22" opacity=".5"/><circle cx="80" cy="46" r="32" opacity=".25"/></g>
    <circle cx="80" cy="46" r="5" fill="#ffe3a8"/>
    <g transform="translate(12 24) scale(.85)">${SITTING_PERSON.replaceAll('#3d3352', '#e9dcef')}</g>`,
  ),
};

void savePictures([
  ...Object.entries({
    'coin-word': coin(WORDS),
    'coin-pattern': coin(`<g stroke="#55360f" stroke-width="4">${PATTERN}</g>`),
  }).map(([name, content]) => ({
    path: `assets/images/${name}.png`,
    width: 160,
    density: 2,
    content,
  })),
  ...Object.entries(PICTURES).map(([name, content]) => ({
    path: `assets/images/${name}.png`,
    width: 160,
    density: 4,
    content,
  })),
]);
