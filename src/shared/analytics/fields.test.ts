import { ANALYTICS_FIELD_META, AnalyticsField, getAnalyticsFieldMeta } from './fields';

test('describes every field, in the order of `AnalyticsField`', () => {
  expect(Object.keys(ANALYTICS_FIELD_META)).toEqual(Object.values(AnalyticsField));
});

test.each([
  ['clickPv', '点击 PV'],
  ['clientPlatform', undefined],
  ['constructor', undefined],
])('labels the field %s as %s', (field, label) => {
  expect(getAnalyticsFieldMeta(field)?.label).toBe(label);
});
