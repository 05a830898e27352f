import { resolveTooltipPosition } from './tooltipPosition';

const window = { width: 400, height: 800 };
const insets = { top: 24, bottom: 48, left: 0, right: 0 };
const anchor = { x: 180, y: 300, width: 40, height: 40 };
const bubble = { width: 200, height: 60 };

test.each([
  ['above the middle of its anchor', {}, 'top', { left: 100, top: 232, side: 'top' }],
  ['below its anchor', {}, 'bottom', { left: 100, top: 348, side: 'bottom' }],
  ['below its anchor if there is no room above', { y: 90 }, 'top', { top: 138, side: 'bottom' }],
  ['above its anchor if there is no room below', { y: 640 }, 'bottom', { top: 572, side: 'top' }],
  [
    'within the window, with the arrow at its anchor',
    { x: 350 },
    'top',
    { left: 192, arrowCenter: 178 },
  ],
] as const)('places a bubble %s', (_case, patch, placement, expected) => {
  const position = resolveTooltipPosition(
    { ...anchor, ...patch },
    bubble,
    window,
    insets,
    placement,
  );
  expect(position).toMatchObject(expected);
});
