const VERBS =
  '喜欢|认识|知道|相信|觉得|记得|愿意|可以|害怕|讨厌|去过|吃过|看过|见过|会|能|想|要|有|爱|怕|养|喝|抽|吃|信|敢|懂|玩';
const ABOUT_YOU = new RegExp(
  `^[^我他她它]{0,3}[你您](?:现在|今天|平时|以前|也|还|真的|真|都|到底|是不是|们|就)*(${VERBS})(?:[不没](?:${VERBS}))?(.*?)(?:了|过)?(?:吗|么|没有|没|不|吧)?[?？]*$`,
);
const BLAMED = /是不是你|是[你您].*的|^(?:那|所以)?[你您].*(我|杀|偷|骗|害).*过/;
const DONE = /^(?:那|所以)?[你您].*过/;
const WHO_YOU_ARE = /^(?:那|所以|到底)*[你您](?:到底|究竟|其实)*是/;
const WHAT_YOU_ARE =
  /^(?:那|所以)?[你您](?:到底|究竟)?是不是(?:一?[个只名位])?([^\s要想在会很有觉不你我]{1,6}?)[?？]*$/;
const PERSON = /^(?:真|活)?人类?$/;
const HOW_YOU_ARE =
  /[你您](?:觉得|现在|今天|会|还|不)*(累|困|忙|冷|热|无聊|难过|生气|孤单|寂寞|害怕)/;
const HARM = /离开|骗|忘|讨厌|嫌|生.*气|烦|丢下|不要我|走|打|骂|伤|恨|杀|害|怪|笑|背叛|拉黑|删/;
const HAS_NOT = /女朋友|男朋友|对象|结婚|老婆|老公/;
const OPINION =
  /^(?:那|所以)?[你您](?:也|真的|会不会|是不是|不)*(?:觉得|认为|说(?=[我他她它这那]))/;
/** Whoever doubts themselves is never told that they are right. */
export const BELITTLED =
  /我(?!们).{0,8}(胖|丑|笨|蠢|傻|老(?=了|[吗吧？?]|$)|矮|烦|差(?!不多|点)|怪|没用|没救|失败|讨厌|幼稚|矫情|自私|懒|坏|多余|过分|难看|无聊|可笑|笑话|丢人|软弱|脏|冷血|不孝|有病)|我是不是(真的|就是|也)*(很|太|特别?|有点|挺|不|没)(?!.*(好看|漂亮|可爱|厉害|聪明|[棒帅牛强美]))/;
const PROPOSES =
  /^(来|打|玩|去|吃|喝|看|聊|走|一起)[^，你您我]{0,6}(不|吗|[?？])$|(好|行|成|可以)(吗|么|不好|不行)|可不可以|吧[?？]*$/;
const WHICH = /^(.{1,8}?)[和跟与](.{1,8}?)，?(?:哪个|哪种|谁)/;
const CHOICE =
  /^(?:[你您我]|我们|咱们|今天|晚上|是|更|比较|最|喜欢|想|要|选|该|觉得|吃|喝|去|买|养|当|做)*(.{1,8}?)，?还是(?:吃|喝|去|买|养|当|做|是)?(.{1,8}?)(?:好|呢|啊|呀)*[?？]*$/;

const NEVER = ['不会。', '怎么会。', '不会的，放心。'];

type Answerer = { name: string; looks: string };

/**
 * A yes, a no or a choice, made of the question's own words; more than one for who asks again.
 */
export function answerPlainly(question: string, answerer: Answerer): string[] {
  const asked = question.replace(OPINION, '');
  const [, one, other] = CHOICE.exec(question) ?? WHICH.exec(asked) ?? [];
  if (one && other) {
    if (WHO_YOU_ARE.test(question)) return chooseSelf([one, other], answerer);
    const choice = chooseFor(answerer.name, [one, other]);
    return [`${choice}。`, `还是${choice}。`, `选${choice}，不改了。`];
  }
  const [, what] = WHAT_YOU_ARE.exec(question) ?? [];
  if (what)
    return isCalled(what, answerer.looks)
      ? ['是。', '是啊。', '没错。']
      : ['不是。', '真不是。', '还是那句，不是。'];
  if (/怎么样[?？]*$/.test(question)) return ['挺好的。', '我看行。', '不错。'];
  if (PROPOSES.test(question)) return ['好。', '行，听你的。', '可以。', '没问题。'];
  if (/单身/.test(question)) return ['单身。', '一个人。'];
  if (HAS_NOT.test(question)) return ['没有。', '还没有。', '真没有。'];
  const [, state] = HOW_YOU_ARE.exec(question) ?? [];
  if (state) return [`不${state}。`, `还好，不算${state}。`];
  if (BELITTLED.test(asked)) return ['怎么会。', '一点也不。', '别这么说自己，你很好。'];
  const [, verb, rest = ''] = ABOUT_YOU.exec(asked) ?? [];
  if (!verb) return answerVaguely(asked);
  if (rest.includes('我')) {
    return HARM.test(rest) ? NEVER : [`${verb}。`, `当然${verb}。`];
  }
  const yes = [`${verb}。`, `${verb}啊。`, `当然${verb}。`];
  return rest && rest.length <= 8 && !/[你您]/.test(rest) ? [`${rest}？${verb}。`, ...yes] : yes;
}

function answerVaguely(asked: string): string[] {
  if (BLAMED.test(asked)) return ['没有的事。', '没有。', '真没有。'];
  if (DONE.test(asked)) return ['这个说来话长，下次慢慢讲给你听。', '一两句讲不完。'];
  // Nobody knows what others feel or will do, and much may hang on it.
  if (/[他她]/.test(asked)) return ['这个得问TA自己。', '我不敢替别人说。', '说不准，我没见过TA。'];
  const [modal] =
    /适合|合适|值得|应该|需要|重要|好看|好听|漂亮|可爱|聪明|厉害|真的|在听|可以|能|会|要|有/.exec(
      asked,
    ) ?? [];
  const clear = modal ? [`${modal}。`, `${modal}啊。`] : [];
  if (!/^[你您]/.test(asked)) return [...clear, '我觉得是。', '多半是。', '应该是吧。'];
  if (asked.includes('我')) return HARM.test(asked) ? NEVER : ['当然。', '那还用说。'];
  return [...clear, '有时候。', '看情况。', '这个说不准。'];
}

/** Not everybody chooses the same, but whoever asks again hears the same, in whatever words. */
function chooseFor(name: string, [one, other]: [string, string]): string {
  const sum = [...name, ...one, ...other].reduce((all, sign) => all + sign.charCodeAt(0), 0);
  return (sum % 2 === 0) === one < other ? one : other;
}

/** What one is stands in one's own description; nobody here claims to be a human being. */
function chooseSelf(options: [string, string], { looks }: Answerer): string[] {
  const mine = options.find((option) => !PERSON.test(option) && isCalled(option, looks));
  if (mine) return [`${mine}。`, `是${mine}。`, `还是${mine}，没变。`];
  const others = options.filter((option) => !PERSON.test(option));
  return others.length === 1
    ? [`不是${others[0]}。`, `反正不是${others[0]}。`]
    : ['都不是。', '哪个都不是。'];
}

/** "养猫的人" is no cat, "会说话的猫，" is one. */
function isCalled(what: string, looks: string): boolean {
  return looks.split(/[，。；！\s]/).some((clause) => {
    const [before = '', after] = clause.split(what);
    return (
      after !== undefined && /^(?:龄|$)/.test(after) && !/[养怕喂爱欢救像有撸给和跟与]/.test(before)
    );
  });
}

const TOO_COMMON =
  /什么|怎么|为什么|喜欢|知道|觉得|相信|认识|可以|现在|今天|明天|平时|以前|时候|自己|真的|到底|事情|东西|地方|[你您我他她它们的了吗么呢吧啊呀是在不没有会能想要爱很也都就还和跟去来过个这那哪谁几多少\s\p{P}]/gu;

const DEEDS = /是[你您]|[你您].{0,2}是|[你您].*过|为什么|什么时候|怎么/;
const TOO_VAGUE = /[一二三两年月日人事次前后说做]/g;

/** Whether somebody speaks of what the lines tell; of a deed, one sign of it is enough. */
export function isAbout(said: string, lines: readonly string[]): boolean {
  if (findTextsAbout(said, lines).length > 0) return true;
  const signs = said.replace(TOO_COMMON, '').replace(TOO_VAGUE, '');
  return DEEDS.test(said) && [...signs].some((sign) => lines.some((line) => line.includes(sign)));
}

/** The lines that share a word with what was said. */
export function findTextsAbout(said: string, lines: readonly string[]): string[] {
  const words = said.replace(TOO_COMMON, ' ').split(' ');
  const pairs = words.flatMap((word) =>
    Array.from({ length: Math.max(0, word.length - 1) }, (_, at) => word.slice(at, at + 2)),
  );
  return lines.filter((line) => pairs.some((pair) => line.includes(pair)));
}

/** The same, but each from the clause with the word on. */
export function findClausesAbout(said: string, texts: readonly string[]): string[] {
  return texts.flatMap((text) => {
    const clauses = text.split('，');
    const [first] = findTextsAbout(said, clauses);
    return first === undefined ? [] : [clauses.slice(clauses.indexOf(first)).join('，')];
  });
}
