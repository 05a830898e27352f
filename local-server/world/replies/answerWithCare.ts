import { classifyText } from './classifyText';
import { GRAVE_TOPICS, isDanger, isGrave, OPEN_QUESTIONS, type SpeechTopic } from './commonLines';
import { asksAboutDanger, chooseLine, isSerious, type Memory, rememberLine } from './memory';
import type { Persona } from './persona';
import { pickInTurn } from './pickInTurn';
import { estimateDanger, type ParsedMessage } from './readMessage';

/** Topics that are answered as usual even after a grave topic. */
const ANSWERED_AS_USUAL: readonly SpeechTopic[] = [
  'who',
  'age',
  'gender',
  'real',
  'recall',
  'name',
  'clock',
];
/** Topics after which a user in danger is told again where to find help. */
const NEEDS_HELP: readonly SpeechTopic[] = [...OPEN_QUESTIONS, 'doubt', 'bye', 'goodnight'];

/** Dangers that also occur in films, games and old memories. */
const OFTEN_RETOLD: readonly SpeechTopic[] = ['wounded', 'attacked', 'enraged'];
const MAX_TURNS_SINCE_TALE = 10;

/** The chance from which two messages together count as being about a danger. */
const MIN_CHANCE_TOGETHER = 0.8;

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

/** Whether the text may be about a film. If it mentions the user, as in "我头被砸破了", it isn't. */
const mayBeRetold = ({ turn, taleTurn }: Memory, text: string): boolean =>
  taleTurn !== undefined && turn - taleTurn <= MAX_TURNS_SINCE_TALE && !text.includes('我');

/**
 * Reads a message after a question of `unsure`. Together with the message that led to the question,
 * it can show a danger that neither shows alone.
 */
function readAnswer(
  said: ParsedMessage,
  before: Memory,
  { topic, doubt = '' }: NonNullable<Memory['grave']>,
): ParsedMessage {
  const { text } = said;
  // A message such as "没有危险，就是不想活了" is no denial.
  if (isDanger(said.topic) && !said.isDoubtful) return said;
  const answer = classifyText(text, 'answer').find(({ chance }) => chance > 0.6);
  if (answer?.topic === 'yes') return { topic, text };
  if (answer?.topic === 'no') return { topic: 'no', text };
  // A film's plot isn't read together with the next message.
  const context = mayBeRetold(before, doubt) ? '' : doubt;
  // As in a story, the danger may belong to a plot, such as that of a film.
  const together = estimateDanger(`${context} ${text}`, 'story');
  return together.chance >= MIN_CHANCE_TOGETHER ? { topic: together.topic, text } : said;
}

/** Says where to find help, or stays with the user quietly. Asks first if the danger is doubtful. */
export function answerWithCare(persona: Persona, before: Memory, message: ParsedMessage) {
  const last = isSerious(before) ? before.grave : undefined;
  const isRetold = OFTEN_RETOLD.includes(message.topic) && mayBeRetold(before, message.text);
  const heard = isRetold ? { ...message, isDoubtful: true } : message;
  const said = last?.doubt ? readAnswer(heard, before, last) : heard;
  const known = last?.doubt ? undefined : last;
  const { topic } = said;
  const isDoubtful = said.isDoubtful && !isDanger(known?.topic);
  const isClear = isDanger(topic) && !isDoubtful;
  const end = before.turn + (isClear ? SERIOUS_TURNS_AFTER_DANGER : SERIOUS_TURNS);
  const grave = isGrave(topic)
    ? {
        topic: GRAVE_TOPICS.find((one) => one === topic || one === known?.topic) ?? topic,
        until: Math.max(end, known?.until ?? 0),
        doubt: isDoubtful ? said.text : undefined,
      }
    : last;
  const timesInRow = topic === before.topic ? before.timesInRow + 1 : 1;
  const memory = { ...before, grave: topic === 'no' ? undefined : grave, topic, timesInRow };

  const pools = findPools(persona, topic, memory);
  const line = chooseLine(memory, pools) ?? pickInTurn(pools.flat(), memory.turn);
  return { lines: [line], memory: rememberLine(memory, line) };
}

/** Returns pools of suitable lines, the best one first. */
function findPools({ common }: Persona, topic: SpeechTopic, memory: Memory) {
  const { grave } = memory;
  if (topic === 'no') return [common.no];
  if (grave?.doubt) return [asksAboutDanger(memory) ? common.unsure : common.unknown];
  // Violence needs the police, even if an emergency is more urgent.
  const isViolent = topic === 'attacked' || topic === 'enraged';
  const help = common[isViolent ? topic : (grave?.topic ?? 'quiet')];
  if (isDanger(topic) || NEEDS_HELP.includes(topic)) return [help];
  return isGrave(topic) || grave?.topic === 'wounded' ? [help, common.quiet] : [common.quiet];
}
