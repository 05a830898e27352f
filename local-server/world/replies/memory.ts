import { trimTextList } from '@/shared/util/text';
import type { SpeechTopic } from './commonLines';

/** What a speaker keeps of a conversation. It is never changed, only followed by a newer one. */
export type Memory = {
  turn: number;
  /** In which turn each line was last said. */
  saidIn: Readonly<Record<string, number>>;
  topic?: SpeechTopic;
  /** How often the topic has come in a row. */
  timesInRow: number;
  /** In which turn the other one last spoke of a wish to die. */
  graveIn?: number;
  facts: Facts;
};

/** What the other one has told about themselves, in their words. */
export type Facts = {
  name?: string;
  like?: string;
  mood?: string;
  plan?: { when: string; what: string };
};

export const EMPTY_MEMORY: Memory = { turn: 0, saidIn: {}, timesInRow: 0, facts: {} };

/** For so many turns nobody jokes after somebody has spoken of a wish to die. */
const TURNS_IN_EARNEST = 7;

export function isInEarnest({ turn, graveIn }: Memory): boolean {
  return graveIn !== undefined && turn - graveIn < TURNS_IN_EARNEST;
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
  /我(?:的名字)?(?:叫|是叫)(?!什么|啥|谁|你|他|她|了|不|外卖|车|醒)([^\s，。！？,.!?～~]{1,8})|(?:^|[\s，。,]|可以|就)叫我(?!什么|啥)([^\s，。！？,.!?～~]{1,8})/;
const LIKE =
  /我(?:最|很|超|特别|挺|也|真的|一直)*(?:喜欢|爱)(?!你|您|什么|啥|上|过)([^\s，。！？,.!?～~]{1,8})/;
const PLAN =
  /(明天|后天|周末|下周|下个月|今晚|晚上)(?:我|就)*(?:还)?(?:要|得|打算|准备|想)([^\s，。！？,.!?～~]{2,8})/;
const MOOD = /难过|累|烦|委屈|孤独|失眠|睡不着|紧张|焦虑/;
const TRAILING = /(?:就(?:行|好|可以)(?:了)?|[了啦啊呀呢吧哦的])+$/;

/** Questions tell nothing about who asks. */
export function readFacts(text: string): Facts {
  if (/[?？]|[吗么]$/.test(text)) return {};
  const trim = (words: string | undefined) => words?.replace(TRAILING, '') || undefined;
  const [, name, nickname] = NAME.exec(text) ?? [];
  const [, like] = LIKE.exec(text) ?? [];
  const [, when, planned] = PLAN.exec(text) ?? [];
  const what = trim(planned);
  const facts: Facts = {
    name: trim(name ?? nickname),
    like: trim(like),
    mood: MOOD.exec(text)?.[0],
    plan: when && what ? { when, what } : undefined,
  };
  return Object.fromEntries(Object.entries(facts).filter(([, fact]) => fact !== undefined));
}
