import {
  formatChineseZodiacSignForPrompt,
  formatInterestsForPrompt,
  formatRelationshipStatusForPrompt,
  formatZodiacSignForPrompt,
  normalizeUserGender,
} from './prompt-profile';

test.each([
  [formatRelationshipStatusForPrompt, ' complicated ', '一言难尽', "It's complicated"],
  [formatRelationshipStatusForPrompt, ' 暗恋中 ', '暗恋中', '暗恋中'],
  [formatRelationshipStatusForPrompt, 'constructor', 'constructor', 'constructor'],
  [formatRelationshipStatusForPrompt, '  ', '暂无', 'None'],
  [formatInterestsForPrompt, '["money"," 钓鱼 ","",null]', '金钱、钓鱼', 'Money / Wealth, 钓鱼'],
  [formatInterestsForPrompt, ' money ', 'money', 'money'],
  [formatInterestsForPrompt, '"money"', '暂无', 'None'],
  [formatInterestsForPrompt, '[" "]', '暂无', 'None'],
  [formatInterestsForPrompt, null, '暂无', 'None'],
  [formatZodiacSignForPrompt, '白羊', '白羊座', 'Aries'],
  [formatZodiacSignForPrompt, ' 双鱼座 ', '双鱼座', 'Pisces'],
  [formatZodiacSignForPrompt, '蛇夫', '蛇夫座', '蛇夫'],
  [formatZodiacSignForPrompt, undefined, '暂无', 'None'],
  [formatChineseZodiacSignForPrompt, ' 龙 ', '龙', 'Dragon'],
  [formatChineseZodiacSignForPrompt, '猫', '猫', '猫'],
  [formatChineseZodiacSignForPrompt, '', '暂无', 'None'],
])('%p formats %p as %p in Chinese and %p in English', (format, stored, chinese, english) => {
  expect([format(stored), format(stored, 'en')]).toEqual([chinese, english]);
});

test.each([
  [1, 1],
  [2, 2],
  ['1', 0],
  [3, 0],
  [null, 0],
])('normalises the gender %p to %p', (value, gender) => {
  expect(normalizeUserGender(value)).toBe(gender);
});
