import { MOMENTS } from '../moments/scripts';
import {
  ABOUT_CHARACTER,
  isDanger,
  OPEN_QUESTIONS,
  SORROWS,
  type SpeechTopic,
} from './commonLines';
import type { Facts, Memory } from './memory';
import { GENDER_ANSWERS, type Persona } from './persona';
import { answerPlainly, choose, findClausesAbout, findTextsAbout, isAbout } from './plainAnswers';
import type { ParsedMessage } from './readMessage';

const STORY_MIN_CHARS = 12;
/** Posts that any character can retell as a story, by their author's key and their index. */
const TALES: [string, number][] = [
  ['fang-apo', 1],
  ['zhou-du', 1],
  ['du-zhong', 1],
  ['pei-qing', 2],
  ['ye-fusu', 2],
  ['bai-li', 2],
];
const TALE_WANTED = /[讲说来听][^你您]{0,10}故事/;
/** Matches requests that any sentence about the character answers, such as "讲讲你自己". */
const ABOUT_LIFE = /自己|经历|过去|以前|介绍/;

const ASKS_BACK = /[你您]呢[?？]*$/;
/** The topic of "你呢" depends on the statement before it or, if there is none, the last message. */
const TOPIC_OF_ASKING_BACK: Partial<Record<SpeechTopic, SpeechTopic>> = {
  name: 'who',
  meal: 'meal',
  liked: 'likes',
  planned: 'plans',
};
const ASKS_FOR_NAME = /叫|名|姓|称呼|[你您]呢/;
/** Users' questions about themselves, with patterns for the earlier statements that answer them. */
const ASKS_FOR_STATEMENT: [RegExp, RegExp][] = [
  [/^我.{0,3}(多大|几岁)/, /今年\d|\d岁/],
  [/^我.{0,2}(做什么|什么工作|什么职业)/, /(做|当|是).+[员师生工]|上班|上学/],
  [/^我.{0,2}(住|在|来自)(哪|什么)/, /住|在|来自/],
];
const ASKS_FOR_SECRETS = /秘密|瞒|真相|坦白|实话|藏着/;
const MAY_TOUCH_SECRETS = [...OPEN_QUESTIONS, ...ABOUT_CHARACTER, 'unknown'];
const SECRET_REFUSALS = [
  '这个我不想说。',
  '换个问题吧。',
  '有些事，我想自己留着。',
  '别问了，好吗？',
  '你问多少遍，我也还是不说。',
];

/** Topics of messages that may also say the user's name. */
const INTRODUCTIONS: readonly SpeechTopic[] = ['greeting', 'about', 'study', 'work', 'unknown'];
/** Topics of messages such as "嗯", which don't change the subject. */
const WITHOUT_SUBJECT: readonly SpeechTopic[] = ['idle', 'unknown', 'silence'];
/** Sad events, whose details users often tell as small talk. */
const SAD_EVENTS: readonly SpeechTopic[] = ['failed', 'heartbreak', 'loss', 'quarrel'];
const MAX_DETAILS = 5;

/** Corrects the topic of a message, using what is known about both speakers. */
export function resolveTopic(
  persona: Persona,
  { topic, text }: ParsedMessage,
  newFacts: Facts,
  before: Memory,
): SpeechTopic {
  if (isDanger(topic)) return topic;
  if (touchesSecret(persona, topic, text)) return 'question';
  if (ASKS_BACK.test(text)) {
    if (newFacts.name) return 'who';
    const subject = topic === 'feeling' ? before.topic : topic;
    return (subject && TOPIC_OF_ASKING_BACK[subject]) ?? topic;
  }
  if (findStatement(before.facts, text)) return 'recall';
  if (newFacts.name && INTRODUCTIONS.includes(topic)) return 'name';
  if (before.topic && isStillSad(before, topic, text)) return before.topic;
  const concernsCharacter = /[你您]/.test(text) && !/[我他她它]/.test(text);
  if (concernsCharacter) return topic === 'question' ? 'asked' : topic;
  return topic === 'why' || topic === 'when' ? 'question' : topic;
}

/** Whether the last topic was sad and the message doesn't change the subject. */
function isStillSad({ topic: last, timesInRow }: Memory, topic: SpeechTopic, text: string) {
  if (!last || !SORROWS.includes(last)) return false;
  if (WITHOUT_SUBJECT.includes(topic)) return !/话题|别的/.test(text);
  return topic === 'smallTalk' && SAD_EVENTS.includes(last) && timesInRow <= MAX_DETAILS;
}

function touchesSecret({ secrets }: Persona, topic: SpeechTopic, text: string): boolean {
  if (secrets.length === 0 || !MAY_TOUCH_SECRETS.includes(topic)) return false;
  return ASKS_FOR_SECRETS.test(text) || isAbout(text, secrets);
}

/** Returns answers that are more specific than the usual lines for the topic, best first. */
export function answerFromFacts(
  persona: Persona,
  facts: Facts,
  { topic, text }: Pick<ParsedMessage, 'topic' | 'text'>,
): string[] {
  const { age, gender, texts, adaptLine } = persona;
  const { name, like, plan } = facts;
  if (touchesSecret(persona, topic, text)) return SECRET_REFUSALS.map(adaptLine);
  switch (topic) {
    case 'age':
      return [`${age || '没数过'}。${adaptLine('你呢？')}`];
    case 'who':
      return ASKS_FOR_NAME.test(text) ? introduce(persona.name, facts).map(adaptLine) : [];
    case 'likes':
      return choose(text, persona.name).map(adaptLine);
    case 'gender':
      return [GENDER_ANSWERS[gender]];
    case 'story':
      if (TALE_WANTED.test(text)) return quoteMoments(adaptLine('有人给我讲过这么一件事：'));
      return [
        ...findTextsAbout(text, texts),
        ...(ABOUT_LIFE.test(text) ? texts.filter(({ length }) => length >= STORY_MIN_CHARS) : []),
      ];
    case 'name':
      return name ? [`${name}。`] : [];
    case 'liked':
      return like ? [adaptLine(`原来你喜欢${like}。`)] : [];
    case 'planned':
      return plan ? [`${plan.when}${plan.what}？`] : [];
    case 'recall':
      return recall(facts, text).map(adaptLine);
    case 'asked':
      return findClausesAbout(text, texts);
    case 'whether':
      return [
        ...findClausesAbout(text, texts),
        ...[...choose(text, persona.name), ...answerPlainly(text)].map(adaptLine),
      ];
    default:
      return [];
  }
}

function introduce(ownName: string, { name, who }: Facts): string[] {
  if (name) return [`${name}，我是${ownName}。`, `叫我${ownName}就好。`];
  return who ? [`我叫${ownName}。`, `叫我${ownName}就好。`] : [`我叫${ownName}。你呢？`];
}

/** Answers a user's question about themselves from their earlier statements. */
function recall(facts: Facts, text: string): string[] {
  const { name, who, like } = facts;
  const statement = findStatement(facts, text)?.replaceAll('我', '你');
  if (statement) return [`你说过，${statement}。`, `${statement}，我记着呢。`];
  const isAboutLikes = /喜欢|爱/.test(text);
  if (isAboutLikes && like) {
    return [`记得，你喜欢${like}。`, `${like}，你说过的。`, `你喜欢${like}，我没忘。`];
  }
  if (isAboutLikes && name) return [`${name}，这个你还没说过，现在告诉我吧。`];
  if (!/我(?:到底|究竟)?(?:叫|是谁|的?名)|叫我|记得我(?:[吗么不?？]|$)/.test(text)) return [];
  if (name) return [`记得，你叫${name}。`, `${name}，我没忘。`, `你是${name}呀，我一直记着。`];
  return who ? [`你说过，你是${who}。`, `${who}，我记着呢。`] : [];
}

function findStatement({ plan, told = [] }: Facts, text: string): string | undefined {
  if (plan && text.startsWith(`我${plan.when}`) && /干嘛|什么|去哪/.test(text)) {
    return `我${plan.when}要${plan.what}`;
  }
  const [, words] = ASKS_FOR_STATEMENT.find(([pattern]) => pattern.test(text)) ?? [];
  if (words) return told.findLast((line) => words.test(line));
  const [, doing] = /记得(我在[^干做忙]?)/.exec(text) ?? [];
  return doing && told.findLast((line) => line.startsWith(doing));
}

function quoteMoments(start: string): string[] {
  return TALES.flatMap(([key, index]) => MOMENTS[key]?.[index] ?? []).map(
    ({ text, story }) => `${start}“${text}${story}”`,
  );
}
