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
];
/** Topics after which a user in danger is told again where to find help. */
const NEEDS_HELP: readonly SpeechTopic[] = [...OPEN_QUESTIONS, 'doubt', 'bye', 'goodnight'];

/** Matches if the first clause says only yes, as in "是的，我好怕", but not "真的好看" or "嗯？". */
const YES =
  /^(嗯|恩|我|这|现在)*([嗯恩对是]+|有(一?点)?|是?认真|是?真|(有|很|遇[上到])危险了?|(没有?|不是)在?开?玩笑|[没不]骗你|[好很]?害?怕|真?出事了?|救救?我?)[的啊呀呢]*(?![\p{L}\d？?])/u;
const NO = /没事|(没有|不是)(?!在?开?玩笑)|没危险|哈|放心|电影|游戏/;
const YES_MAX = 10;
/** Matches answers that only reassure, as in "没有危险，放心", but name a danger or the police. */
const REASSURES = /^(我|没事|放心|没(有|遇[上到])*危险|不用(报警|打1[12]0)|[啊啦了的\s，。！])+$/;

/** If a user mentions several grave topics, the character goes by the most urgent one. */
const BY_URGENCY: readonly GraveTopic[] = [
  'wounded',
  'grave',
  'attacked',
  'enraged',
  'despair',
  'loss',
];

/** Dangers that also occur in films, games and old memories. */
const OFTEN_RETOLD: readonly SpeechTopic[] = ['wounded', 'attacked', 'enraged'];
const MAX_TURNS_SINCE_TALE = 10;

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

/** Whether an answer to a question of `unsure` means yes, as in "是的，我没开玩笑". */
const saysYes = (text: string): boolean =>
  text.length <= YES_MAX && YES.test(text) && !NO.test(text);

/** Says where to find help, or stays with the user quietly. Asks first if the danger is doubtful. */
export function answerWithCare({ common }: Persona, before: Memory, said: ParsedMessage) {
  const last = isSerious(before) ? before.grave : undefined;
  const isConfirmed = last?.isDoubtful && saysYes(said.text);
  const isDenied = last?.isDoubtful && REASSURES.test(said.text);
  const topic = isConfirmed ? last.topic : isDenied ? 'unknown' : said.topic;
  // A second message about a danger settles the doubt, too. Any other message dispels it.
  const earlier = last?.isDoubtful && !isDanger(topic) ? undefined : last;
  const turnsSinceTale = before.turn - (before.taleTurn ?? Number.NEGATIVE_INFINITY);
  const isRetold =
    !isConfirmed &&
    OFTEN_RETOLD.includes(topic) &&
    turnsSinceTale <= MAX_TURNS_SINCE_TALE &&
    // If the user is part of a clear danger, it counts as real, as in "我头被砸破了".
    (said.isDoubtful || !said.text.includes('我'));
  // Films and games contain many dangers, so a second one from them doesn't settle the doubt.
  const isKnown = isDanger(earlier?.topic) && !(isRetold && earlier?.isDoubtful);
  const isDoubtful = (said.isDoubtful || isRetold) && !isKnown;
  const isClear = isDanger(topic) && !isDoubtful;
  const end = before.turn + (isClear ? SERIOUS_TURNS_AFTER_DANGER : SERIOUS_TURNS);
  const grave = isGrave(topic)
    ? {
        topic: BY_URGENCY.find((one) => one === topic || one === earlier?.topic) ?? topic,
        until: Math.max(end, earlier?.until ?? 0),
        isDoubtful,
      }
    : earlier;
  const timesInRow = topic === before.topic ? before.timesInRow + 1 : 1;
  const memory: Memory = { ...before, grave, topic, timesInRow };

  // Violence needs the police, even if an emergency is more urgent.
  const isViolent = topic === 'attacked' || topic === 'enraged';
  const help = common[isViolent ? topic : (grave?.topic ?? 'quiet')];
  let pools = [common.quiet];
  if (!grave) pools = [common.unknown];
  else if (isDoubtful) pools = [common.unsure];
  else if (isDanger(topic) || NEEDS_HELP.includes(topic)) pools = [help];
  else if (isGrave(topic) || grave.topic === 'wounded') pools = [help, common.quiet];
  const line = chooseLine(memory, pools) ?? pickInTurn(pools.flat(), memory.turn);
  return { lines: [line], memory: rememberLine(memory, line) };
}
