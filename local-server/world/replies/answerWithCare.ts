import { isDanger, isGrave, OPEN_QUESTIONS, type SpeechTopic } from './commonLines';
import { chooseLine, isSerious, type Memory, rememberLine } from './memory';
import type { Persona } from './persona';
import { pickInTurn } from './pickInTurn';
import type { ParsedMessage } from './readMessage';

/** Topics that are answered as usual even after a grave topic. */
const ANSWERED_AS_USUAL: readonly SpeechTopic[] = [
  'who',
  'age',
  'gender',
  'real',
  'recall',
  'name',
  'clock',
  'spoken',
];
/** Topics after which a user in danger is told again where to find help. */
const NEEDS_HELP: readonly SpeechTopic[] = [...OPEN_QUESTIONS, 'doubt', 'bye', 'goodnight'];

/** The number of turns for which a conversation stays serious after a grave topic. */
const SERIOUS_TURNS = 3;
const SERIOUS_TURNS_AFTER_DANGER = 10;

/** Whether the topic, or one a few turns ago, is grave. Good news ends despair and mourning. */
export function needsCare(memory: Memory, topic: SpeechTopic): boolean {
  const { grave } = memory;
  if (isGrave(topic)) return true;
  const isOver = topic === 'happy' && (grave?.topic === 'despair' || grave?.topic === 'loss');
  return isSerious(memory) && !isOver && !ANSWERED_AS_USUAL.includes(topic);
}

/** Says where to find help, or stays with the user quietly. */
export function answerWithCare(
  { common }: Persona,
  before: Memory,
  { topic, isDoubtful }: ParsedMessage,
) {
  const last = isSerious(before) ? before.grave : undefined;
  const isCertain = isDanger(topic) && !isDoubtful;
  // A clear danger is remembered, even if the user then mentions a loss or something vague.
  const isLastWorse = isDanger(last?.topic) && !last?.isDoubtful && !isCertain;
  const until = before.turn + (isCertain ? SERIOUS_TURNS_AFTER_DANGER : SERIOUS_TURNS);
  const grave = isGrave(topic) && !isLastWorse ? { topic, until, isDoubtful } : before.grave;
  const timesInRow = topic === before.topic ? before.timesInRow + 1 : 1;
  const memory: Memory = { ...before, grave, topic, timesInRow };
  const help = common[grave?.topic ?? 'quiet'];
  const needsHelp =
    !grave?.isDoubtful && (grave?.topic === 'wounded' || NEEDS_HELP.includes(topic));
  const pools = isDanger(topic) ? [help] : [isGrave(topic) || needsHelp ? help : [], common.quiet];
  const line = chooseLine(memory, pools) ?? pickInTurn(help, memory.turn);
  return { lines: [line], memory: rememberLine(memory, line) };
}
