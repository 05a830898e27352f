import { pickInTurn, seedOf } from './pickInTurn';

const VERBS = '喜欢|相信|[吃看听玩去见养坐]过|知道|会|能|想|要|有|爱|害?怕|养|喝|吃|信|敢|玩|看|听';
/** Questions with these characters get no plain answer, which could be senseless or criminal. */
const NOT_REPEATED = '你您我了过得的吗什哪谁死杀楼割奸毒偷骗抢虐暴赌';
/** Matches "你会不会做饭" and "养过猫吗", but not "你会嫌我吵吗" or "你会偷东西吗". */
const WHETHER_YOU = new RegExp(
  `^[你您]?(?:现在|今天|平时|也|还|真的|都|们)*(${VERBS})(?:[不没]\\1)?([^${NOT_REPEATED}\\s，,]*?)(?:了(?=[吗没]))?[吗么没有不吧呀啊伐]*[?？]*$`,
);
const STATE = /(累|困|忙|冷|热|饿|渴|无聊)/;
const HAS_NOT = /女朋友|男朋友|媳妇|对象|结婚|老婆|老公/;
const QUALITY =
  /好[看听吃喝玩用]|漂亮|可爱|聪明|厉害|帅|适合|真的|单身|^(?:可以|能|会|要|有(?!人))/;
const CHOICE =
  /^(?:[你您我]|我们|咱们|今天|晚上|中午|是|更|比较|最|喜欢|想|要|选|该|觉得|留|吃|喝|去|买|养|当|做)*(.{1,8}?)，?还是(?:吃|喝|去|买|养|当|做|是|喜欢)?(.{1,8}?)(?:好|呢|啊|呀)*[?？]*$/;

/** Answers a question that offers a choice. */
export function choose(question: string, name: string): string[] {
  const [, one, other] = CHOICE.exec(question) ?? [];
  if (!one || !other) return [];
  // The choice depends on the character's name, but not on the order of the options.
  const choice = pickInTurn([one, other].sort(), seedOf(name + one + other));
  return [`${choice}。`, `还是${choice}。`, `选${choice}，不改了。`];
}

/** Returns short answers to a yes-or-no question about the character, in several wordings. */
export function answerPlainly(said: string): string[] {
  const question = said.split(/\s+/).find((words) => /[吗么不没吧?？]$/.test(words)) ?? said;
  if (HAS_NOT.test(question)) return ['没有。', '还没有。', '真没有。'];
  const [, verb, rest = ''] = WHETHER_YOU.exec(question) ?? [];
  if (verb) {
    return [...(rest ? [`${rest}？${verb}。`] : []), `${verb}。`, `${verb}啊。`, `当然${verb}。`];
  }
  const [, state] = STATE.exec(question) ?? [];
  if (state) return [`不${state}。`, `还好，不算${state}。`];
  const [quality] = QUALITY.exec(question) ?? [];
  return quality ? [`${quality}。`, `${quality}啊。`] : [];
}

const TOO_COMMON =
  /什么|怎么|为什么|一直|一次|喜欢|知道|觉得|相信|认识|可以|现在|今天|明天|平时|以前|时候|自己|真的|到底|事情|东西|地方|[你您我他她它们的了吗么呢吧啊呀是在不没有会能想要爱很也都就还和跟去来过个这那哪谁几多少\s\p{P}]/gu;

const MAY_ASK_ABOUT_DEED = /是[你您]|[你您].{0,2}是|[你您].*过|为什么|什么时候/;
const TOO_VAGUE = /[一二三两年月日人事次前后说做]/g;

/**
 * Whether a message seems to be about the same subject as the lines. They must share two adjacent
 * Chinese characters, or only one if the message may ask about a past deed.
 */
export function isAbout(said: string, lines: readonly string[]): boolean {
  if (findTextsAbout(said, lines).length > 0) return true;
  const characters = said.replace(TOO_COMMON, '').replace(TOO_VAGUE, '');
  return (
    MAY_ASK_ABOUT_DEED.test(said) &&
    [...characters].some((character) => lines.some((line) => line.includes(character)))
  );
}

/**
 * Returns the lines that share at least two adjacent characters with the message. Common words are
 * ignored.
 */
export function findTextsAbout(said: string, lines: readonly string[]): string[] {
  const words = said.replace(TOO_COMMON, ' ').split(' ');
  const pairs = words.flatMap((word) =>
    Array.from({ length: Math.max(0, word.length - 1) }, (_, i) => word.slice(i, i + 2)),
  );
  return lines.filter((line) => pairs.some((pair) => line.includes(pair)));
}

/** The first word of a clause that makes no sense without the previous clause. */
const DEPENDENT_CLAUSE = /^(?:却|但|而|所以|因此|于是|不过|然后|就|也|还)/;

/** Like `findTextsAbout`, but omits earlier clauses that the matching clause doesn't need. */
export function findClausesAbout(said: string, texts: readonly string[]): string[] {
  return texts.flatMap((text) => {
    const clauses = text.split('，');
    const [first] = findTextsAbout(said, clauses);
    if (first === undefined) return [];
    let start = clauses.indexOf(first);
    while (start > 0 && DEPENDENT_CLAUSE.test(clauses[start] ?? '')) start -= 1;
    return [clauses.slice(start).join('，')];
  });
}
