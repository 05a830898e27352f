import { audioBubbleWidthForDurationMs, resolveAudioBubbleLabel } from './audioBubbleLook';

test.each([
  [400, 360, '1″', 72],
  [1499, 360, '1″', 72],
  [1500, 360, '2″', 75],
  [2500, 360, '3″', 78],
  [30_000, 360, '30″', 159],
  [44_000, 360, '44″', 200],
  [60_000, 393, '60″', 227],
  [60_000, 200, '60″', 72],
  [0, 360, '-″', undefined],
])(
  'shows %s ms in a window of width %s as "%s" in a bubble of width %s',
  (durationMs, windowWidth, label, width) => {
    const state = { loading: false, failed: false, canEnsure: true, durationMs };
    expect(resolveAudioBubbleLabel(state)).toBe(label);
    expect(audioBubbleWidthForDurationMs(durationMs, { windowWidth })).toBe(width);
  },
);
