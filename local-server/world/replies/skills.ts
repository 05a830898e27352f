import { collectVisibleText } from '@/shared/chat/content-items';
import type { ContentItem } from '@/shared/chat/message-content';
import { pickInTurn } from './pickInTurn';

type Skill = { skillId: string; pattern: RegExp; intro: string; results: string[][] };

/**
 * What a creation helper can suggest to authors. The first skill whose `pattern` matches the
 * author's message is used.
 */
const SKILLS: Skill[] = [
  {
    skillId: 'suggest_names',
    pattern: /(?<![你我您]的?)(?<!什么)名字|起名|取名|(?<![你我您][^，]{0,2})叫什么/,
    intro: '检索完毕。适合的名字有三个：',
    results: [
      ['沈听雪', '陆迟', '阿渡'],
      ['江晚', '谢不归', '小满'],
      ['温粥', '程北', '宋三更'],
    ],
  },
  {
    skillId: 'suggest_opening',
    pattern: /开场|开头/,
    intro: '已拟好一段开场，您可以直接改：',
    results: [
      ['雨下到第三天，信箱里多了一封写给你的信，邮戳是明年的。'],
      ['末班车只剩你和司机。他从后视镜里看了你一眼：“你上周也是这么说的。”'],
    ],
  },
  {
    skillId: 'suggest_ideas',
    pattern: /灵感|点子|设定|(?<!谁)创[作建]|写(一?个|点|篇)/,
    intro: '灵感库里最亮的三条：',
    results: [
      ['只在停电时营业的面馆', '替人保管秘密的灯塔', '会迟到的未来'],
      ['收养旧手机的老人', '没有影子的舞者', '两个人共用的梦'],
    ],
  },
];

export type SkillRun = { skillId: string; output: string[]; answer: string };

export function runSkill(items: readonly ContentItem[], turn: number): SkillRun | undefined {
  const text = collectVisibleText(items);
  const skill = SKILLS.find(({ pattern }) => pattern.test(text));
  if (!skill) return undefined;
  const output = pickInTurn(skill.results, turn);
  return { skillId: skill.skillId, output, answer: [skill.intro, ...output].join('\n') };
}
