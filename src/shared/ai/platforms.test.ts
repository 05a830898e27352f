import {
  formatCny,
  formatLlmCatalogPriceLabel,
  getAiPlatformLabel,
  getBillingQuantityUnitLabel,
  getLlmBizSceneLabel,
  usdToCny,
} from './platforms';

test.each([
  ['chat_tts', '聊天语音合成'],
  ['chat_agent', '聊天回复'],
  ['agent_message', 'agent_message'],
  ['constructor', 'constructor'],
])('labels the scene "%s" as %s', (scene, label) => {
  expect(getLlmBizSceneLabel(scene)).toBe(label);
});

test.each([
  ['volc', '火山方舟'],
  ['-', '—'],
  ['', '—'],
  ['other', 'other'],
])('labels the platform "%s" as %s', (platform, label) => {
  expect(getAiPlatformLabel(platform)).toBe(label);
});

test('returns no unit for tokens and unknown meters', () => {
  expect(['tokens', 'seconds', 'toString'].map(getBillingQuantityUnitLabel)).toEqual([
    null,
    '秒',
    undefined,
  ]);
});

test.each([
  [
    'token_pair',
    { price_per_million_input: 2, price_per_million_output: 8 },
    '输入 2 元/百万token · 输出 8 元/百万token',
  ],
  ['token_pair', { price_per_million_input: 2 }, '输入 2 元/百万token · 输出 — 元/百万token'],
  ['tokens', { price_per_million_tokens: 12 }, '12 元/百万token'],
  ['images', { price_per_unit: 0.2 }, '0.2 元/张'],
  ['characters', { price_per_unit: 0.0000002 }, '0.0000002 元/字符'],
  ['seconds', null, '—'],
] as const)('formats the %s price %j as %s', (meter_kind, price, label) => {
  expect(formatLlmCatalogPriceLabel({ meter_kind, price })).toBe(label);
});

test.each([
  [usdToCny(0.123456), '0.8642'],
  [usdToCny(2, { rate: 7.2, decimal: 2 }), '14.40'],
  [usdToCny(2, { rate: 0, decimal: 0 }), '0'],
  [usdToCny('2'), '-'],
  [usdToCny(NaN), '-'],
  [formatCny(3), '3.0000'],
  [formatCny(null), '-'],
])('formats an amount in yuan as %s', (text, expected) => {
  expect(text).toBe(expected);
});
