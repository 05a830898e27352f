import { buildDeleteBlueprintConfirmContent } from './buildDeleteBlueprintConfirmContent';

const firstLine = (...titles: string[]) =>
  buildDeleteBlueprintConfirmContent({
    baseContent: '确定吗？',
    skits: titles.map((nickname) => ({ nickname })),
  }).split('。')[0];

test.each([
  [[], '确定吗？'],
  [['甲', ''], '以下剧本引用了该角色：甲、未命名剧本'],
  [['一', '二', '三', '四', '五'], '以下剧本引用了该角色：一、二、三、四、五'],
  [['一', '二', '三', '四', '五', '六'], '以下剧本引用了该角色：一、二、三、四、五等共 6 部'],
])('the stories %j are named', (titles, text) => {
  expect(firstLine(...titles)).toBe(text);
});
