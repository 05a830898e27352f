import type { SpeechTopic } from './commonLines';
import { chooseLine, type Facts, isInEarnest, type Memory, noteSaid, readFacts } from './memory';
import { GENDER_WORDS, type Persona } from './persona';
import { answerPlainly, findClausesAbout, findTextsAbout } from './plainAnswers';
import type { Heard } from './readMessage';

export type Speech = { lines: string[]; memory: Memory };

const CURIOUS_EVERY = 4;
const TIRED_EVERY = 3;
const STORY_MIN_CHARS = 12;

/** Questions of all kinds, which the same few lines can't go on answering. */
const OPEN_QUESTIONS: readonly SpeechTopic[] = ['question', 'why', 'when', 'how', 'whether'];
/** What doesn't change while one talks. */
const ABOUT_SPEAKER: readonly SpeechTopic[] = [
  'who',
  'called',
  'recall',
  'age',
  'gender',
  'real',
  'where',
  'doing',
  'feeling',
  'meal',
  'likes',
  'plans',
  'weather',
  'jokeWanted',
  'story',
];
/** Too little to be about anything else than what was said before. */
const UNCLEAR: readonly SpeechTopic[] = ['unknown', 'idle', 'silence'];
const STAYS_SAD_FOR = 3;
/** What facts have answered is left to be rounded off. */
const ROUNDED_OFF: readonly SpeechTopic[] = ['whether', 'name', 'liked', 'planned'];
/** Anything may follow here, so a pet phrase does no harm. */
const TIME_FOR_SAYINGS: readonly SpeechTopic[] = ['greeting', 'joke', 'food', 'praise'];
/** Here one listens rather than asks. */
const NO_TIME_TO_ASK: readonly SpeechTopic[] = [
  'goodnight',
  'bye',
  'sad',
  'insult',
  'fond',
  'spoken',
];

/**
 * One turn of a conversation: first the answer, then what the speaker adds. Whoever lets somebody
 * speak keeps the memory for the next turn.
 */
export function speak(persona: Persona, before: Memory, heard: Heard): Speech {
  if (heard.topic === 'grave') {
    const turn = before.turn + 1;
    const memory = { ...before, turn, topic: heard.topic, timesInRow: 1, graveIn: turn };
    return { lines: [...persona.common.grave], memory };
  }
  const { mood, ...others } = OPEN_QUESTIONS.includes(heard.topic) ? {} : readFacts(heard.text);
  const told = mood && heard.topic === 'sad' ? { ...others, mood } : others;
  const clear = topicOfTold(told, heard.topic) ?? heard.topic;
  const isEarnest = isInEarnest(before);
  const isStillSad = UNCLEAR.includes(clear) && (isEarnest || isSadAfter(before));
  const topic = isStillSad ? 'sad' : clear;
  const timesInRow = topic === before.topic ? before.timesInRow + 1 : 1;
  const facts = { ...before.facts, ...told };
  let memory: Memory = { ...before, turn: before.turn + 1, topic, timesInRow, facts };
  const lines: string[] = [];
  const add = (...pools: (readonly string[] | undefined)[]) => {
    const line = chooseLine(memory, pools);
    if (line === undefined) return;
    lines.push(line);
    memory = noteSaid(memory, line);
  };

  const { own, common, sayings } = persona;
  const questions = [own.back, common.back];
  const linesOnTopic =
    heard.isLoss || isStillSad || isEarnest
      ? [common[topic]]
      : [findTextsAbout(heard.text, own[topic] ?? []), own[topic], common[topic]];
  add(answerFromFacts(persona, facts, { ...heard, topic }));
  if (topic === 'idle') add(...questions);
  else if (lines.length === 0) {
    add(
      ...linesOnTopic,
      ...reserveFor(persona, topic),
      common.unknown,
      ...questions,
      persona.texts,
    );
  } else if (ROUNDED_OFF.includes(topic)) add(...linesOnTopic);

  const isTired = timesInRow % TIRED_EVERY === 0 && topic !== 'unknown' && topic !== 'sad';
  const isCurious = memory.turn % CURIOUS_EVERY === 0 && !NO_TIME_TO_ASK.includes(topic);
  if ((isTired || isCurious) && !isEarnest && lines.length < 2 && !/[？?]/.test(lines.join())) {
    const memories = recollect(before.facts, told).map(persona.wordIt);
    // What the other one has told is brought up once.
    add(
      memories.filter((line) => !(line in memory.saidIn)),
      TIME_FOR_SAYINGS.includes(topic) ? sayings : [],
      ...questions,
    );
  }
  return { lines, memory };
}

function isSadAfter({ topic, timesInRow }: Memory): boolean {
  return topic === 'sad' && timesInRow < STAYS_SAD_FOR;
}

/** For who comes back to a topic after all has been said about it. */
function reserveFor({ own, common }: Persona, topic: SpeechTopic) {
  if (OPEN_QUESTIONS.includes(topic)) return [own.question, common.question, own.back, common.back];
  return ABOUT_SPEAKER.includes(topic) ? [common.again, own.back, common.back] : [];
}

/** Somebody may tell something about themselves where no other topic is clear. */
function topicOfTold({ name, like, plan }: Facts, topic: SpeechTopic): SpeechTopic | undefined {
  if (name && ['unknown', 'greeting', 'idle'].includes(topic)) return 'name';
  if (!['unknown', 'food', 'weather', 'happy'].includes(topic)) return undefined;
  return (plan && 'planned') || (like && 'liked') || undefined;
}

/** What can be answered from the facts, the best first. */
function answerFromFacts(persona: Persona, facts: Facts, { topic, text }: Heard): string[] {
  const { age, gender, texts, wordIt } = persona;
  const { name, like, plan } = facts;
  switch (topic) {
    case 'age':
      return age ? [`${age}。${wordIt('你呢？')}`] : [];
    case 'called':
      return [facts.name ? `叫我${persona.name}就好。` : `我叫${persona.name}。你呢？`].map(wordIt);
    case 'gender':
      return [GENDER_WORDS[gender]];
    case 'story':
      return texts.filter(({ length }) => length >= STORY_MIN_CHARS);
    case 'name':
      return name ? [`${name}。`] : [];
    case 'liked':
      return like ? [wordIt(`原来你喜欢${like}。`)] : [];
    case 'planned':
      return plan ? [wordIt(`${plan.when}${plan.what}啊，我替你记着。`)] : [];
    case 'recall':
      return [
        ...(name && !/喜欢|爱/.test(text) ? [`记得，你叫${name}。`] : []),
        ...(like && !/叫|谁|名字/.test(text) ? [`记得，你喜欢${like}。`] : []),
      ].map(wordIt);
    case 'question':
      return findClausesAbout(text, texts);
    case 'whether':
      return [
        ...(/觉得|认为/.test(text) ? [] : findClausesAbout(text, texts)),
        ...answerPlainly(text, persona.name).map(wordIt),
      ];
    default:
      return [];
  }
}

/** Comes back to what the other one has told in earlier turns. */
function recollect({ name, like, mood, plan }: Facts, told: Facts): string[] {
  return [
    ...(plan && !told.plan ? [`对了，你说${plan.when}要${plan.what}，都准备好了吗？`] : []),
    ...(mood && !told.mood ? [`你之前说${mood}，现在好点了吗？`] : []),
    ...(like && !told.like ? [`我刚才又想起你说的${like}了。`] : []),
    ...(name && !told.name ? [`${name}，你今天都做了些什么？`] : []),
  ];
}
