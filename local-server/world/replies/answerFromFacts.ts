import { MOMENTS } from '../moments/scripts';
import type { SpeechTopic } from './commonLines';
import { namesEverydayThing } from './everydayWords';
import { type Facts, isSerious, type Memory } from './memory';
import { GENDER_WORDS, type Persona } from './persona';
import { answerPlainly, findClausesAbout, findTextsAbout, isAbout } from './plainAnswers';
import { isHarmless, isSmallTalk, type ParsedMessage, readText, splitClauses } from './readMessage';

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
const TALE_WANTED = /[讲说来听][^你您]{0,4}故事/;
const ASKS_FOR_MORE = /^(然后|后来|还有)呢/;

const ASKS_ABOUT_ASKER =
  /我的?名字(是|叫)?(什么)?[?？]*$|叫我什么|我最?(喜欢|爱).{0,2}(什么|哪)|^我(是不是)?叫.+[吗吧][?？]*$/;
const ASKS_BACK = /[你您][呢嘞][?？]*$/;
/** The topic of "你呢" depends on the statement before it, as in "我吃过了，你呢？". */
const TOPIC_BY_STATEMENT: [SpeechTopic, RegExp][] = [
  ['called', /叫|名字/],
  ['age', /岁|\d{2}|[零一二三四五六七八九]{2}后/],
  ['meal', /吃|饿/],
  ['likes', /喜欢|爱/],
  ['plans', /明天|周末|今晚|打算|准备/],
  ['where', /在.*(市|省|家|公司|学校|[京海州圳都])|住|来自|[^个]人[，。]/],
  ['doing', /在|刚/],
];
/** The topic of any other "你呢" depends on the topic of the previous message. */
const TOPIC_BY_PREVIOUS_TOPIC: Partial<Record<SpeechTopic, SpeechTopic>> = {
  name: 'called',
  meal: 'meal',
  liked: 'likes',
  planned: 'plans',
};
/** Users' questions about themselves, with patterns for the earlier statements that answer them. */
const ASKS_FOR_STATEMENT: [RegExp, RegExp][] = [
  [/^我.{0,3}(多大|几岁)/, /今年\d|\d岁/],
  [/^我.{0,2}(做什么|什么工作|什么职业)/, /(做|当|是).+[员师生工]|上班|上学/],
  [/^我.{0,2}(住|在|来自)(哪|什么)/, /住|在|来自/],
];
const ASKS_FOR_SECRETS = /秘密|瞒|真相|坦白|实话|藏着/;
const MAY_TOUCH_SECRETS: readonly SpeechTopic[] = [
  'question',
  'why',
  'when',
  'how',
  'whether',
  'unknown',
];
const SECRET_REFUSALS = [
  '这个我不想说。',
  '换个问题吧。',
  '有些事，我想自己留着。',
  '别问了，好吗？',
  '你问多少遍，我也还是不说。',
];

/** Topics after which harmless remarks are small talk even if they name no subject. */
const CHEERFUL: readonly SpeechTopic[] = ['happy', 'food', 'smallTalk'];

/** Forms of address such as "霍总" and "江队". */
const TITLED = /(\p{Script=Han})(总|队长?|哥|姐|师傅|老师|大夫|老板|姑娘)/u;

/** Corrects the topic of a message, using what is known about both speakers. */
export function resolve(
  persona: Persona,
  said: ParsedMessage,
  newFacts: Facts,
  before: Memory,
): ParsedMessage {
  // Removes names, because `readText` takes them for unknown words.
  const text = said.text
    .replace(TITLED, (title, name) => (persona.name.startsWith(name) ? '你' : title))
    .replace(persona.name, '')
    .replace(newFacts.name ?? '', '');
  const parsed = said.distress || text === said.text ? said : readText(text);
  return { ...parsed, topic: resolveTopic(persona, parsed, newFacts, before) };
}

function resolveTopic(
  persona: Persona,
  { topic, text }: ParsedMessage,
  newFacts: Facts,
  before: Memory,
): SpeechTopic {
  if (touchesSecret(persona, topic, text)) return 'question';
  if (ASKS_BACK.test(text) && isHarmless(text)) {
    const [same] =
      TOPIC_BY_STATEMENT.find(([, words]) => words.test(text.replace(ASKS_BACK, ''))) ?? [];
    return same ?? (before.topic && TOPIC_BY_PREVIOUS_TOPIC[before.topic]) ?? 'feeling';
  }
  const isOpen = ['question', 'whether', 'likes', 'called'].includes(topic);
  if (isOpen && ASKS_ABOUT_ASKER.test(text)) return 'recall';
  if (findStatement(before.facts, text)) return 'recall';
  const isIntroduction = newFacts.name && ['unknown', 'greeting', 'idle'].includes(topic);
  if (isIntroduction && isHarmless(text)) return 'name';
  if (!['unknown', 'food', 'weather', 'happy'].includes(topic)) return topic;
  if (newFacts.plan) return 'planned';
  if (newFacts.like) return 'liked';
  return isRemark(persona, { topic, text }, before) ? 'smallTalk' : topic;
}

/** Whether the message is a remark about everyday life for which there are no better lines. */
function isRemark(
  { findFitting }: Persona,
  { topic, text }: ParsedMessage,
  before: Memory,
): boolean {
  if (isSerious(before)) return false;
  // The lines on food suit "我饿了", but not "我吃了火锅".
  if (topic === 'food') return /[了过在]/.test(text) && isSmallTalk(text);
  const isCheerful = CHEERFUL.some((cheerful) => cheerful === before.topic);
  return (
    topic === 'unknown' &&
    (isSmallTalk(text) || (isCheerful && isHarmless(text))) &&
    findFitting(text, false).length === 0
  );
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
    case 'called':
      return introduce(persona.name, facts).map(adaptLine);
    case 'gender':
      return [GENDER_WORDS[gender]];
    case 'story':
      if (TALE_WANTED.test(text)) return quoteMoments(adaptLine('有人给我讲过这么一件事：'));
      return ASKS_FOR_MORE.test(text)
        ? []
        : [
            ...findTextsAbout(text, texts),
            ...texts.filter(({ length }) => length >= STORY_MIN_CHARS),
          ];
    case 'name':
      return name ? [`${name}。`] : [];
    case 'liked':
      return like ? [adaptLine(`原来你喜欢${like}。`)] : [];
    case 'planned':
      return plan ? [`${plan.when}${plan.what}？`] : [];
    case 'smallTalk':
      return repeat(text).map(adaptLine);
    case 'recall':
      return recall(facts, text).map(adaptLine);
    case 'asked':
      return findClausesAbout(text, texts);
    case 'whether':
      return [
        ...(/觉得/.test(text) ? [] : findClausesAbout(text, texts)),
        ...answerPlainly(text, persona).map(adaptLine),
      ];
    default:
      return [];
  }
}

/** Repeats the part of a remark that names an everyday thing, as in "你包了饺子？". */
function repeat(remark: string): string[] {
  const part = splitClauses(remark)
    .findLast(namesEverydayThing)
    ?.replace(/[^\p{L}\p{N}]+$/u, '');
  return part && /^[^你您]{3,12}$/.test(part) ? [`${part.replaceAll('我', '你')}？`] : [];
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
  if (name) return [`记得，你叫${name}。`, `${name}，我没忘。`, `你是${name}呀，我一直记着。`];
  if (who) return [`你说过，你是${who}。`, `${who}，我记着呢。`];
  return like && !/叫|谁|名字/.test(text) ? [`记得，你喜欢${like}。`] : [];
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
