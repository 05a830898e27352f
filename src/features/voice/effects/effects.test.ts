import { sliderFractionOf, sliderValueAt } from './sliderGeometry';
import { mapParamsToUiEffect, mapUiEffectToParams } from './voiceUiEffect';

test.each([
  [-6, 0.5],
  [-3, 0.75],
  [0, 1],
  [1, 1 + 1 / 12],
  [6, 1.5],
])('pitch step %d is stored as the factor %d and read back', (step, factor) => {
  const params = mapUiEffectToParams(step, 0.8);
  expect(params).toEqual({ pitch: expect.closeTo(factor), rate: 0.8, volume: 50 });
  expect(mapParamsToUiEffect(params)).toEqual({ pitch: step, speed: 0.8 });
});

test.each([
  [undefined, { pitch: 0, speed: 1 }],
  [{ pitch: 0.625 }, { pitch: -4, speed: 1 }],
  [
    { pitch: 1.375, rate: 0.75 },
    { pitch: 5, speed: 0.75 },
  ],
  [
    { pitch: 2, rate: 3 },
    { pitch: 12, speed: 3 },
  ],
])('the stored effect %j is read as %j', (params, effect) => {
  expect(mapParamsToUiEffect(params)).toEqual(effect);
});

const PITCH = { min: -6, max: 6 };
const SPEED = { min: 0.5, max: 1.5 };

test.each([
  [-20, PITCH, -6],
  [8, PITCH, -6],
  [68, PITCH, 0],
  [73, PITCH, 1], // halfway between two steps, rounds up
  [500, PITCH, 6],
  [68, SPEED, 1],
  [86, SPEED, 1.2],
  [128, SPEED, 1.5],
])('a touch at %d of 136 sets the slider %j to %d', (x, range, value) => {
  expect(sliderValueAt(x, 136, range)).toBe(value);
});

test('keeps the thumb on the track if the value is out of range', () => {
  expect(sliderFractionOf(3, SPEED)).toBe(1);
  expect(sliderFractionOf(0.75, SPEED)).toBe(0.25);
  expect(sliderFractionOf(4, { min: 4, max: 4 })).toBe(0);
});
