import { resolveModalMenuPosition } from './resolveModalMenuPosition';

const window = { width: 400, height: 800 };
const insets = { top: 24, bottom: 48, left: 0, right: 0 };
const anchor = { x: 100, y: 100, width: 40, height: 40 };
const panel = { width: 160, height: 200 };

test.each([
  ['below its anchor', {}, {}, 'bottom', { left: 100, top: 140 }],
  ['above its anchor', { y: 500 }, {}, 'top', { left: 100, top: 300 }],
  ['pushed down from the status bar', {}, {}, 'top', { left: 100, top: 32 }],
  [
    'aligned with the right edge of an anchor near the right side',
    { x: 350 },
    {},
    'bottom',
    { left: 230, top: 140 },
  ],
  ['kept inside the left side', { x: 30 }, { width: 380 }, 'bottom', { left: 8, top: 140 }],
  ['moved up from the system buttons', { y: 640 }, {}, 'bottom', { left: 100, top: 544 }],
  ['taller than the window', {}, { height: 900 }, 'bottom', { left: 100, top: 32 }],
] as const)('positions a menu: %s', (_case, anchorPatch, panelPatch, side, position) => {
  expect(
    resolveModalMenuPosition(
      { ...anchor, ...anchorPatch },
      { ...panel, ...panelPatch },
      window,
      insets,
      side,
    ),
  ).toEqual(position);
});
