import { normalizeSpeechDurationSec } from './voice-material';

test.each([
  [400, 1],
  [1499, 1],
  [1500, 2],
  [60000, 60],
  [0, undefined],
  [-1500, undefined],
  [Number.POSITIVE_INFINITY, undefined],
  [undefined, undefined],
  ['1500', undefined],
])('shows a sound of %p ms as %p seconds', (durationMs, seconds) => {
  expect(normalizeSpeechDurationSec(durationMs)).toBe(seconds);
});
