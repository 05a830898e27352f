import { dice, times } from '../scenery';
import { CANVAS_SIZE, type Pixels, type Studio } from '../studio';

type Color = [red: number, green: number, blue: number];

function colorAt({ size, data }: Pixels, x: number, y: number): Color {
  const column = Math.min(size - 1, Math.max(0, Math.round(x)));
  const row = Math.min(size - 1, Math.max(0, Math.round(y)));
  const offset = (row * size + column) * 4;
  return [data[offset] ?? 0, data[offset + 1] ?? 0, data[offset + 2] ?? 0];
}

function distance(a: Color, b: Color): number {
  return Math.abs(a[0] - b[0]) + Math.abs(a[1] - b[1]) + Math.abs(a[2] - b[2]);
}

function brightness([red, green, blue]: Color): number {
  return (red * 0.3 + green * 0.59 + blue * 0.11) / 255;
}

function css(color: Color): string {
  return `rgb(${color.map((part) => Math.round(Math.min(255, Math.max(0, part)))).join(',')})`;
}

function blurred(content: string, deviation: number): string {
  return `<filter id="soften" x="0" y="0" width="100%" height="100%"><feGaussianBlur stdDeviation="${deviation}" edgeMode="duplicate"/></filter><g filter="url(#soften)">${content}</g>`;
}

type Brush = {
  width: number;
  length: number;
  /** A stroke is painted only where the canvas differs from the picture by at least this much. */
  tolerance: number;
  /** The range of the random shift of each colour channel. */
  jitter?: number;
  opacity?: number;
};

/** Repaints a picture with strokes that follow its shapes, one brush after the other. */
export async function paint(studio: Studio, content: string, brushes: Brush[]): Promise<string> {
  const roll = dice(7);
  let painted = '<rect width="100%" height="100%" fill="#777"/>';
  for (const { width, length, tolerance, jitter = 0, opacity = 1 } of brushes) {
    const model = await studio.pixels(blurred(content, width / 3));
    const canvas = await studio.pixels(painted);
    const strokes: string[] = [];
    const step = width * 0.8;
    for (let y = 0; y < CANVAS_SIZE + step; y += step) {
      for (let x = 0; x < CANVAS_SIZE + step; x += step) {
        const start = { x: x + (roll() - 0.5) * step, y: y + (roll() - 0.5) * step };
        const color = colorAt(model, start.x, start.y);
        if (distance(color, colorAt(canvas, start.x, start.y)) < tolerance) continue;
        const points = [start];
        let heading = { x: 0, y: 0 };
        for (let last = start, travelled = 0; travelled < length; travelled += width * 0.7) {
          const slopeX =
            brightness(colorAt(model, last.x + 2, last.y)) -
            brightness(colorAt(model, last.x - 2, last.y));
          const slopeY =
            brightness(colorAt(model, last.x, last.y + 2)) -
            brightness(colorAt(model, last.x, last.y - 2));
          const steepness = Math.hypot(slopeX, slopeY);
          let direction =
            steepness > 0.004 ? { x: -slopeY / steepness, y: slopeX / steepness } : heading;
          if (direction.x === 0 && direction.y === 0) direction = { x: 0.9, y: -0.4 };
          if (direction.x * heading.x + direction.y * heading.y < 0) {
            direction = { x: -direction.x, y: -direction.y };
          }
          heading = direction;
          last = { x: last.x + direction.x * width * 0.7, y: last.y + direction.y * width * 0.7 };
          if (points.length > 1 && distance(colorAt(model, last.x, last.y), color) > 90) break;
          points.push(last);
        }
        const shade = color.map((part) => part + (roll() - 0.5) * jitter) as Color;
        const line = points.map((p) => `${p.x.toFixed(1)},${p.y.toFixed(1)}`).join(' ');
        strokes.push(
          `<polyline points="${line}" stroke="${css(shade)}" stroke-width="${(width * (0.7 + roll() * 0.5)).toFixed(1)}" opacity="${opacity}"/>`,
        );
      }
    }
    const shuffled = strokes.map((stroke) => ({ stroke, at: roll() })).sort((a, b) => a.at - b.at);
    painted += `<g fill="none" stroke-linecap="round" stroke-linejoin="round">${shuffled.map(({ stroke }) => stroke).join('')}</g>`;
  }
  return painted;
}

/** Lights a picture from the side, as if its bright paint were thicker. */
export function impasto(content: string, depth: number): string {
  return `<filter id="impasto" x="0" y="0" width="100%" height="100%" color-interpolation-filters="sRGB">
    <feColorMatrix in="SourceGraphic" type="luminanceToAlpha"/>
    <feDiffuseLighting surfaceScale="${depth}" diffuseConstant="1.05" lighting-color="#fff"><feDistantLight azimuth="225" elevation="62"/></feDiffuseLighting>
    <feComposite in2="SourceGraphic" operator="arithmetic" k1="1.1"/>
  </filter><g filter="url(#impasto)">${content}</g>`;
}

/** Turns a picture into pixel art with a limited palette. */
export async function pixelArt(
  studio: Studio,
  content: string,
  cellsPerSide: number,
  paletteSize: number,
): Promise<string> {
  const picture = await studio.pixels(content, cellsPerSide);
  const colors = Array.from({ length: cellsPerSide * cellsPerSide }, (_, index) =>
    colorAt(picture, index % cellsPerSide, Math.floor(index / cellsPerSide)),
  );
  const roll = dice(3);
  let palette = Array.from(
    { length: paletteSize },
    () => colors[Math.floor(roll() * colors.length)] ?? ([0, 0, 0] as Color),
  );
  const nearest = (color: Color) =>
    palette.reduce((best, entry) =>
      distance(entry, color) < distance(best, color) ? entry : best,
    );
  for (let round = 0; round < 12; round++) {
    const groups = new Map(palette.map((entry) => [entry, [] as Color[]]));
    for (const color of colors) groups.get(nearest(color))?.push(color);
    palette = [...groups].map(([entry, members]) =>
      members.length === 0
        ? entry
        : (entry.map(
            (_, part) => members.reduce((sum, m) => sum + (m[part] ?? 0), 0) / members.length,
          ) as Color),
    );
  }
  const block = CANVAS_SIZE / cellsPerSide;
  return `<g shape-rendering="crispEdges">${times(colors.length, (index) => {
    const [x, y] = [(index % cellsPerSide) * block, Math.floor(index / cellsPerSide) * block];
    return `<rect x="${x}" y="${y}" width="${block}" height="${block}" fill="${css(nearest(colors[index] ?? [0, 0, 0]))}"/>`;
  })}</g>`;
}

/** Draws a picture with slanted pencil lines, which are stronger where the picture is dark. */
export async function hatch(
  studio: Studio,
  content: string,
  { gap, width, slant }: { gap: number; width: number; slant: number },
): Promise<string> {
  const model = await studio.pixels(content);
  const roll = dice(5);
  const [dx, dy] = [Math.cos(slant), Math.sin(slant)];
  const lines: string[] = [];
  for (let across = -CANVAS_SIZE; across < CANVAS_SIZE * 2; across += gap) {
    for (let along = -CANVAS_SIZE; along < CANVAS_SIZE * 2; along += 9) {
      const x = along * dx - across * dy + (roll() - 0.5) * 3;
      const y = along * dy + across * dx + (roll() - 0.5) * gap;
      if (x < -9 || y < -9 || x > CANVAS_SIZE + 9 || y > CANVAS_SIZE + 9) continue;
      const color = colorAt(model, x, y);
      const weight = Math.min(1, 1.25 - brightness(color));
      const reach = 7 + roll() * 5;
      lines.push(
        `<path d="M${(x - dx * reach).toFixed(1)},${(y - dy * reach).toFixed(1)} l${(dx * reach * 2).toFixed(1)},${(dy * reach * 2 + roll() * 1.5).toFixed(1)}" stroke="${css(color)}" opacity="${(0.25 + weight * 0.6).toFixed(2)}"/>`,
      );
    }
  }
  return `<g fill="none" stroke-width="${width}" stroke-linecap="round">${lines.join('')}</g>`;
}
