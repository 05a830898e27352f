import { ANALYTICS_FIELD_META, AnalyticsField, getAnalyticsFieldMeta } from './fields';

test('every field is explained, in the order in which the console shows them', () => {
  expect(Object.keys(ANALYTICS_FIELD_META)).toEqual(Object.values(AnalyticsField));
});

test.each([
  ['clickPv', '点击 PV'],
  ['clientPlatform', undefined],
  ['constructor', undefined],
])('the field %s is labelled %s', (field, label) => {
  expect(getAnalyticsFieldMeta(field)?.label).toBe(label);
});
