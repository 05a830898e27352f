import { answerFromFacts, resolveTopic } from './answerFromFacts';
import { answerWithCare, needsCare } from './answerWithCare';
import { ABOUT_CHARACTER, OPEN_QUESTIONS, type SpeechTopic, TROUBLES } from './commonLines';
import { chooseLine, type Facts, isSerious, type Memory, readFacts, rememberLine } from './memory';
import type { Persona } from './persona';
import { findTextsAbout } from './plainAnswers';
import type { ParsedMessage } from './readMessage';

export type Speech = { lines: string[]; memory: Memory };

const CURIOUS_EVERY = 4;

/** Topics on which an answer from known facts is followed by one of the topic's usual lines. */
const ROUNDED_OFF: readonly SpeechTopic[] = ['whether', 'name', 'liked', 'planned'];
/** Topics after which the speaker may add a catchphrase. */
const TIME_FOR_SAYINGS: readonly SpeechTopic[] = ['greeting', 'joke', 'food', 'praise'];
/** Topics after which the speaker doesn't ask a question out of curiosity. */
const NO_TIME_TO_ASK: readonly (SpeechTopic | undefined)[] = [
  ...TROUBLES,
  'goodnight',
  'bye',
  'insult',
  'fond',
  'spoken',
  'asked',
  'unknown',
  'happy',
  'crush',
  'doubt',
];

/**
 * Returns the lines for one turn, the answer first. The caller passes the returned memory to the
 * next turn.
 */
export function speak(persona: Persona, before: Memory, said: ParsedMessage): Speech {
  const newFacts = readFacts(said, before.facts);
  const facts = { ...before.facts, ...newFacts };
  const turn = before.turn + 1;
  const resolved = resolveTopic(persona, said, newFacts, before);
  // A story's narrator has no name to tell.
  const understood = resolved === 'who' && !persona.name ? 'unknown' : resolved;
  if (needsCare({ ...before, turn }, understood)) {
    return answerWithCare(persona, { ...before, turn, facts }, { ...said, topic: understood });
  }
  const answers = answerFromFacts(persona, facts, { ...said, topic: understood });
  const topic = understood === 'whether' && answers.length === 0 ? 'asked' : understood;
  const timesInRow = topic === before.topic ? before.timesInRow + 1 : 1;
  const grave = topic === 'happy' ? undefined : before.grave;
  const isEarnest = isSerious({ ...before, turn, grave });
  let memory: Memory = { ...before, turn, topic, timesInRow, facts, grave };
  const lines: string[] = [];
  const add = (...pools: (readonly string[] | undefined)[]) => {
    const line = chooseLine(memory, pools);
    if (line === undefined) return;
    lines.push(line);
    memory = rememberLine(memory, line);
  };

  const { common, sayings } = persona;
  const own = isEarnest ? {} : persona.own;
  const questions = [own.back, common.back];
  // The usual lines for `recall` say that the character doesn't know the answer.
  const linesOnTopic =
    topic === 'recall' && answers.length > 0
      ? []
      : [findTextsAbout(said.text, own[topic] ?? []), own[topic], common[topic]];
  add(answers);
  if (topic === 'idle') add(...questions, common.unknown);
  else if (lines.length === 0) {
    add(...linesOnTopic, ...reserveFor(persona, topic), common.unknown, ...questions);
  } else if (ROUNDED_OFF.includes(topic)) add(...linesOnTopic);

  const hasTime = !isEarnest && !NO_TIME_TO_ASK.includes(topic) && !TROUBLES.includes(before.topic);
  if (turn % CURIOUS_EVERY === 0 && hasTime && lines.length < 2 && !/[？?]/.test(lines.join())) {
    const mentions = mentionEarlierFacts(before.facts, newFacts).map(persona.adaptLine);
    // Unlike other lines, mentions of earlier facts are never repeated.
    add(
      mentions.filter((line) => !(line in memory.saidIn)),
      TIME_FOR_SAYINGS.includes(topic) ? sayings : [],
      ...questions,
    );
  }
  return { lines, memory };
}

/** Returns further lines for a topic whose own lines have run out. */
function reserveFor({ own, common }: Persona, topic: SpeechTopic) {
  if (OPEN_QUESTIONS.includes(topic)) return [own.question, common.question, own.back, common.back];
  return ABOUT_CHARACTER.includes(topic) ? [common.again, own.back, common.back] : [];
}

/** Returns lines about facts that were known before this turn. */
function mentionEarlierFacts({ name, like, mood, plan }: Facts, newFacts: Facts): string[] {
  return [
    ...(plan && !newFacts.plan ? [`你说${plan.when}要${plan.what}，现在心里怎么样？`] : []),
    ...(mood && !newFacts.mood ? [`你之前说${mood}，现在好点了吗？`] : []),
    ...(like && !newFacts.like ? [`你说过喜欢${like}，我还记着。`] : []),
    ...(name && !newFacts.name ? [`${name}，你今天都做了些什么？`] : []),
  ];
}
