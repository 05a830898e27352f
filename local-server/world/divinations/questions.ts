import type { HotQuestion } from '@/shared/divination/records';
import { QuestionCategory } from '@/shared/divination/vocabulary';

/** The kind of answer that a question asks for. */
export type QuestionForm = 'choice' | 'when' | 'how' | 'whether';

/** The first match applies. */
const CATEGORIES: readonly [QuestionCategory, RegExp][] = [
  [QuestionCategory.SPECIAL_EVENT, /面试|婚礼|搬家|搬迁|宝宝|怀孕|比赛|旅行|出行|签证|手术/],
  [QuestionCategory.HEALTH, /身体|健康|生病|治疗|减肥|作息|睡眠|失眠|睡得|饮食|康复|体检/],
  [QuestionCategory.ACADEMY, /考试|考研|高考|考上|大学|学校|录取|学业|成绩|论文|留学|毕业/],
  [
    QuestionCategory.LOVE,
    /恋|爱情|相爱|爱我|喜欢的人|喜欢我|结婚|分手|复合|对象|[男女]友|[男女]朋友|桃花|脱单|前任/,
  ],
  [QuestionCategory.FINANCE, /加薪|工资|收入|奖金|赚钱|存钱|投资|理财|股票|基金|财运|买房|生意/],
  [QuestionCategory.CAREER, /工作|升职|晋升|跳槽|辞职|离职|转行|创业|老板|领导|事业|职业|项目/],
  [QuestionCategory.RELATIONSHIP, /朋友|同事|家人|父母|爸|妈|室友|邻居|相处|和好|人际/],
  [QuestionCategory.PERSONAL_GROWTH, /习惯|坚持|自律|目标|提升|成长|改变自己|学会/],
  [QuestionCategory.SPIRITUAL_EXPLORE, /意义|方向|迷茫|内心|平静|焦虑|人生/],
];

const FORMS: readonly [QuestionForm, RegExp][] = [
  ['choice', /还是|哪个|哪一|哪边/],
  ['when', /什么时候|何时|几时|多久|哪天|哪年|几月/],
  ['how', /怎么|怎样|如何|什么|哪里|为何/],
];

export function categoryOf(question: string): QuestionCategory {
  return CATEGORIES.find(([, words]) => words.test(question))?.[0] ?? QuestionCategory.OTHER;
}

export function formOf(question: string): QuestionForm {
  return FORMS.find(([, words]) => words.test(question))?.[0] ?? 'whether';
}

export const HOT_QUESTIONS: readonly HotQuestion[] = [
  ['我和喜欢的人未来半年有机会在一起吗？', 1268],
  ['今年适合换一份工作，还是再等一等？', 986],
  ['这次考研，我能考上心仪的学校吗？', 743],
  ['未来三个月我的收入会有起色吗？', 512],
  ['和好朋友闹了别扭，该怎么和好？', 206],
  ['怎样才能把早起的习惯坚持下来？', 131],
  ['最近总是迷茫，我的方向在哪里？', 98],
  ['下个月的面试，我该注意些什么？', 87],
  ['怎样调整作息，才能睡得好一点？', 64],
  ['想养一只猫，现在是合适的时候吗？', 41],
].map(([question, count]) => ({
  question: String(question),
  question_category: categoryOf(String(question)),
  count: Number(count),
}));
