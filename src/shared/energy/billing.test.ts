import { BillingPricing } from './billing';

const exchange = { charge_decimal_places: 1, default_starting_energy: 2 };
const noMarkup = { sell_coefficient: 1, discount_coefficient: 1, exchange };

test('calculates a price from the used tokens', () => {
  const settlement = BillingPricing.settleUsage({
    usage: { meter: 'token_pair', input_tokens: 10000, output_tokens: 1000 },
    token_pair_price: { price_per_million_input: 4, price_per_million_output: 16 },
    sell_coefficient: 1.5,
    discount_coefficient: 0.8,
    exchange,
  });
  expect(settlement).toEqual({
    cost_cny: 0.056,
    cost_energy: 5.6,
    list_sell_energy: 8.4,
    pay_sell_energy: 6.8,
    sell_coefficient: 1.5,
    discount_coefficient: 0.8,
    starting_energy: 2,
  });
});

test.each([
  [
    'total tokens, to 8 places',
    {
      usage: { meter: 'tokens', total_tokens: 1 },
      tokens_price: { price_per_million_tokens: 0.125 },
    },
    0.00000013,
  ],
  [
    'part of a second',
    { usage: { meter: 'seconds', quantity: 2.5 }, quantity_price: { price_per_unit: 0.2 } },
    0.5,
  ],
  [
    'no price for the meter',
    { usage: { meter: 'images', quantity: 3 }, tokens_price: { price_per_million_tokens: 9 } },
    0,
  ],
] as const)('calculates the cost by meter: %s', (_, use, cost) => {
  expect(BillingPricing.calcCostCny(use)).toBe(cost);
});

test.each([
  ['above the starting price', { flat_energy: 5 }, 5],
  ['the default starting price', { flat_energy: 0 }, 2],
  ["the product's own starting price, rounded up", { flat_energy: 0, starting_energy: 1.23 }, 1.3],
  ['a starting price of 0 is free', { flat_energy: 0, starting_energy: 0 }, 0],
  ['a negative starting price is ignored', { flat_energy: 1, starting_energy: -4 }, 1],
  ['the discount also lowers the starting price', { flat_energy: 0, discount_coefficient: 0.5 }, 1],
  [
    'a discounted price is rounded up',
    {
      flat_energy: 5,
      discount_coefficient: 0.5,
      exchange: { charge_decimal_places: 0, default_starting_energy: 2 },
    },
    3,
  ],
])('calculates a flat price: %s', (_, use, paid) => {
  expect(BillingPricing.settleFlat({ ...noMarkup, ...use }).pay_sell_energy).toBe(paid);
});

test.each([
  [{ sell_coefficient: 0 }, '计费参数 sell_coefficient 无效（须为有限正数）：0'],
  [{ discount_coefficient: NaN }, '计费参数 discount_coefficient 无效（须为有限正数）：NaN'],
  [
    { exchange: { ...exchange, charge_decimal_places: 7 } },
    '计费参数 charge_decimal_places 无效（须为 0～6 的整数）：7',
  ],
  [{ starting_energy: Infinity }, '计费参数 starting_energy 无效（须为非负有限数）：Infinity'],
])('rejects %j', (terms, message) => {
  expect(() => BillingPricing.settleFlat({ ...noMarkup, flat_energy: 5, ...terms })).toThrow(
    message,
  );
});

test("a product's own starting price overrides the default, even if it is 0", () => {
  const resolve = (starting_energy: number | null, default_starting_energy = 2) =>
    BillingPricing.resolveStartingEnergy({ product: { starting_energy }, default_starting_energy });
  expect([resolve(0), resolve(3), resolve(null)]).toEqual([0, 3, 2]);
  expect(() => resolve(-1)).toThrow('计费参数 starting_energy 无效（须为非负有限数）：-1');
  expect(() => resolve(null, -1)).toThrow('计费参数 default_starting_energy 无效');
});

test.each([
  [{ meter: 'token_pair', input_tokens: '1000', output_tokens: 200 }, '消耗 1200 token'],
  [{ meter: 'token_pair', input_tokens: 0, output_tokens: 0 }, null],
  [{ meter: 'tokens', total_tokens: 12 }, '消耗 12 token'],
  [{ meter: 'voices', quantity: 1 }, '消耗 1 个音色'],
  [{ meter: 'seconds', quantity: 'abc' }, null],
  [{ meter: 'constructor', quantity: 1 }, null],
  [{ quantity: 1 }, null],
  [[], null],
  [undefined, null],
])('formats the ledger usage %j as %s', (usage, text) => {
  expect(BillingPricing.formatEnergyLogUsageSummary({ usage })).toBe(text);
});

test.each([
  [null, null],
  [{ pay_sell_energy: 3, billable: false }, '免费'],
  [{ pay_sell_energy: 0, discount_coefficient: 0.8 }, '免费'],
  [{ pay_sell_energy: 3, discount_coefficient: 1 }, null],
  [{ pay_sell_energy: 3 }, null],
  [{ pay_sell_energy: 3, discount_coefficient: 0.7 }, '7折'],
  [{ pay_sell_energy: 3, discount_coefficient: 0.775 }, '7.75折'],
])('formats the ledger price %j as %s', (pricing, badge) => {
  expect(BillingPricing.formatEnergyLogPricingBadge(pricing)).toBe(badge);
});

test.each([
  [1, '价格x1'],
  [1.25, '价格x1.3'],
  [2.04, '价格x2'],
  [2.05, '价格x2.1'],
])('formats the price factor %p as %s', (factor, text) => {
  expect(BillingPricing.formatSellPriceFactor(factor)).toBe(text);
});
