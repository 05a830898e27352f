import { resolveVisibilityScroll } from './visibilityScroll';

const view = { top: 80, height: 700 };
const screen = { view, windowHeight: 800, keyboardHeight: 300, additionalOffset: 0 };

test.each([
  ['covered by the keyboard', { top: 480, height: 60 }, {}, 40],
  ['covered by content above the keyboard', { top: 480, height: 60 }, { additionalOffset: 46 }, 86],
  [
    'below a view that ends above the keyboard',
    { top: 480, height: 60 },
    { view: { top: 80, height: 400 } },
    60,
  ],
  ['above the view', { top: 50, height: 40 }, {}, -30],
  ['that is already visible', { top: 100, height: 40 }, {}, 0],
])('computes how far to scroll for a field %s', (_name, input, change, distance) => {
  expect(resolveVisibilityScroll({ ...screen, ...change, input })).toBe(distance);
});
