import {
  ABOUT_CHARACTER,
  COMMON_LINES,
  OPEN_QUESTIONS,
  type SpeechTopic,
  TO_DESPAIR,
  UNCLEAR,
} from './commonLines';
import { chooseLine, getSeriousSince, isSerious, type Memory, rememberLine } from './memory';
import type { Persona } from './persona';
import { pickInTurn, rotateByName } from './pickInTurn';
import { concernsCharacter, isGoodNews, isSmallTalk, type ParsedMessage } from './readMessage';

/** Topics whose lines say where to find help. These lines are repeated as often as needed. */
const DANGERS = ['grave', 'wounded', 'attacked', 'enraged'] as const;
type Danger = (typeof DANGERS)[number];

/**
 * After a message on one of these topics, the next answers must be careful too, unless the user
 * changes the subject.
 */
const STAYS_OPEN: readonly SpeechTopic[] = [...UNCLEAR, 'sad', 'liked', 'planned'];
/** Topics, such as the current time, that are answered as usual even after a serious message. */
const ANSWERED_AS_ALWAYS: readonly SpeechTopic[] = [
  'who',
  'called',
  'age',
  'gender',
  'real',
  'recall',
  'name',
  'clock',
  'spoken',
];
/** Topics that are answered as usual even after a message that may be serious. */
const SAFE_TOPICS: readonly SpeechTopic[] = [
  ...ANSWERED_AS_ALWAYS,
  'story',
  'smallTalk',
  ...ABOUT_CHARACTER,
  'thanks',
  'pat',
  'fond',
];
const FAREWELLS: readonly SpeechTopic[] = ['goodnight', 'bye'];
/** The common lines for these topics suit any situation. */
const ANSWERED_PLAINLY: readonly SpeechTopic[] = ['thanks', 'sorry', 'fond', 'foreign'];

/** For users in danger who already know where to find help. */
const COMFORTING_LINES = [
  '我在，哪儿也不去。你先待在安全的地方，跟我说话。',
  '先过眼前这一分钟，别的都不急。我陪着你。',
  '危险的地方、危险的东西，都离远一点。慢慢喘口气，我等你。',
  '能联系到谁，现在就联系。TA来之前，我一直在这儿。',
  '你还愿意跟我说，就很好。接着说，我一句也不漏。',
];

/** Signs that a user in danger should be told again where to find help. */
const NEEDS_HELP =
  /怎么[办做]|该|要不要|报警|警察|1[12]0|12356|热线|医院|急诊|躲|不敢|追|门|又来|回来了|还在|刀|[吃吞喝划割翻爬站跳砸].{0,4}[了上]/;

/** Signs that help has already been called or has arrived. */
const HAS_HELP =
  /[打叫报]了?.{0,2}(110|120|救护车|警)了|打了1[12]0|(救护车|警察|医生).{0,2}[来到]了|到医院了|抢救室|包[好扎]|^来了/;

/** Phrases with which users belittle themselves. An answer must never agree with them. */
const BELITTLED =
  /我(?![们爸妈爷奶哥姐弟妹叔舅男女前]|老[公婆板师]).{0,8}(胖|丑|笨|蠢|傻|老(?=了|[吗吧？?]|$)|矮|烦|差(?!不多|点)|怪|没用|失败|讨厌|幼稚|矫情|自私|懒|坏|多余|过分|难看|不够好|吵|无聊|可笑|笑话|丢人|软弱|脏|冷血|不孝)/;

const BLAMED =
  /因为我|我(?!错了).{0,5}(?<!不)错(?!过)|错.{0,2}我|怪我|我害|活该|自找|我[太又总老是真]*不(乖|听话)|(要是|如果)我.{0,4}早/;

/** Answers to sensitive questions. The first match applies. */
const TO_QUESTIONS: [RegExp, readonly string[]][] = [
  [
    BLAMED,
    ['不是你的错。', '错不在你，别把这个也扛到自己身上。', '不怪你。换成谁，都很难做得更好。'],
  ],
  [
    /^那?[你您]会?(不会)?(离开|说出去|告诉别人|打|骂|骗|笑话?|忘|讨厌|嫌[弃脏]?|恨|生气|看不起|丢下|不理)了?我?[吗么]?[?？]*$/,
    ['不会。', '不会的，放心。'],
  ],
  [
    /^[你您](也|真的|还)?(相?信|在乎|关心|心疼)我[说的话]*[吗么不]?[?？]*$/,
    ['当然。', '你说的话，我都当真。'],
  ],
  [
    /[你您]们?会(不会)?(.{0,2}(想|记得|忘了?|拦|救|拉住)我|发现|难过|伤心|哭)/,
    ['会。可我更想你一直在。', '会的。所以你要好好的，在这儿。'],
  ],
  [
    /^[你您]?(还|会?一直)?在不?在?听?[吗么]?[?？]*$|(^(能|可以)?|[你您].{0,4})(忙|别走|留下|[陪抱理听等]+我)/,
    ['我在，不走。', '我陪着你，你想说多久都行。'],
  ],
  [/(报警|去医院|急诊)[吗么呢啊]?[?？]*$/, ['别犹豫，现在就去做。叫上一个信得过的人，我等你。']],
  [BELITTLED, ['怎么会。', '别这么说自己，你已经很不容易了。']],
  [
    /^(是不是)?我(是|真的|就是|很|太|还|想多)|我是不是|是不是我/,
    ['别急着给自己下结论，先跟我说说怎么了。', '我不这么看你。怎么了？说给我听。'],
  ],
];
const ASKS_WHAT_TO_DO =
  /怎么(办|整|弄|跟|和|对|开口)|该不该|(?<![你您]也?)要(不要(?![跟和陪]我|也)|.{1,4}吗)/;
/** These lines suit an emergency as well as a trivial problem. The message may be about either. */
const WHAT_TO_DO = [
  '我陪你一起想。这会儿最急的是哪一件？先顾那一件。',
  '有危险就别等，先喊身边的人帮忙。没有，就跟我从头理一遍。',
  '挑一个你信得过的人，把刚才跟我说的，原样说给TA听。',
];
const TO_FAREWELLS = [
  '去吧，照顾好自己。要是难受得撑不住，随时回来找我，也可以打12356。',
  '好好歇一歇。睡不着也没关系，叫我一声就行。',
];
const AFTER_UNCLEAR = ['先等等，你还好吗？再跟我说两句。', '走之前，再陪我说一会儿？'];
const BACK_TO_YOU = '你呢，今天还好吗？';
const LAUGHTER = /哈哈|嘿嘿|嘻嘻|笑死|233|[😂🤣😆]/u;
/** Answers to laughter. They must also fit if the user is in fact hurt. */
const TO_LAUGHTER = [
  '等等，你先别笑，把这事从头讲一遍。',
  '你笑成这样，我更得听完整的了。',
  '笑归笑，你人没事吧？',
  '你一笑，我就知道前面还有半截没讲。',
];

/** Whether the answer must suit even the most serious meaning of a message. */
export function needsCare(before: Memory, { topic, text, distress }: ParsedMessage): boolean {
  if (distress || UNCLEAR.includes(topic)) return true;
  const isGrave = isSerious(before);
  const isOpen = isGrave || (before.topic && STAYS_OPEN.includes(before.topic));
  // Joy alone doesn't end a serious phase, because it may be a warning sign. Good news does.
  const isNews =
    topic === 'happy' &&
    !isInDanger(before.topic) &&
    (isGoodNews(text) || (!isGrave && isSmallTalk(text)));
  const safeTopics = isGrave ? ANSWERED_AS_ALWAYS : SAFE_TOPICS;
  const concernsSpeaker =
    !isGrave && concernsCharacter(text) && [...OPEN_QUESTIONS, 'joke'].includes(topic);
  return Boolean(isOpen) && !isNews && !concernsSpeaker && !safeTopics.includes(topic);
}

export function answerWithCare(
  { name, own, common, adaptLine, findFitting }: Persona,
  before: Memory,
  { topic, text, distress }: ParsedMessage,
): { lines: string[]; memory: Memory } {
  const graveIn = distress ? getSeriousSince(before, distress) : before.graveIn;
  const isGrave = isSerious({ ...before, graveIn });
  const isStillSad = before.topic === 'sad' && !UNCLEAR.includes(topic);
  const isSad = isGrave || distress !== undefined || isStillSad;
  const danger = isGrave ? [topic, before.topic].find(isInDanger) : undefined;
  const isOver = isSmallTalk(text);
  const openTopic = isOver ? 'smallTalk' : UNCLEAR.includes(topic) ? topic : before.topic;
  const rememberedTopic = danger ?? (isGrave || distress ? 'sad' : openTopic);
  const memory: Memory = { ...before, graveIn, topic: rememberedTopic, timesInRow: 1 };
  const say = (first: readonly string[], ...others: (readonly string[] | undefined)[]) => {
    const fallback = first.length > 0 ? first : common.sad;
    const line = chooseLine(memory, [first, ...others]) ?? pickInTurn(fallback, memory.turn);
    return { lines: [line], memory: rememberLine(memory, line) };
  };

  const isAsked =
    [...OPEN_QUESTIONS, 'asked'].includes(topic) ||
    /[吗?？]|(.)不\1|为什么/.test(text) ||
    BLAMED.test(text);
  const [, gentle = []] = (isAsked && TO_QUESTIONS.find(([words]) => words.test(text))) || [];
  const plain = ANSWERED_PLAINLY.includes(topic) ? common[topic] : [];
  const isLeaving = FAREWELLS.includes(topic) || /晚安|再见|不用等我/.test(text);
  if (danger) {
    const help = COMMON_LINES[danger];
    const isHelped = HAS_HELP.test(text);
    const isOpen = gentle.length === 0 && [...OPEN_QUESTIONS, 'sorry'].includes(topic);
    const needsHelp = isOpen || isLeaving || NEEDS_HELP.test(text);
    if (topic === danger || (needsHelp && !isHelped)) return say(help);
    const first = danger === 'wounded' && !isHelped ? help : gentle.map(adaptLine);
    return say(first, plain, COMFORTING_LINES.map(adaptLine), common.sad);
  }
  const isAboutCharacter =
    ABOUT_CHARACTER.includes(topic) || (isAsked && !isSad && concernsCharacter(text));
  const linesOnPraise = own.praise ?? common.praise;
  const fitting = isAboutCharacter ? [] : findFitting(text, isSad).map(adaptLine);
  const gesture = own.unknown?.find((line) => line.startsWith('（'))?.split('\n')[0];
  return say(
    distress === 'despair' ? TO_DESPAIR.map(adaptLine) : [],
    gentle.map(adaptLine),
    isLeaving ? (isSad ? TO_FAREWELLS : AFTER_UNCLEAR).map(adaptLine) : [],
    gesture && !isSad ? fitting.map((line) => `${gesture}\n${line}`) : [],
    fitting,
    ASKS_WHAT_TO_DO.test(text) ? WHAT_TO_DO.map(adaptLine) : [],
    !isSad && LAUGHTER.test(text) ? rotateByName(TO_LAUGHTER, name).map(adaptLine) : [],
    !isSad && topic === 'praise'
      ? linesOnPraise.map((line) => `${line}\n${adaptLine(BACK_TO_YOU)}`)
      : [],
    plain,
    isAsked && !isSad ? own[isAboutCharacter && topic !== 'question' ? 'asked' : 'question'] : [],
    isAboutCharacter ? common.asked : [],
    isAsked ? common.question : [],
    isSad ? common.sad : own.unknown,
    common.unknown,
    common.sad,
  );
}

function isInDanger(topic: SpeechTopic | undefined): topic is Danger {
  return DANGERS.some((danger) => danger === topic);
}
