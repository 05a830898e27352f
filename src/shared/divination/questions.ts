import { dayjs } from '@/shared/dates';
import { trimText } from '@/shared/util/text';
import type { QuestionCategory } from './vocabulary';

export const QUESTION_CATEGORY_MAP: Readonly<
  Record<QuestionCategory, { title: string; description: string; example: string }>
> = {
  LOVE: {
    title: '爱情',
    description: '关注恋爱关系、伴侣互动、感情走向与婚恋核心议题的问题。',
    example: '未来半年内我会结婚吗？',
  },
  CAREER: {
    title: '事业',
    description: '关注职业发展、工作稳定性、晋升跳槽与职场成长的问题。',
    example: '未来两个月我能升职吗？',
  },
  HEALTH: {
    title: '健康',
    description: '关注身心健康、疾病预防、康复调养与生活方式选择的问题。',
    example: '我应该开始新的饮食计划来改善健康吗？',
  },
  ACADEMY: {
    title: '学业',
    description: '关注学业成绩、升学考试、专业选择与教育目标的问题。',
    example: '我能被申请的大学录取吗？',
  },
  FINANCE: {
    title: '财运',
    description: '关注财务稳定、投资理财、收入机会与金钱决策的问题。',
    example: '下个月我能加薪吗？',
  },
  SPIRITUAL_EXPLORE: {
    title: '精神探索',
    description: '关注心灵成长、内在平静、人生意义与精神层面探索的问题。',
    example: '未来半年我能找到自己的人生方向吗？',
  },
  RELATIONSHIP: {
    title: '人际关系',
    description: '关注亲友同事等人际互动、社交关系与相处之道的问题。',
    example: '未来半年我能和同事相处融洽吗？',
  },
  PERSONAL_GROWTH: {
    title: '个人成长',
    description: '关注自我提升、习惯改变、目标达成与人生选择的问题。',
    example: '辞职和继续留在现职，哪个对我更好？',
  },
  SPECIAL_EVENT: {
    title: '特定事件',
    description: '关注某一具体事件或时点，如面试、婚礼、生育、搬迁等单次决策的问题。',
    example: '家里即将迎来宝宝，会是男孩吗？',
  },
  OTHER: {
    title: '其他',
    description: '无法归入以上任一分类的个性化问题。',
    example: '我准备买房，会是好的投资吗？',
  },
};

const BLANKS_AND_PUNCTUATION =
  /[\s\u2000-\u206f\u2e00-\u2e7f!-/:-@[-`{-~，。！？、；：「」『』（）【】《》·￥％＆＊]/g;

/** Ignores blanks, punctuation and letter case, so that they don't prevent a match. */
export function normalizeDivinationQuestion(question: unknown): string {
  return trimText(question).replace(BLANKS_AND_PUNCTUATION, '').toLowerCase();
}

export type DivinationQuestionMatcher = {
  normalize: (question: unknown) => string;
  isSame: (a: unknown, b: unknown) => boolean;
};

export const exactNormalizedQuestionMatcher: DivinationQuestionMatcher = {
  normalize: normalizeDivinationQuestion,
  isSame: (a, b) => {
    const normalized = normalizeDivinationQuestion(a);
    return normalized !== '' && normalized === normalizeDivinationQuestion(b);
  },
};

export function isSameDivinationQuestion(a: unknown, b: unknown): boolean {
  return exactNormalizedQuestionMatcher.isSame(a, b);
}

/**
 * Returns the period whose hexagrams can be reused. It consists of `windowDays` calendar days in
 * the time zone, of which today is the last.
 */
export function resolveDivinationHexagramReuseWindowRange({
  windowDays,
  referenceNowMs,
  timezone,
}: {
  windowDays: number;
  referenceNowMs: number;
  timezone: string;
}): { windowStartMs: number; windowEndMs: number } | null {
  if (windowDays <= 0) return null;
  const today = dayjs(referenceNowMs).tz(timezone).format('YYYY-MM-DD');
  // Counts days by date, because a day isn't always 24 hours long where clocks change.
  const startOfDay = (daysFromToday: number) =>
    dayjs.tz(dayjs.utc(today).add(daysFromToday, 'day').format('YYYY-MM-DD'), timezone).valueOf();
  return { windowStartMs: startOfDay(1 - windowDays), windowEndMs: startOfDay(1) };
}
