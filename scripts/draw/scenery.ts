import { CANVAS_SIZE } from './studio';

/** Returns a random number generator. The same seed gives the same numbers on every run. */
export function dice(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

export function times(count: number, draw: (index: number) => string): string {
  return Array.from({ length: count }, (_, index) => draw(index)).join('');
}

/** Fills the canvas with a gradient of the colours, from top to bottom. */
export function sky(...colors: string[]): string {
  const stops = colors.map(
    (color, index) => `<stop offset="${index / (colors.length - 1)}" stop-color="${color}"/>`,
  );
  return `<linearGradient id="sky" x2="0" y2="1">${stops.join('')}</linearGradient>
  <rect width="${CANVAS_SIZE}" height="${CANVAS_SIZE}" fill="url(#sky)"/>`;
}

export function glow(x: number, y: number, radius: number, color: string, opacity = 1): string {
  const id = `glow-${x}-${y}-${radius}-${color.slice(1)}`;
  return `<radialGradient id="${id}"><stop stop-color="${color}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>
  <circle cx="${x}" cy="${y}" r="${radius}" fill="url(#${id})"/>`;
}

/** Draws a mountain range that rises up to about `height` above the line `y`. */
export function ridge(
  seed: number,
  y: number,
  height: number,
  fill: string,
  roughness = 0.5,
): string {
  const roll = dice(seed);
  let points = [roll(), roll(), roll(), roll(), roll()];
  for (let scale = roughness; points.length < 80; scale *= roughness) {
    points = points.flatMap((point, index) => {
      const next = points[index + 1];
      return next === undefined ? [point] : [point, (point + next) / 2 + (roll() - 0.5) * scale];
    });
  }
  const step = CANVAS_SIZE / (points.length - 1);
  const line = points.map(
    (p, index) => `${(index * step).toFixed(1)},${(y - p * height).toFixed(1)}`,
  );
  return `<path d="M0,${CANVAS_SIZE} L${line.join(' ')} L${CANVAS_SIZE},${CANVAS_SIZE} Z" fill="${fill}"/>`;
}

export function cloud(x: number, y: number, scale: number, fill: string, shade = fill): string {
  const body =
    'M-60,14 C-66,-2 -46,-14 -34,-8 C-32,-30 -2,-36 8,-18 C20,-30 44,-22 42,-4 C58,-8 68,4 62,14 Z';
  return `<g transform="translate(${x},${y}) scale(${scale})"><path d="${body}" fill="${fill}"/>
  <path d="M-60,14 C-62,4 -46,2 -36,6 C-26,-4 -8,-2 0,6 C14,-2 34,0 40,8 C50,4 62,8 62,14 Z" fill="${shade}"/></g>`;
}

/** Scatters copies of a small shape over the picture. The shape must be centred on the origin. */
export function scatter(
  seed: number,
  count: number,
  shape: string,
  { from = 0, to = CANVAS_SIZE, small = 0.5, large = 1.2 } = {},
): string {
  const roll = dice(seed);
  return times(count, () => {
    const [x, y, turn, size] = [roll() * CANVAS_SIZE, from + roll() * (to - from), roll(), roll()];
    const scale = small + size * size * (large - small);
    return `<g transform="translate(${x.toFixed(1)},${y.toFixed(1)}) rotate(${(turn * 360).toFixed(0)}) scale(${scale.toFixed(2)})">${shape}</g>`;
  });
}

export const PETAL = 'M0,-7 C6,-6 7,3 0,8 C-7,3 -6,-6 0,-7 Z';
export const SPARKLE = 'M0,-9 C1,-2 2,-1 9,0 C2,1 1,2 0,9 C-1,2 -2,1 -9,0 C-2,-1 -1,-2 0,-9 Z';
export const HEART = 'M0,7 C-12,-2 -6,-11 0,-5 C6,-11 12,-2 0,7 Z';

/** Adds film or paper grain to everything drawn before. */
export function grain(opacity: number, frequency: number, blend = 'overlay'): string {
  return `<filter id="grain${frequency}" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency="${frequency}" numOctaves="3" seed="4"/><feColorMatrix values="1.6 0 0 0 -.3  1.6 0 0 0 -.3  1.6 0 0 0 -.3  0 0 0 0 1"/></filter>
  <rect width="${CANVAS_SIZE}" height="${CANVAS_SIZE}" filter="url(#grain${frequency})" opacity="${opacity}" style="mix-blend-mode:${blend}"/>`;
}

export function vignette(color: string, opacity: number): string {
  return `<radialGradient id="vignette" r=".75"><stop offset=".55" stop-color="${color}" stop-opacity="0"/><stop offset="1" stop-color="${color}" stop-opacity="${opacity}"/></radialGradient>
  <rect width="${CANVAS_SIZE}" height="${CANVAS_SIZE}" fill="url(#vignette)"/>`;
}
