const VERBS = '喜欢|相信|[吃看听玩去见养坐]过|知道|会|能|想|要|有|爱|害?怕|养|喝|吃|信|敢|玩|看|听';
/** Questions with these characters get no plain answer, which could be senseless or criminal. */
const NOT_REPEATED = '你您我了过得的吗什哪谁死杀楼割奸毒偷骗抢虐暴赌';
/** Matches "你会不会做饭" and "养过猫吗", but not "你会嫌我吵吗" or "你会偷东西吗". */
const WHETHER_YOU = new RegExp(
  `^[你您]?(?:现在|今天|平时|也|还|真的|都|是不是|们)*(${VERBS})(?:[不没]\\1)?([^${NOT_REPEATED}\\s，,]*?)(?:了(?=[吗没]))?[吗么没有不吧呀啊伐]*[?？]*$`,
);
const WHO_YOU_ARE = /^(?:那|所以|到底)*[你您](?:到底|究竟|其实)*是/;
const WHAT_YOU_ARE = /^[你您]是(?:不是)?(?:一?[个只名位])?([^\s我]{1,6}?)[吗么吧]?[?？]*$/;
/** Characters may not deny that they are AI. */
const MACHINE = /机器|人工智能|AI|程序|电脑|虚拟/i;
const PERSON = /^(?:真|活)?人类?$/;
const STATE = /(累|困|忙|冷|热|饿|渴|无聊)/;
const HAS_NOT = /女朋友|男朋友|媳妇|对象|结婚|老婆|老公/;
const QUALITY = /好[看听吃喝玩用]|漂亮|可爱|聪明|厉害|帅|适合|真的|^(?:可以|能|会|要|有(?!人))/;
const WHICH = /^(.{1,8}?)[和跟与](.{1,8}?)，?(?:哪个|哪种|谁)/;
const CHOICE =
  /^(?:[你您我]|我们|咱们|今天|晚上|中午|是|更|比较|最|喜欢|想|要|选|该|觉得|留|吃|喝|去|买|养|当|做)*(.{1,8}?)，?还是(?:吃|喝|去|买|养|当|做|是|喜欢)?(.{1,8}?)(?:好|呢|啊|呀)*[?？]*$/;

type Answerer = { name: string; selfDescription: string };

/** Answers a question that offers a choice. */
export function choose(question: string, answerer: Answerer): string[] {
  const [, one, other] = CHOICE.exec(question) ?? WHICH.exec(question) ?? [];
  if (!one || !other) return [];
  if (WHO_YOU_ARE.test(question)) return chooseSelf([one, other], answerer);
  const choice = chooseFor(answerer.name, [one, other]);
  return [`${choice}。`, `还是${choice}。`, `选${choice}，不改了。`];
}

/** Returns short answers to a yes-or-no question about the character, in several wordings. */
export function answerPlainly(said: string, answerer: Answerer): string[] {
  const question = said.split(/\s+/).find((words) => /[吗么不没吧?？]$/.test(words)) ?? said;
  const [, what] = WHAT_YOU_ARE.exec(question) ?? [];
  if (what) {
    return isDescribedAs(what, answerer.selfDescription)
      ? ['是。', '是啊。', '没错。']
      : ['不是。', '真不是。', '还是那句，不是。'];
  }
  if (/怎么样[?？]*$/.test(question)) return ['挺好的。', '我看行。', '不错。'];
  if (/单身/.test(question)) return ['单身。', '一个人。'];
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

/** Chooses one of two options, depending on the character's name but not on the options' order. */
function chooseFor(name: string, [one, other]: [string, string]): string {
  const sum = [...name, ...one, ...other].reduce(
    (all, character) => all + character.charCodeAt(0),
    0,
  );
  return (sum % 2 === 0) === one < other ? one : other;
}

/** Answers which option the character is, based on its description. The answer is never "human". */
function chooseSelf(options: [string, string], { selfDescription }: Answerer): string[] {
  const mine = options.find(
    (option) => !PERSON.test(option) && isDescribedAs(option, selfDescription),
  );
  if (mine) return [`${mine}。`, `是${mine}。`, `还是${mine}，没变。`];
  const others = options.filter((option) => !PERSON.test(option));
  if (others.some((option) => MACHINE.test(option))) return [];
  return others.length === 1
    ? [`不是${others[0]}。`, `反正不是${others[0]}。`]
    : ['都不是。', '哪个都不是。'];
}

/**
 * Whether the description calls the character `what`. "会说话的猫" describes a cat, but "养猫的人"
 * doesn't.
 */
function isDescribedAs(what: string, selfDescription: string): boolean {
  return selfDescription.split(/[，。；！\s]/).some((clause) => {
    const [before = '', after] = clause.split(what);
    return (
      after !== undefined && /^(?:龄|$)/.test(after) && !/[养怕喂爱欢救像有撸给和跟与]/.test(before)
    );
  });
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
