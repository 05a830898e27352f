const VERBS =
  '喜欢|认识|知道|相信|觉得|记得|愿意|可以|害怕|讨厌|去过|吃过|看过|见过|会|能|想|要|有|爱|怕|养|喝|抽|吃|信|敢|懂|玩';
const ABOUT_YOU = new RegExp(
  `^(?:那|所以)?[你您](?:现在|今天|平时|以前|也|还|真的|真|都|到底|是不是|们|就)*(${VERBS})(?:[不没](?:${VERBS}))?(.*?)(?:了|过)?(?:吗|么|没有|没|不|吧)?[?？]*$`,
);
const HOW_YOU_ARE =
  /[你您](?:觉得|现在|今天|会|还|不)*(累|困|忙|冷|热|无聊|难过|生气|孤单|寂寞|害怕)/;
const HARM = /离开|骗|忘|讨厌|嫌|生.*气|烦|丢下|不要我|走/;
const HAS_NOT = /女朋友|男朋友|对象|结婚|老婆|老公/;
const OPINION = /^(?:那|所以)?[你您](?:也|真的|会不会|是不是|不)*(?:觉得|认为)/;
const BELITTLED =
  /^我(?!们).*(胖|丑|笨|蠢|傻|老|矮|烦|差|怪|没用|没救|失败|讨厌|幼稚|矫情|自私|懒|坏|多余|过分|难看|无聊)/;
const WHICH = /^(.{1,8}?)[和跟与](.{1,8}?)，?(?:哪个|哪种|谁)/;
const CHOICE =
  /^(?:[你您我]|我们|咱们|今天|晚上|是|更|比较|最|喜欢|想|要|选|该|觉得|吃|喝|去|买|养|当|做)*(.{1,8}?)，?还是(?:吃|喝|去|买|养|当|做|是)?(.{1,8}?)(?:好|呢|啊|呀)*[?？]*$/;

/**
 * A yes, a no or a choice, made of the question's own words; more than one for who asks again.
 * `name` is who answers: not everybody chooses the same.
 */
export function answerPlainly(question: string, name: string): string[] {
  const asked = question.replace(OPINION, '');
  const [, one, other] = CHOICE.exec(question) ?? WHICH.exec(asked) ?? [];
  // Whoever asks the same again hears the same.
  if (one && other) {
    const choice = (question.length + (name.codePointAt(0) ?? 0)) % 2 === 0 ? one : other;
    return [`${choice}。`, `还是${choice}。`, `选${choice}，不改了。`];
  }
  if (/怎么样[?？]*$/.test(question)) return ['挺好的。', '我看行。', '不错。'];
  if (/(好|行|成|可以)(吗|么|不好|不行)|好不好|行不行|可不可以|吧[?？]*$/.test(question)) {
    return ['好。', '行，听你的。', '可以。', '没问题。'];
  }
  if (/单身/.test(question)) return ['单身。', '一个人。'];
  if (HAS_NOT.test(question)) return ['没有。', '还没有。', '真没有。'];
  const [, state] = HOW_YOU_ARE.exec(question) ?? [];
  if (state) return [`不${state}。`, `还好，不算${state}。`];
  if (BELITTLED.test(asked)) return ['怎么会。', '一点也不。', '别这么说自己，你很好。'];
  const [, verb, rest = ''] = ABOUT_YOU.exec(asked) ?? [];
  if (!verb) {
    const [modal] =
      /适合|合适|值得|应该|需要|重要|好看|好听|漂亮|可爱|聪明|厉害|真的|可以|能|会|要|有/.exec(
        asked,
      ) ?? [];
    return [
      ...(modal ? [`${modal}。`, `${modal}啊。`] : []),
      '我觉得是。',
      '多半是。',
      '应该是吧。',
    ];
  }
  if (rest.includes('我')) {
    return HARM.test(rest)
      ? ['不会。', '怎么会。', '不会的，放心。']
      : [`${verb}。`, `当然${verb}。`];
  }
  const yes = [`${verb}。`, `${verb}啊。`, `当然${verb}。`];
  return rest && rest.length <= 8 ? [`${rest}？${verb}。`, ...yes] : yes;
}

const TOO_COMMON =
  /什么|怎么|为什么|喜欢|知道|觉得|相信|认识|可以|现在|今天|明天|平时|以前|时候|自己|没有|有没有|不是|是不是|还是|真的|到底|事情|东西|地方|[你您我他她它们的了吗么呢吧啊呀是在不没有会能想要爱很也都就还和跟去来过个这那哪谁几多少\s\p{P}]/gu;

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
