import { AnalyticsEventName, TrackEventType } from './events';

test('all event names and types have different values', () => {
  const values = [...Object.values(AnalyticsEventName), ...Object.values(TrackEventType)];
  expect(new Set(values).size).toBe(values.length);
});
