import { dice, glow, PETAL, ridge, SPARKLE, scatter, sky, times } from '../scenery';

export const WIDTH = 480;
export const HEIGHT = 640;

/**
 * The helpers in `../scenery` draw on a 320 × 320 canvas. The next three functions scale their
 * drawings to the size of a cover.
 */
export const backdrop = (...colors: string[]) =>
  `<g transform="scale(1.5,2)">${sky(...colors)}</g>`;
export const strewn = (seed: number, count: number, shape: string, size = {}) =>
  `<g transform="scale(1.5,2)">${scatter(seed, count, `<g transform="scale(1,.75)">${shape}</g>`, size)}</g>`;
export const mountains = (seed: number, y: number, height: number, fill: string, roughness = 0.5) =>
  `<g transform="translate(0,${y}) scale(1.5)">${ridge(seed, 0, height / 1.5, fill, roughness)}<rect width="320" height="440" fill="${fill}"/></g>`;

export const stars = (seed: number, count = 70, color = '#fff') =>
  `<g fill="${color}">${strewn(seed, count, '<circle r="1.5"/>', { small: 0.3, large: 1.3 })}</g>`;
export const sparkles = (seed: number, count: number, color: string) =>
  `<g fill="${color}">${strewn(seed, count, `<path d="${SPARKLE}"/>`, { small: 0.3, large: 1.3 })}</g>`;
export const petals = (seed: number, count: number, color: string) =>
  `<g fill="${color}">${strewn(seed, count, `<path d="${PETAL}"/>`, { small: 0.6, large: 1.7 })}</g>`;
export const snow = (seed: number, count = 90) =>
  `<g fill="#fff" opacity=".9">${strewn(seed, count, '<circle r="3"/>', { small: 0.3, large: 1.4 })}</g>`;

export function rain(seed: number, color = '#cfe3ff', opacity = 0.5): string {
  const roll = dice(seed);
  const drops = times(90, () => {
    const [x, y, length] = [roll() * 520, roll() * 660 - 20, 12 + roll() * 26];
    return `M${x.toFixed(0)},${y.toFixed(0)} l${(-length * 0.22).toFixed(1)},${length.toFixed(1)} `;
  });
  return `<path d="${drops}" stroke="${color}" stroke-width="1.6" stroke-linecap="round" opacity="${opacity}" fill="none"/>`;
}

/** Draws translucent spots of light, as in a blurred photo of a street at night. */
export function bokeh(seed: number, colors: string[], { count = 26, from = 0, to = HEIGHT } = {}) {
  const roll = dice(seed);
  return times(count, (index) => {
    const [x, y, radius] = [roll() * WIDTH, from + roll() * (to - from), 8 + roll() * 26];
    const color = colors[index % colors.length];
    return `<circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="${radius.toFixed(0)}" fill="${color}" opacity="${(0.18 + roll() * 0.34).toFixed(2)}"/>`;
  });
}

/** Draws shelves with books, jars or boxes. */
export function shelves(
  seed: number,
  {
    board,
    things,
    x = 0,
    y = 20,
    width = WIDTH,
    rows = 5,
    step = 104,
    kind = 'books',
  }: {
    board: string;
    things: string[];
    x?: number;
    y?: number;
    width?: number;
    rows?: number;
    step?: number;
    kind?: 'books' | 'jars' | 'goods';
  },
): string {
  const roll = dice(seed);
  return times(rows, (row) => {
    const floor = y + (row + 1) * step - 12;
    let [drawn, left] = ['', x + 6];
    while (left < x + width - 14) {
      const itemWidth = { books: 9 + roll() * 13, jars: 26 + roll() * 12, goods: 22 + roll() * 26 }[
        kind
      ];
      const itemHeight = {
        books: 52 + roll() * 30,
        jars: 40 + roll() * 22,
        goods: 30 + roll() * 44,
      }[kind];
      const fill = things[Math.floor(roll() * things.length)];
      const leans = kind === 'books' && roll() < 0.08;
      if (roll() > 0.07) {
        drawn += `<g${leans ? ` transform="rotate(9 ${left} ${floor})"` : ''}><rect x="${left.toFixed(1)}" y="${(floor - itemHeight).toFixed(1)}" width="${itemWidth.toFixed(1)}" height="${itemHeight.toFixed(1)}" rx="${kind === 'jars' ? 9 : 1.5}" fill="${fill}"/>${
          kind === 'books'
            ? `<rect x="${(left + 2).toFixed(1)}" y="${(floor - itemHeight + 9).toFixed(1)}" width="${(itemWidth - 4).toFixed(1)}" height="4" fill="#fff" opacity=".35"/>`
            : `<rect x="${(left + 3).toFixed(1)}" y="${(floor - itemHeight * 0.62).toFixed(1)}" width="${(itemWidth - 6).toFixed(1)}" height="${(itemHeight * 0.34).toFixed(1)}" rx="2" fill="#fff" opacity=".55"/>`
        }</g>`;
      }
      left += itemWidth + (kind === 'books' ? 1.5 : 7);
    }
    return `${drawn}<rect x="${x}" y="${floor}" width="${width}" height="12" fill="${board}"/><rect x="${x}" y="${floor + 12}" width="${width}" height="7" fill="#000" opacity=".16"/>`;
  });
}

/** Draws houses with lit windows. */
export function skyline(seed: number, base: number, tall: number, fill: string, light: string) {
  const roll = dice(seed);
  return times(12, (index) => {
    const [x, width] = [index * 42 - 12 + roll() * 10, 30 + roll() * 26];
    const height = tall * (0.35 + roll() * 0.65);
    const windows = times(Math.floor((height - 14) / 16), (row) =>
      times(Math.floor((width - 8) / 10), (column) =>
        roll() < 0.45
          ? `<rect x="${(x + 6 + column * 10).toFixed(0)}" y="${(base - height + 12 + row * 16).toFixed(0)}" width="5" height="7" fill="${light}" opacity="${(0.4 + roll() * 0.6).toFixed(2)}"/>`
          : '',
      ),
    );
    return `<rect x="${x.toFixed(0)}" y="${(base - height).toFixed(0)}" width="${width.toFixed(0)}" height="${HEIGHT}" fill="${fill}"/>${windows}`;
  });
}

export const moon = (x: number, y: number, radius: number, color = '#fff6dc') =>
  `${glow(x, y, radius * 2.6, color, 0.55)}<circle cx="${x}" cy="${y}" r="${radius}" fill="${color}"/><g fill="#000" opacity=".05"><circle cx="${x - radius * 0.3}" cy="${y - radius * 0.2}" r="${radius * 0.22}"/><circle cx="${x + radius * 0.34}" cy="${y + radius * 0.3}" r="${radius * 0.3}"/></g>`;

export function lantern(x: number, y: number, size: number, color = '#e8452c'): string {
  return `<g transform="translate(${x},${y}) scale(${size})">${glow(0, 0, 74, '#ffb04a', 0.6)}<path d="M0,-70 V-30" stroke="#4a2a1a" stroke-width="2.4"/>
  <ellipse rx="30" ry="25" fill="${color}"/><path d="M-12,-23 C-20,-8 -20,8 -12,23 M12,-23 C20,-8 20,8 12,23 M0,-25 V25" stroke="#ffd27a" stroke-width="1.8" fill="none" opacity=".8"/>
  <rect x="-13" y="-31" width="26" height="8" rx="2" fill="#e9b44c"/><rect x="-13" y="23" width="26" height="8" rx="2" fill="#e9b44c"/><path d="M-6,31 V52 M0,31 V58 M6,31 V52" stroke="#e9b44c" stroke-width="2.6"/></g>`;
}

/** Draws a traditional round lattice window with light behind it. */
export function lattice(x: number, y: number, size: number, wood: string, light: string): string {
  return `<g transform="translate(${x},${y})"><circle r="${size}" fill="${light}"/>
  <g stroke="${wood}" stroke-width="6" fill="none"><circle r="${size}" stroke-width="13"/><circle r="${size * 0.42}"/>${times(8, (index) => `<path d="M${size * 0.42},0 H${size}" transform="rotate(${index * 45})"/>`)}<path d="M${-size * 0.3},${-size * 0.3} h${size * 0.6} v${size * 0.6} h${-size * 0.6} Z" transform="rotate(45)"/></g></g>`;
}

export function roof(y: number, fill: string, edge: string, stretch = 1): string {
  return `<g transform="translate(240,${y}) scale(${stretch},1)"><path d="M-300,64 C-220,56 -130,24 -90,-36 H90 C130,24 220,56 300,64 L286,84 H-286 Z" fill="${fill}"/>
  <path d="M-300,64 C-220,56 -130,24 -90,-36 M300,64 C220,56 130,24 90,-36 M-92,-38 H92" stroke="${edge}" stroke-width="9" fill="none" stroke-linecap="round"/>
  <g stroke="${edge}" stroke-width="3" opacity=".5">${times(17, (index) => `<path d="M${-80 + index * 10},-34 L${-256 + index * 32},72"/>`)}</g></g>`;
}

export function bamboo(seed: number, color: string, leaf: string, count = 9): string {
  const roll = dice(seed);
  return times(count, () => {
    const [x, width] = [roll() * WIDTH, 8 + roll() * 10];
    const joints = times(
      8,
      (index) =>
        `<rect x="${x - 1.5}" y="${index * 86 + 20}" width="${width + 3}" height="4" fill="#000" opacity=".22"/>`,
    );
    const leaves = times(7, () => {
      const [y, side] = [roll() * 520, roll() < 0.5 ? -1 : 1];
      return `<path transform="translate(${x + width / 2},${y}) scale(${side},1) rotate(${20 + roll() * 34})" d="M0,0 C18,-8 42,-6 62,4 C42,8 18,8 0,0 Z" fill="${leaf}"/>`;
    });
    return `<rect x="${x}" width="${width}" height="${HEIGHT}" fill="${color}"/>${joints}${leaves}`;
  });
}

export function branch(x: number, y: number, scale: number, wood: string, bloom: string): string {
  const blossoms = [
    [34, 6],
    [70, -14],
    [96, 20],
    [128, -8],
    [150, 30],
    [186, 6],
    [206, 44],
    [58, 34],
    [118, 52],
  ].map(
    ([bx, by], index) =>
      `<g transform="translate(${bx},${by}) scale(${0.8 + (index % 3) * 0.25})">${times(5, (petal) => `<circle cy="-7" r="6.4" fill="${bloom}" transform="rotate(${petal * 72 + index * 20})"/>`)}<circle r="3" fill="#f3c04c"/></g>`,
  );
  return `<g transform="translate(${x},${y}) scale(${scale})"><path d="M-20,-20 C30,6 70,-6 110,12 C150,30 180,20 220,52 M64,0 C80,20 96,34 126,58 M110,12 C130,0 140,-12 160,-18" fill="none" stroke="${wood}" stroke-width="7" stroke-linecap="round"/>${blossoms.join('')}</g>`;
}

export function waves(y: number, colors: string[]): string {
  return colors
    .map(
      (color, index) =>
        `<path d="M-20,${y + index * 46} ${times(7, (crest) => `q20,${crest % 2 ? 16 : -20} 40,0 q20,${crest % 2 ? -10 : 14} 40,0 `)} V660 H-20 Z" transform="translate(${-index * 22},0)" fill="${color}"/>`,
    )
    .join('');
}

export function leaves(seed: number, colors: string[], count = 26, from = 0): string {
  const roll = dice(seed);
  return times(count, (index) => {
    const isRight = index % 2 === 1;
    const [x, y] = [isRight ? WIDTH - roll() * 120 : roll() * 120, from + roll() * (HEIGHT - from)];
    const turn = isRight ? 150 + roll() * 70 : -30 + roll() * 70;
    return `<g transform="translate(${x.toFixed(0)},${y.toFixed(0)}) rotate(${turn.toFixed(0)}) scale(${(0.7 + roll()).toFixed(2)})"><path d="M0,0 C20,-34 70,-36 104,0 C70,30 20,30 0,0 Z" fill="${colors[index % colors.length]}"/><path d="M4,0 H96 M30,0 l16,-16 M30,0 l16,14 M56,0 l16,-14 M56,0 l16,12" stroke="#fff" stroke-width="2" opacity=".25" fill="none"/></g>`;
  });
}

export function neon(x: number, y: number, shape: string, color: string, width = 5): string {
  return `<g transform="translate(${x},${y})" fill="none" stroke-linecap="round" stroke-linejoin="round"><path d="${shape}" stroke="${color}" stroke-width="${width * 4}" opacity=".16"/><path d="${shape}" stroke="${color}" stroke-width="${width * 2}" opacity=".35"/><path d="${shape}" stroke="${color}" stroke-width="${width}"/><path d="${shape}" stroke="#fff" stroke-width="${width * 0.35}"/></g>`;
}

export function neonText(x: number, y: number, text: string, color: string, size = 64): string {
  const letters = (style: string) =>
    `<text x="${x}" y="${y}" text-anchor="middle" font-family="Noto Sans CJK SC" font-weight="700" font-size="${size}" fill="none" ${style}>${text}</text>`;
  return `${letters(`stroke="${color}" stroke-width="12" opacity=".2"`)}${letters(`stroke="${color}" stroke-width="5" opacity=".6"`)}${letters('stroke="#fff" stroke-width="1.6"')}`;
}

/** Draws text from top to bottom, as on a painted sign. */
export function signText(x: number, y: number, text: string, color: string, size = 44): string {
  return [...text]
    .map(
      (letter, index) =>
        `<text x="${x}" y="${y + index * size * 1.12}" text-anchor="middle" font-family="Noto Serif CJK SC" font-weight="700" font-size="${size}" fill="${color}">${letter}</text>`,
    )
    .join('');
}

export function steam(x: number, y: number, size = 1, color = '#fff'): string {
  return `<g transform="translate(${x},${y}) scale(${size})" fill="none" stroke="${color}" stroke-width="7" stroke-linecap="round" opacity=".55"><path d="M0,0 C-16,-22 16,-36 0,-62 C-10,-78 6,-90 4,-104"/><path d="M26,-4 C12,-22 40,-36 26,-58 C18,-72 30,-80 28,-90"/><path d="M-26,-4 C-40,-20 -12,-34 -26,-54"/></g>`;
}

export function bowl(
  x: number,
  y: number,
  size: number,
  outside: string,
  soup: string,
  topping = '',
): string {
  return `<g transform="translate(${x},${y}) scale(${size})"><path d="M-70,0 C-66,54 -36,74 0,74 C36,74 66,54 70,0 Z" fill="${outside}"/><rect x="-26" y="70" width="52" height="10" rx="3" fill="${outside}"/><ellipse rx="70" ry="18" fill="${outside}"/><ellipse rx="62" ry="14" fill="${soup}"/>${topping}<path d="M-56,22 C-40,34 40,34 56,22" stroke="#fff" stroke-width="4" opacity=".35" fill="none"/></g>`;
}

export const lighthouse = (x: number, y: number, size: number) =>
  `<g transform="translate(${x},${y}) scale(${size})"><path d="M-12,-196 L-420,-270 V-120 Z M12,-196 L420,-250 V-150 Z" fill="#fff3c4" opacity=".35"/><path d="M-34,0 L-20,-170 H20 L34,0 Z" fill="#f6efe4"/><path d="M-31,-40 L-27,-88 H27 L31,-40 Z M-23,-130 L-20,-170 H20 L23,-130 Z" fill="#d2483f"/><rect x="-28" y="-182" width="56" height="12" fill="#3a4654"/><rect x="-17" y="-212" width="34" height="30" fill="#ffe9a0"/><path d="M-24,-212 L0,-240 L24,-212 Z" fill="#3a4654"/></g>`;

/** Draws a counter or table across the picture, from `y` down to the bottom. */
export const counter = (y: number, top: string, front: string) =>
  `<rect y="${y}" width="${WIDTH}" height="16" fill="${top}"/><rect y="${y + 16}" width="${WIDTH}" height="${HEIGHT}" fill="${front}"/><rect y="${y + 16}" width="${WIDTH}" height="8" fill="#000" opacity=".2"/>`;
