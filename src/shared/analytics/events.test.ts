import { AnalyticsEventName, TrackEventType } from './events';

test('no two kinds of event share a wire value', () => {
  const values = [...Object.values(AnalyticsEventName), ...Object.values(TrackEventType)];
  expect(new Set(values).size).toBe(values.length);
});
