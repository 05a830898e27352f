import { AgentMode } from '@/shared/chat/sessions';
import { pickInTurn } from '../replies/pickInTurn';

const IDEAS_AT_ONCE = 4;

/** The choices for the three parts of an idea. They fit together in any combination. */
const PARTS: Record<AgentMode, [string[], string[], string[]]> = {
  [AgentMode.Character]: [
    [
      '深夜便利店的夜班店员，话少心软',
      '老街旧物店的店主，毒舌又念旧',
      '地下乐队的主唱，台上张扬，台下害羞',
      '学校天文社的最后一名社员，元气满满',
      '专接怪事的私家侦探，腹黑爱笑',
      '走南闯北的独行剑客，高冷寡言',
      '守了山神庙三百年的小狐妖，傲娇贪吃',
      '社区诊所的值班医生，温柔但很会念叨',
      '远航飞船上唯一醒着的守夜人，安静体贴',
      '巷口花店的店主，慵懒随性',
      '镇守边城的少年将军，嘴硬心软',
    ],
    [
      '随身带着一封没有寄出的信',
      '只记得最近七天发生的事',
      '能听见别人没有说出口的半句话',
      '每到下雨天就会说出真心话',
      '一直在找一个只见过一面的人',
      '和人打了一个十年的赌，明天到期',
      '答应过一个人，再也不撒谎',
    ],
    [
      '你是唯一一个叫得出TA小名的人',
      '第一次见面，你就弄坏了TA最宝贝的东西',
      'TA欠你一个愿望，却不肯承认',
      '你们约好每天只问对方一个问题',
      'TA说认识你，可你完全不记得',
    ],
  ],
  [AgentMode.Skit]: [
    [
      '一座只在雨夜营业的旅馆',
      '一趟开往旧日的末班列车',
      '一场所有宾客都收到匿名信的婚礼',
      '一间能典当回忆的铺子',
      '大雪封山的第三天，山庄里多出一个人',
      '一艘收到自己求救信号的飞船',
      '京城最大的戏班，开演前丢了主角',
      '一所即将拆除的学校，广播忽然响了',
      '海边的旧灯塔，今晚亮起了陌生的颜色',
    ],
    [
      '每个人都藏着一件不能说的事',
      '天亮之前必须找出说谎的人',
      '谁先离开，谁就会被大家忘记',
      '唯一的线索是一张写着你名字的旧照片',
      '同一个小时正在反复重来',
    ],
    [
      '你是被临时叫来顶班的新人',
      '你和多年不见的老朋友在这里重逢',
      '你手里握着别人都在找的那把钥匙',
      '只有你记得昨天发生过什么',
    ],
  ],
};

/** Returns a few ideas that the user hasn't seen yet. */
export function inspire(mode: AgentMode, seen: readonly string[], turn: number): string[] {
  const [subjects, secrets, ties] = PARTS[mode];
  const total = subjects.length * secrets.length * ties.length;
  const ideas: string[] = [];
  // No two list lengths have a common factor, so that the loop reaches every combination.
  for (let count = 0; count < total && ideas.length < IDEAS_AT_ONCE; count += 1) {
    const i = turn + count;
    const idea = `${pickInTurn(subjects, i)}，${pickInTurn(secrets, i)}。${pickInTurn(ties, i)}。`;
    if (!seen.includes(idea)) ideas.push(idea);
  }
  return ideas;
}
