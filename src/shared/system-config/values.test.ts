import { getSystemConfigCodeDefault, SYSTEM_CONFIG_REGISTRY } from './registry';
import { normalizeSystemConfigValue, parseSystemConfigValue } from './values';

const GRANT = 'user.registration_energy_grant';
const VERSION = 'client.min_supported_version';
const GROWTH = 'blueprint.mock_metric_growth_intensities';
const BOOSTS = 'blueprint.growth_rank_boosts';
const EXCHANGE = 'billing.exchange';
const CATALOG = 'billing.product_catalog';
const EARNINGS = 'user_earnings';

const earnings = JSON.parse(getSystemConfigCodeDefault(EARNINGS) ?? '');
const tiers = (...ranks: number[]) => ({
  tiers: ranks.map((max_rank) => ({ max_rank, multiplier: 1.5 })),
});

function textOf(value: unknown): string {
  return typeof value === 'string' ? value : JSON.stringify(value);
}

test.each([
  [GRANT, ' 200 ', '200'],
  [GRANT, '1e3', '1000'],
  [GRANT, '99999999', '99999999'],
  [VERSION, ' 版本 2.3 ', '2.3.0'],
  [VERSION, '1.4.2-beta.1', '1.4.2'],
  [VERSION, '2024.05', '2024.5.0'],
  [BOOSTS, tiers(3, 1000), tiers(3, 1000)],
  [
    GROWTH,
    { mock_fork: 'off', mock_like: ' low ', mock_view: 'extra_high', mock_share: 'low' },
    { mock_view: 'extra_high', mock_like: 'low', mock_fork: 'off' },
  ],
  [
    EXCHANGE,
    { charge_decimal_places: 1, default_discount_coefficient: 1, default_sell_coefficient: 1.5 },
    {
      default_sell_coefficient: 1.5,
      default_discount_coefficient: 1,
      default_starting_energy: 2,
      charge_decimal_places: 1,
    },
  ],
  [
    CATALOG,
    [
      { billing_mode: 'flat', flat_energy: 0, product_id: 'chat_tts', model_type: 'text' },
      { product_id: 'agent_message', billing_mode: 'usage', model_type: 'text', billable: false },
    ],
    [
      { product_id: 'chat_tts', billing_mode: 'flat', flat_energy: 0, billable: true },
      { product_id: 'agent_message', billing_mode: 'usage', model_type: 'text', billable: false },
    ],
  ],
  [EARNINGS, { ...earnings, withdraw_fee_ratio: 1 }, { ...earnings, withdraw_fee_ratio: 1 }],
  ['some.other_key', ' x ', 'x'],
])('%s: %j is stored as %j', (key, value, stored) => {
  expect(normalizeSystemConfigValue(key, textOf(value))).toBe(textOf(stored));
});

test.each([
  [GRANT, '-5', '配置校验失败：根: 须为非负整数'],
  [GRANT, '1.5', '配置校验失败：根: 须为非负整数'],
  [GRANT, '两百', '配置校验失败：根: 须为非负整数'],
  [GRANT, '100000000', '配置校验失败：根: 须不大于 99999999'],
  [VERSION, 'abc', '配置校验失败：根: 须为合法版本号，如 1.0.0'],
  [EARNINGS, '{', '配置值须为合法 JSON'],
  ['some.other_key', '  ', '配置值不能为空'],
  [BOOSTS, tiers(3, 3, 2), '配置校验失败：tiers.1.max_rank: tiers 的 max_rank 需递增'],
  [
    GROWTH,
    { mock_view: 'LOW', mock_like: 1, mock_fork: 'off' },
    '配置校验失败：mock_view: 须为 off / low / medium / high / extra_high；mock_like: 须为 off / low / medium / high / extra_high',
  ],
])('%s: rejects %j with "%s"', (key, value, message) => {
  expect(() => parseSystemConfigValue(key, textOf(value))).toThrow(new Error(message));
});

// These rules define no messages of their own, so zod's Chinese messages apply.
test.each([
  [BOOSTS, tiers(1, 2, 3, 4, 5, 6, 7, 8, 9), 'tiers'],
  [BOOSTS, { tiers: [{ max_rank: 3, multiplier: 2.5 }] }, 'tiers.0.multiplier'],
  [CATALOG, [], '根'],
  [CATALOG, [{ product_id: 'chat_tts', billing_mode: 'free' }], '0.billing_mode'],
  [EARNINGS, { ...earnings, withdraw_fee_ratio: 1.01 }, 'withdraw_fee_ratio'],
  [
    EARNINGS,
    { ...earnings, creator_commission: { ...earnings.creator_commission, eligible_products: [] } },
    'creator_commission.eligible_products',
  ],
])('%s: rejects %j with a Chinese message for %s', (key, value, path) => {
  const chinese = new RegExp(`^配置校验失败：${path}: [^；]*\\p{Script=Han}[^；]*$`, 'u');
  expect(() => parseSystemConfigValue(key, textOf(value))).toThrow(chinese);
});

test('stores every default unchanged and rejects an empty text for every key', () => {
  const defaults = SYSTEM_CONFIG_REGISTRY.flatMap(({ config_key: key }) => {
    expect(() => parseSystemConfigValue(key, ' ')).toThrow('配置值不能为空');
    const text = getSystemConfigCodeDefault(key);
    return text === null ? [] : [[key, text] as const];
  });
  for (const [key, text] of defaults) expect(normalizeSystemConfigValue(key, text)).toBe(text);
  expect(defaults.map(([key]) => key)).toEqual([
    VERSION,
    'speech.voice_custom_slot_quota_default',
    GROWTH,
    BOOSTS,
    GRANT,
    'promotion.invite_energy_grant',
    'check_in.reward',
    EARNINGS,
  ]);
  expect(getSystemConfigCodeDefault('constructor')).toBeNull();
});
