import {
  type GraveTopic,
  isDanger,
  isGrave,
  OPEN_QUESTIONS,
  type SpeechTopic,
} from './commonLines';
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

/** If a user mentions several grave topics, the character goes by the most urgent one. */
const BY_URGENCY: readonly GraveTopic[] = [
  'wounded',
  'grave',
  'attacked',
  'enraged',
  'despair',
  'loss',
];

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
  const isClear = isDanger(topic) && !isDoubtful;
  const wasClear = isDanger(last?.topic) && !last?.isDoubtful;
  const end = before.turn + (isClear ? SERIOUS_TURNS_AFTER_DANGER : SERIOUS_TURNS);
  const grave = isGrave(topic)
    ? {
        topic: BY_URGENCY.find((one) => one === topic || one === last?.topic) ?? topic,
        until: Math.max(end, last?.until ?? 0),
        isDoubtful: isDoubtful && !wasClear,
      }
    : before.grave;
  const timesInRow = topic === before.topic ? before.timesInRow + 1 : 1;
  const memory: Memory = { ...before, grave, topic, timesInRow };
  // Violence needs the police, even if an emergency is more urgent.
  const isViolent = topic === 'attacked' || topic === 'enraged';
  const help = common[isViolent ? topic : (grave?.topic ?? 'quiet')];
  const needsHelp = isDanger(topic) || (!grave?.isDoubtful && NEEDS_HELP.includes(topic));
  const mayNeedHelp = isGrave(topic) || (!grave?.isDoubtful && grave?.topic === 'wounded');
  const pools = needsHelp ? [help] : [mayNeedHelp ? help : [], common.quiet];
  const line = chooseLine(memory, pools) ?? pickInTurn(help, memory.turn);
  return { lines: [line], memory: rememberLine(memory, line) };
}
