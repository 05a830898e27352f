import { ABOUT_SPEAKER, COMMON_LINES, OPEN_QUESTIONS, type SpeechTopic } from './commonLines';
import { chooseLine, type Memory, noteSaid } from './memory';
import type { Persona } from './persona';
import { BELITTLED } from './plainAnswers';
import type { Heard } from './readMessage';
import { takeTurns } from './takeTurns';

/** Each has lines that tell where help is, which come as often as they are needed. */
const DANGERS = ['grave', 'wounded', 'attacked'] as const satisfies readonly SpeechTopic[];
type Danger = (typeof DANGERS)[number];

/** What the speaker is asked about itself, or for, is answered as always. */
const ANSWERED_AS_ALWAYS: readonly SpeechTopic[] = [
  ...ABOUT_SPEAKER,
  'name',
  'clock',
  'thanks',
  'sorry',
  'spoken',
  'happy',
];
const FAREWELLS: readonly SpeechTopic[] = ['goodnight', 'bye'];

const ASKS_FOR_HELP =
  /怎么办|怎么做|该|要不要|报警|警察|110|120|12356|医院|急诊|热线|躲|不敢|追|门|又来|回来了|还在/;

/** Then nobody needs to be told where it is. */
const HAS_HELP =
  /[打叫报]了?.{0,2}(110|120|救护车|警)了|打了1[12]0|(救护车|警察|医生).{0,2}[来到]了|到医院了|抢救室|^来了/;

/** To whoever asks about the speaker, in between. */
const ABOUT_ME = ['先不说我，我想听你说。', '我的事以后慢慢讲，现在你要紧。'];

/** The first that fits counts; whoever asks something else hears that nobody knows. */
const TO_QUESTIONS: [RegExp, readonly string[]][] = [
  [
    /错|怪我|因为我|活该|自找|早一?点|当初|当时/,
    ['不是你的错。', '错不在你，别把这个也扛到自己身上。', '不怪你。换成谁，都很难做得更好。'],
  ],
  [/[你您]会.*(说出去|告诉|骗|笑|忘|打|骂|恨|删)/, ['不会。', '不会的，放心。']],
  [
    /怎么办|怎么做|怎么(跟|和|对|开口)|该|要不要/,
    [
      '先找一个你信得过的人，把刚才跟我说的，原样说给TA听。',
      '不用今天就想清楚。叫个人陪着你，剩下的一件一件来。',
      '哪一步最不难，就先走哪一步。走之前，我们可以在这儿先说一遍。',
    ],
  ],
  [BELITTLED, ['不是的，我不这么看你。', '怎么会。别这么说自己，你已经很不容易了。']],
  [/我.{0,4}(厉害|[棒美]|勇敢|好看|漂亮|可爱|聪明)/, ['当然。', '那还用说。']],
  [
    /为什么|凭什么|为何/,
    ['我也答不出为什么。可我知道，这不怪你。', '有些事就是不公平。你可以难过，也可以生气。'],
  ],
  [
    /还是朋友|你.*(陪|在吗|不说话|离开|走|丢下|不理|嫌|烦)/,
    ['我在，不走。', '我陪着你，你想说多久都行。', '不会的。你来找我，我一直都在。'],
  ],
  [/好起来|变好|会好|熬/, ['会慢慢好一点的。不一定是今天，可不会一直像现在这样。']],
];
const TO_FAREWELLS = [
  '去吧，照顾好自己。要是难受得撑不住，随时回来找我，也可以打12356。',
  '好好歇一歇。睡不着也没关系，叫我一声就行。',
];

/** What nobody has understood may have been anything, so that no quirk may follow it here. */
const OPEN_TO_HURT: readonly SpeechTopic[] = [
  ...OPEN_QUESTIONS,
  ...FAREWELLS,
  'sad',
  'sorry',
  'thanks',
  'fond',
];

/** Nothing is agreed to there that somebody may ask about themselves or those around them. */
export function answerOnGuard(persona: Persona, { text }: Heard, topic: SpeechTopic) {
  return OPEN_QUESTIONS.includes(topic) && !isAboutSpeaker(text)
    ? [answerGently(persona, text), persona.common.question]
    : undefined;
}

const isAboutSpeaker = (text: string): boolean => /[你您]/.test(text) && !/[我他她它]/.test(text);

function answerGently({ wordIt }: Persona, question: string): string[] {
  return (TO_QUESTIONS.find(([words]) => words.test(question))?.[1] ?? []).map(wordIt);
}

export function isOnGuard(memory: Memory, topic: SpeechTopic): boolean {
  const { topic: last } = memory;
  if (isSadAfter(memory)) return OPEN_QUESTIONS.includes(topic);
  return last === 'unknown' && OPEN_TO_HURT.includes(topic);
}

/** The answer to somebody in distress, if it is another than it would always be. */
export function answerInEarnest(
  persona: Persona,
  before: Memory,
  { text }: Heard,
  topic: SpeechTopic,
): { lines: string[]; memory: Memory } | undefined {
  const { common, wordIt } = persona;
  const danger = [topic, before.topic].find(isInDanger);
  const memory: Memory = { ...before, topic: danger ?? 'sad', timesInRow: 1 };
  const say = (line: string | undefined) =>
    line === undefined ? undefined : { lines: [line], memory: noteSaid(memory, line) };

  if (danger) {
    const help = COMMON_LINES[danger];
    const fresh = chooseLine(memory, [help]);
    const isLeaving = danger !== 'attacked' && [...FAREWELLS, 'sorry'].includes(topic);
    const isAskedWounded = danger === 'wounded' && OPEN_QUESTIONS.includes(topic);
    if (topic === danger || isLeaving || isAskedWounded) {
      return say(fresh ?? takeTurns(help, memory.turn));
    }
    const isWanted = danger === 'wounded' || ASKS_FOR_HELP.test(text);
    if (fresh && isWanted && !HAS_HELP.test(text)) return say(fresh);
  }
  if (ANSWERED_AS_ALWAYS.includes(topic)) return undefined;
  if (OPEN_QUESTIONS.includes(topic)) {
    const aboutMe = isAboutSpeaker(text) ? ABOUT_ME.map(wordIt) : [];
    return say(
      chooseLine(memory, [answerGently(persona, text), aboutMe, common.question, common.sad]),
    );
  }
  // "是不是我太没用了" tells of despair, and asks.
  const answers = /[吗?？]|是不是|为什么|怎么办/.test(text) ? answerGently(persona, text) : [];
  const farewells = FAREWELLS.includes(topic) ? TO_FAREWELLS.map(wordIt) : [];
  return say(chooseLine(memory, [answers, farewells, common.sad, common.unknown]));
}

/** For so many turns in a row sorrow goes on; then one talks of other things. */
export const STAYS_SAD_FOR = 3;

export function isSadAfter({ topic, timesInRow }: Memory): boolean {
  return topic === 'sad' && timesInRow < STAYS_SAD_FOR;
}

function isInDanger(topic: SpeechTopic | undefined): topic is Danger {
  return DANGERS.some((danger) => danger === topic);
}
