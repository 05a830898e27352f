import { formatAgentSkillEnergyLogDescription } from './agent-skills';

test.each([
  ['take-photo', '技能调用 · 拍照'],
  ['Take-Photo', '技能调用 · 未知技能调用'],
  ['constructor', '技能调用 · 未知技能调用'],
])('describes a call of "%s" as "%s"', (skillId, description) => {
  expect(formatAgentSkillEnergyLogDescription({ skillId })).toBe(description);
});
