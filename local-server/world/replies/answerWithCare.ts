import { isDanger, isGrave, OPEN_QUESTIONS, type SpeechTopic } from './commonLines';
import { chooseLine, isSerious, type Memory, rememberLine } from './memory';
import type { Persona } from './persona';
import { pickInTurn } from './pickInTurn';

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

/** Whether the topic, or one a few turns ago, is grave. Good news ends despair and mourning. */
export function needsCare(memory: Memory, topic: SpeechTopic): boolean {
  const { grave } = memory;
  if (isGrave(topic)) return true;
  const isOver = topic === 'happy' && (grave?.topic === 'despair' || grave?.topic === 'loss');
  return isSerious(memory) && !isOver && !ANSWERED_AS_USUAL.includes(topic);
}

/** Says where to find help, or stays with the user quietly. */
export function answerWithCare({ common }: Persona, before: Memory, topic: SpeechTopic) {
  const grave = isGrave(topic) ? { topic, turn: before.turn } : before.grave;
  const memory: Memory = { ...before, grave, topic, timesInRow: 1 };
  const help = common[grave?.topic ?? 'quiet'];
  const needsHelp = grave?.topic === 'wounded' || NEEDS_HELP.includes(topic);
  const pools = isDanger(topic) ? [help] : [isGrave(topic) || needsHelp ? help : [], common.quiet];
  const line = chooseLine(memory, pools) ?? pickInTurn(help, memory.turn);
  return { lines: [line], memory: rememberLine(memory, line) };
}
