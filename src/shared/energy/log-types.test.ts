import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import {
  formatEnergyDelta,
  getEnergyLogCategoryFilter,
  getEnergyLogLabel,
  isBillingProductId,
  listEnergyLogTypes,
} from './log-types';

test.each([
  ['generate_image', '生图'],
  ['meditation', '正念发放'],
  ['constructor', undefined],
])('labels the log type "%s" as %s', (type, label) => {
  expect(getEnergyLogLabel(type)).toBe(label);
});

test('recognizes the ids of billed features', () => {
  expect(listEnergyLogTypes().filter(isBillingProductId)).toHaveLength(14);
  expect([1, null, 'toString'].some(isBillingProductId)).toBe(false);
});

test('every type except adjustments belongs to exactly one ledger tab', () => {
  const reward = getEnergyLogCategoryFilter('reward');
  const consume = getEnergyLogCategoryFilter('consume');
  expect(reward).toMatchObject({ types: { length: 8 }, adminAdjustSign: 1 });
  expect(consume).toMatchObject({ types: { length: 16 }, adminAdjustSign: -1 });
  expect([...reward.types, ...consume.types, 'admin_adjust'].sort()).toEqual(
    listEnergyLogTypes().sort(),
  );
});

test('hiding consumption also removes it from the unfiltered ledger', () => {
  expect(getEnergyLogCategoryFilter()).toEqual({ types: listEnergyLogTypes() });
  const hidden = { ...UNSUPPORT_FEATURES.ENERGY_RECORDS, CONSUME: true };
  const replaced = jest.replaceProperty(UNSUPPORT_FEATURES, 'ENERGY_RECORDS', hidden as never);
  expect(getEnergyLogCategoryFilter().types.sort()).toEqual(
    [...getEnergyLogCategoryFilter('reward').types, 'admin_adjust'].sort(),
  );
  replaced.restore();
});

test.each([
  [12.5, '+12.5'],
  [-30, '-30'],
  [0.0000001, '0'],
])('formats a change of %p energy as %s', (amount, text) => {
  expect(formatEnergyDelta(amount)).toBe(text);
});
