import { parseNarrativeDialogueParts } from './parseNarrativeDialogueParts';

test.each([
  ['', []],
  ['雨停了。', ['雨停了。']],
  ['他说：“走吧。”“去哪？”', ['他说：', '[“走吧。”]', '[“去哪？”]']],
  ['她问：“你读过『海』吗？”', ['她问：', '[“你读过『海』吗？”]']],
  ['「没有说完”，""', ['「没有说完”，""']],
  ["it's Tom's", ['it', "['s Tom']", 's']],
])('finds the dialogue in %s', (text, parts) => {
  const found = parseNarrativeDialogueParts(text).map(({ type, value }) =>
    type === 'dialogue' ? `[${value}]` : value,
  );
  expect(found).toEqual(parts);
});
