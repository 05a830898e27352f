import { answerFromFacts, resolveTopic } from './answerFromFacts';
import {
  answerInEarnest,
  answerOnGuard,
  isOnGuard,
  isSadAfter,
  STAYS_SAD_FOR,
} from './answerInEarnest';
import { ABOUT_SPEAKER, OPEN_QUESTIONS, type SpeechTopic } from './commonLines';
import { chooseLine, type Facts, isInEarnest, type Memory, noteSaid, readFacts } from './memory';
import type { Persona } from './persona';
import { findTextsAbout } from './plainAnswers';
import type { Heard } from './readMessage';

export type Speech = { lines: string[]; memory: Memory };

const CURIOUS_EVERY = 4;
const TIRED_EVERY = 3;

/** Too little to be about anything else than what was said before. */
const UNCLEAR: readonly SpeechTopic[] = ['unknown', 'idle', 'silence'];
/** What facts have answered is left to be rounded off. */
const ROUNDED_OFF: readonly SpeechTopic[] = ['whether', 'name', 'liked', 'planned'];
/** Anything may follow here, so a pet phrase does no harm. */
const TIME_FOR_SAYINGS: readonly SpeechTopic[] = ['greeting', 'joke', 'food', 'praise'];
/** Here one listens rather than asks. */
const NO_TIME_TO_ASK: readonly SpeechTopic[] = [
  'unknown',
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
  const { mood, ...others } = readFacts(heard.whole ?? heard.text, before.facts);
  const told = mood && heard.topic === 'sad' ? { ...others, mood } : others;
  const clear = resolveTopic(persona, heard, told, before);
  const facts = { ...before.facts, ...told };
  const turn = before.turn + 1;
  const graveIn = isGrave(heard) ? turn : before.graveIn;
  const isEarnest = isInEarnest({ ...before, graveIn });
  const isComforted = isEarnest && clear === 'happy';
  if (isEarnest && !isComforted) {
    const answer = answerInEarnest(persona, { ...before, turn, facts, graveIn }, heard, clear);
    if (answer) return answer;
  }
  const isStillSad = UNCLEAR.includes(clear) && isSadAfter(before);
  const topic = isStillSad ? 'sad' : clear;
  const isGuarded = isOnGuard(before, topic);
  const timesInRow = countInRow(before, heard, topic);
  let memory: Memory = {
    ...before,
    turn,
    // What has happened to them is not forgotten over a question in between.
    topic: isGuarded || (isEarnest && !isComforted) ? before.topic : topic,
    timesInRow: isGuarded ? before.timesInRow + 1 : timesInRow,
    facts,
    graveIn: isComforted ? undefined : graveIn,
  };
  const lines: string[] = [];
  const add = (...pools: (readonly string[] | undefined)[]) => {
    const line = chooseLine(memory, pools);
    if (line === undefined) return;
    lines.push(line);
    memory = noteSaid(memory, line);
  };

  const { own, common, sayings } = persona;
  const questions = [own.back, common.back];
  const known = answerFromFacts(persona, facts, { ...heard, topic });
  // Whoever has told it never hears that they haven't.
  const linesOnTopic =
    topic === 'recall' && known.length > 0
      ? []
      : heard.isLoss || isStillSad || isEarnest || isGuarded
        ? [common[topic]]
        : [findTextsAbout(heard.text, own[topic] ?? []), own[topic], common[topic]];
  const guarded = isGuarded ? answerOnGuard(persona, heard, topic) : undefined;
  add(...(guarded ?? [known]));
  if (topic === 'idle') add(...questions);
  else if (lines.length === 0) {
    add(
      ...linesOnTopic,
      ...(isGuarded ? [common.question] : reserveFor(persona, topic)),
      common.unknown,
      ...questions,
      persona.texts,
    );
  } else if (!guarded && ROUNDED_OFF.includes(topic)) add(...linesOnTopic);

  const isTired = timesInRow % TIRED_EVERY === 0 && topic !== 'unknown' && topic !== 'sad';
  const isCurious = turn % CURIOUS_EVERY === 0 && !NO_TIME_TO_ASK.includes(topic);
  if (
    (isTired || isCurious) &&
    !isEarnest &&
    !isGuarded &&
    lines.length < 2 &&
    !/[？?]/.test(lines.join())
  ) {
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

/** Fear and loneliness pass sooner than all else. */
function isGrave({ distress }: Heard): boolean {
  return distress !== undefined && distress !== 'fear';
}

function countInRow(before: Memory, { distress }: Heard, topic: SpeechTopic): number {
  // One answer is enough, then one talks of other things.
  if (distress === 'fear') return STAYS_SAD_FOR;
  return topic === before.topic ? before.timesInRow + 1 : 1;
}

/** For who comes back to a topic after all has been said about it. */
function reserveFor({ own, common }: Persona, topic: SpeechTopic) {
  if (OPEN_QUESTIONS.includes(topic)) return [own.question, common.question, own.back, common.back];
  return ABOUT_SPEAKER.includes(topic) ? [common.again, own.back, common.back] : [];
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
