import { resolveModalMenuPosition } from './resolveModalMenuPosition';

const window = { width: 400, height: 800 };
const anchor = { x: 100, y: 100, width: 40, height: 40 };
const panel = { width: 160, height: 200 };

test.each([
  ['below its anchor', {}, {}, 'bottom', { left: 100, top: 140 }],
  ['above it', { y: 500 }, {}, 'top', { left: 100, top: 300 }],
  ['pushed down from the top edge', {}, {}, 'top', { left: 100, top: 8 }],
  ['right edges aligned near the right side', { x: 350 }, {}, 'bottom', { left: 230, top: 140 }],
  ['never past the left side', { x: 30 }, { width: 380 }, 'bottom', { left: 8, top: 140 }],
  ['moved up from the bottom edge', { y: 740 }, {}, 'bottom', { left: 100, top: 592 }],
  ['taller than the window', {}, { height: 900 }, 'bottom', { left: 100, top: 8 }],
] as const)('a menu %s', (_case, anchorPatch, panelPatch, side, position) => {
  expect(
    resolveModalMenuPosition(
      { ...anchor, ...anchorPatch },
      { ...panel, ...panelPatch },
      window,
      side,
    ),
  ).toEqual(position);
});
