import { trimTextList } from '@/shared/util/text';
import { type GraveTopic, isDanger, isGrave, SORROWS, type SpeechTopic } from './commonLines';
import { type ParsedMessage, readText } from './readMessage';

/** What a speaker remembers of a conversation. It is immutable, so each turn creates a new one. */
export type Memory = {
  turn: number;
  /** The turn in which each line or other item, such as a sticker, was last sent. */
  saidIn: Readonly<Record<string, number>>;
  topic?: SpeechTopic;
  /** The number of consecutive turns with this topic. */
  timesInRow: number;
  /**
   * The latest grave topic, and the turn until which the conversation stays serious. While it's
   * unclear whether the user is in danger, `doubt` is the message that suggested it.
   */
  grave?: { topic: GraveTopic; until: number; doubt?: string };
  facts: Facts;
  /** The last turn in which the user mentioned a film, a game or an old memory. */
  taleTurn?: number;
};

/** What the other speaker has said about themselves, in their own words. */
export type Facts = {
  name?: string;
  /** The words after "我是", which may be a name or a profession. */
  who?: string;
  like?: string;
  mood?: string;
  plan?: { when: string; what: string };
  /** The latest statements about themselves, word for word. */
  told?: readonly string[];
};

export const EMPTY_MEMORY: Memory = { turn: 0, saidIn: {}, timesInRow: 0, facts: {} };

/** Adds the other speaker's name, which may be known from another conversation. */
export function rememberName(memory: Memory, name: string | undefined): Memory {
  return name ? { ...memory, facts: { ...memory.facts, name } } : memory;
}

export function isSerious({ turn, grave }: Memory): boolean {
  return grave !== undefined && turn < grave.until;
}

/**
 * Whether the last answer asked if the user is in danger. A farewell repeats the question, because
 * the user may leave in danger.
 */
export function asksAboutDanger(memory: Memory): boolean {
  const { topic, grave } = memory;
  if (!isSerious(memory) || !grave?.doubt) return false;
  return isGrave(topic) || topic === 'bye' || topic === 'goodnight';
}

/** The number of turns before `chooseLine` repeats a line. */
const TURNS_BEFORE_REPEAT = 20;

/**
 * Returns the least recently said line of the first pool. If all its lines were said lately, the
 * next pool is used.
 */
export function chooseLine(
  memory: Memory,
  pools: readonly (readonly string[] | undefined)[],
): string | undefined {
  for (const pool of pools) {
    const [line] = (pool ?? [])
      .map((text) => ({ text, last: lastTurnOf(memory, text) }))
      .filter(({ last }) => memory.turn - last > TURNS_BEFORE_REPEAT)
      .sort((a, b) => a.last - b.last);
    if (line) return line.text;
  }
  return undefined;
}

export function rememberLine(memory: Memory, line: string): Memory {
  const said = partsOf(line).map((part) => [part, memory.turn]);
  return { ...memory, saidIn: { ...memory.saidIn, ...Object.fromEntries(said) } };
}

/** Returns the last turn in which any part of the line was said, or `-Infinity`. */
function lastTurnOf({ saidIn }: Memory, line: string): number {
  return Math.max(...partsOf(line).map((part) => saidIn[part] ?? Number.NEGATIVE_INFINITY));
}

export function partsOf(line: string): string[] {
  return trimTextList(line.split('\n'));
}

const NAME =
  /(?:我(?:的|就|姓.)*(?:名字?|大名|小名)?叫做?(?![了你您他她它])|我的?(?:名字|大名|小名)是|(?:^|可以|就|都|请)叫我)[“"「]?([\p{L}\p{N}·]{1,8}?)(?=[^\p{L}\p{N}·]|[你您]|今年|来自|很?高兴|就[行好可]|$)/u;
const WHO = /我是(\S{1,6})(?<![的了])$/;
const LIKE = /我(?:最|很|超|特别|挺|也|真的|一直)*(?:喜欢|爱)(?![你您])([^\s，。！？,.!?～~]{1,8})/;
const PLAN =
  /(明天|后天|周末|(?:周|星期)[一二三四五六日天]|下周|下个月|今晚|晚上)(?:我|就)*(?:还)?(?:要|得|打算|准备|想)([^\s，。！？,.!?～~的]{2,8})(?!的)/;
const MOOD = /难过|累|烦|委屈|孤独|失眠|睡不着|紧张|焦虑/;
const OF_ONESELF = /^(?!我(?:叫|是[^，]{0,3}$))(?:我(?!们)|今年|住|在).{2,20}$/;
const MAX_STATEMENTS = 20;
const TRAILING = /(?:就(?:行|好|可以)|[了啦啊呀呢吧哦的])+$/;

const CLAUSES = /[^，。！；,.!;\n？?]+[？?]*/g;
/** A request for confirmation, as in "我叫小红，对吗？". It may test the character's memory. */
const MAKES_SURE = /[，,\s](?:对|是|没错|记得|不是)[^，]{0,3}[吗吧][?？]*$/;
const ASKS = /[？?]|[吗么嘛不没]$|什么|谁|怎么|干嘛|哪|多[大少]/;

/**
 * Returns the facts in a message, to be merged into the known ones. Questions contain none, but the
 * statements before them may. Of users in danger, only the name is remembered.
 */
export function readFacts({ topic, text }: ParsedMessage, known: Facts = {}): Facts {
  if (known.name && MAKES_SURE.test(text)) return {};
  const clauses = trimTextList(text.match(CLAUSES)).flatMap((clause) =>
    // In chats, a space often replaces a comma.
    ASKS.test(clause) ? clause.split(/\s+/).slice(0, -1) : clause,
  );
  /** Searches the clauses, or only those on the given topics. */
  const find = (words: RegExp, topics?: SpeechTopic[]) =>
    clauses
      .filter((clause) => !topics || topics.includes(readText(clause).topic))
      .map((clause) => words.exec(clause))
      .find((found) => found !== null) ?? [];
  const trim = (words: string | undefined) => words?.replace(TRAILING, '') || undefined;
  const [, name] = find(NAME, ['name', 'greeting', 'who']);
  const [, who] = find(WHO, ['name', 'greeting', 'who', 'about', 'study', 'work']);
  const [, like] = find(LIKE, ['liked', 'likes']);
  const [, when, planned] = find(PLAN);
  const what = trim(planned);
  const told = clauses
    .flatMap((clause) => clause.split(/\s+/))
    .filter((words) => OF_ONESELF.test(words));
  if (isDanger(topic)) return trim(name) ? { name: trim(name) } : {};
  const facts: Facts = {
    name: trim(name),
    who: trim(who),
    like: trim(like),
    mood: SORROWS.includes(topic) ? find(MOOD)[0] : undefined,
    plan: when && what ? { when, what } : undefined,
    told: told.length > 0 ? [...(known.told ?? []), ...told].slice(-MAX_STATEMENTS) : undefined,
  };
  return Object.fromEntries(Object.entries(facts).filter(([, fact]) => fact !== undefined));
}
