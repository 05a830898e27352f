import { trimTextList } from '@/shared/util/text';
import type { SpeechTopic } from './commonLines';
import { type Distress, findDistress } from './graveWords';

/** What a speaker keeps of a conversation. It is never changed, only followed by a newer one. */
export type Memory = {
  turn: number;
  /** In which turn each line was last said. */
  saidIn: Readonly<Record<string, number>>;
  topic?: SpeechTopic;
  /** How often the topic has come in a row. */
  timesInRow: number;
  /** In which turn the other one last spoke of distress, other than a fear that passes. */
  graveIn?: number;
  facts: Facts;
};

/** What the other one has told about themselves, in their words. */
export type Facts = {
  name?: string;
  /** Who they say they are, which may be a name or a profession. */
  who?: string;
  like?: string;
  mood?: string;
  plan?: { when: string; what: string };
  /** What else they have said of themselves, word for word. */
  told?: readonly string[];
};

export const EMPTY_MEMORY: Memory = { turn: 0, saidIn: {}, timesInRow: 0, facts: {} };

/** The name may have been told elsewhere. */
export function remind(memory: Memory, name: string | undefined): Memory {
  return name ? { ...memory, facts: { ...memory.facts, name } } : memory;
}

/** For so many turns nobody jokes after somebody has spoken of that. */
const TURNS_IN_EARNEST = 7;

export function isInEarnest({ turn, graveIn }: Memory): boolean {
  return graveIn !== undefined && turn - graveIn < TURNS_IN_EARNEST;
}

/** Fear and loneliness pass sooner than all else: one answer, then one talks of other things. */
export function graveSince({ turn, graveIn }: Memory, distress: Distress): number {
  return distress === 'fear'
    ? Math.max(graveIn ?? -TURNS_IN_EARNEST, turn - TURNS_IN_EARNEST + 1)
    : turn;
}

/** For so many turns nobody says the same again. */
const TURNS_BEFORE_REPEAT = 20;

/** The first pool that still has something fresh gives the line that was said longest ago. */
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

export function noteSaid(memory: Memory, line: string): Memory {
  const said = partsOf(line).map((part) => [part, memory.turn]);
  return { ...memory, saidIn: { ...memory.saidIn, ...Object.fromEntries(said) } };
}

/** A line of several parts counts as said once one of them was. */
function lastTurnOf({ saidIn }: Memory, line: string): number {
  return Math.max(...partsOf(line).map((part) => saidIn[part] ?? Number.NEGATIVE_INFINITY));
}

export function partsOf(line: string): string[] {
  return trimTextList(line.split('\n'));
}

const NAME =
  /(?:我(?:的|就|姓.)*(?:名字?|大名|小名)?叫做?|我的?(?:名字|大名|小名)是|(?:^|可以|就)叫我)[“"「]?(?!什么|谁|[你您他她它]|了|不|人|救|醒|拿|打|杀|跳|死|外卖|.{0,2}车|.+[来去])([\p{L}\p{N}·]{1,8}?)(?=[^\p{L}\p{N}·]|[你您]|今年|来自|很?高兴|就[行好可]|$)/u;
const WHO =
  /(?:^|\s|你好)我是(?![不真说想来在因为从第被要你您他她谁]|一个人)([^\s]{1,6})(?<![的了])$/;
const LIKE =
  /我(?:最|很|超|特别|挺|也|真的|一直)*(?:喜欢|爱)(?!你|您|什么|上|过)([^\s，。！？,.!?～~]{1,8})/;
const PLAN =
  /(明天|后天|周末|(?:周|星期)[一二三四五六日天]|下周|下个月|今晚|晚上)(?:我|就)*(?:还)?(?:要|得|打算|准备|想)([^\s，。！？,.!?～~的]{2,8})(?!的)/;
const MOOD = /难过|累|烦|委屈|孤独|失眠|睡不着|紧张|焦虑/;
const OF_ONESELF = /^(?!我(?:叫|是[^，]{0,3}$))(?:我(?!们)|今年|住|在).{2,20}$/;
const MOST_TOLD = 20;
const TRAILING = /(?:就(?:行|好|可以)|[了啦啊呀呢吧哦的])+$/;

const CLAUSES = /[^，。！；,.!;\n？?]+[？?]*/g;
/** Whoever has the other one agree may be testing them. */
const MAKES_SURE = /[，,\s](?:对|是|没错|记得|不是)[^，]{0,3}[吗吧][?？]*$/;
const ASKS = /[？?]|[吗么嘛不没]$|什么|谁|怎么|干嘛|哪|多[大少]/;

/** Questions tell nothing about who asks, but what is said before them does. */
export function readFacts(text: string, known: Facts = {}): Facts {
  if (known.name && MAKES_SURE.test(text)) return {};
  const clauses = trimTextList(text.match(CLAUSES)).flatMap((clause) =>
    // In a chat a space does for a comma.
    ASKS.test(clause) ? clause.split(/\s+/).slice(0, -1) : clause,
  );
  const find = (words: RegExp) =>
    clauses.map((clause) => words.exec(clause)).find((found) => found !== null) ?? [];
  const trim = (words: string | undefined) => words?.replace(TRAILING, '') || undefined;
  const [, name] = find(NAME);
  const [, who] = find(WHO);
  const [, like] = find(LIKE);
  const [, when, planned] = find(PLAN);
  const what = trim(planned);
  const told = clauses
    .flatMap((clause) => clause.split(/\s+/))
    .filter((words) => OF_ONESELF.test(words) && !findDistress(words));
  const facts: Facts = {
    name: trim(name),
    who: trim(who),
    like: trim(like),
    mood: find(MOOD)[0],
    plan: when && what ? { when, what } : undefined,
    told: told.length > 0 ? [...(known.told ?? []), ...told].slice(-MOST_TOLD) : undefined,
  };
  return Object.fromEntries(Object.entries(facts).filter(([, fact]) => fact !== undefined));
}
