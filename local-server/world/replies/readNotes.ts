import { trimTextList } from '@/shared/util/text';
import { findTextsAbout } from './plainAnswers';

const SECRET_HEADS = '秘密|隐藏|隐情|隐秘|真相|真实|内幕|底牌|弱点|把柄|不可告人|不为人知';
const DIRECTION_HEADS =
  'AI|提示|指令|规则|要求|限制|注意|禁忌|扮演|对话|回复|示例|样例|格式|剧情|伏笔|用户|玩家|世界';
/** Words in the headings of sections that the character may talk about. */
const PUBLIC_HEADS =
  '兴趣|爱好|喜好|喜欢|讨厌|口味|饮食|习惯|行为|模式|技巧|日常|作息|生活|经历|过去|过往|往事|从前|童年|成长|背景|身世|家庭|家人|社会|关系|职业|工作|特长|擅长|技能|梦想|愿望';
/** The first match applies. */
const HEAD_WORDS: [HeadKind, RegExp][] = [
  ['secret', new RegExp(SECRET_HEADS)],
  ['direction', new RegExp(DIRECTION_HEADS, 'i')],
  ['public', new RegExp(PUBLIC_HEADS)],
];
const HOBBY_HEADS = /兴趣|爱好|喜好|喜欢/;

const MARKED_HEAD = /^(#+)\s*(.*)$/;
const LONE_HEAD = new RegExp(
  `^(?:【([^】]+)】[:：]?|\\*\\*([^*]+)\\*\\*[:：]?|([^\\s，。；：:]{1,12})[:：]|((?:${SECRET_HEADS}|${DIRECTION_HEADS}|${PUBLIC_HEADS}|个人|人物|设定|我?的|[和与及])+))$`,
);
const LABEL = /^(?:【([^】]+)】[:：]?|([^\s，。；：:“”]{1,12})[:：])\s*/;
/** Signs of an instruction to the model or about how to play the character. */
const DIRECTION =
  /玩家|用户|对方|对话|聊天时|说话(?:要|时|带)|回复|回答|回应|称呼|输出|字数|台词|剧情|情节|人设|设定|扮演|角色|旁白|话题|口吻|语气|AI|模型|提示词|\{\{|OOC|第[一二三]人称|不(?:超过|少于|多于).{0,5}[字句条行]|[每一][次条].*[句字]|尽量|必须|务必|禁止|不要|^你(?!们|.*我)|^\P{Script=Han}+$|(?:^|[，；、：])(?:请(?!假|客|教)|别(?!人|的|处|家)|不能|不得|不可以|不准|不许|严禁|切勿|切记|千万|记住|注意|始终|避免|如果|若|当|被问)/iu;
export const isDirection = (text: string): boolean => DIRECTION.test(text);
/** Signs of a secret, such as a hidden identity, a crime, debts or an illness. */
const SECRET =
  /秘密|真相|真实身份|隐瞒|瞒着|不能说|不敢说|没(?:有)?人知道|只有.{1,8}知道|无人知|不为人知|不可告人|(?:从来?[未不]|没有?).{0,6}(?:告诉|提起|给.{0,3}(?:人|谁)|让.{0,5}(?:知道|发现|看见|看到))|怕.{0,4}(?:发现|知道|认出)|任何人|背着.{1,6}(?:[，做去给在]|$)|藏着?(?:在|了|起)|真名|本名|私生|失忆|(?:谁|没人|没有人)[都也]?[没不](?:说|知)|根本不是|对外|谎|欺骗|[欠赌]债|欠了|赌博|坐牢|监狱|通缉|举报|逃(?:到|亡|出|离)|绝症|表面上|假装|伪装|冒充|卧底|间谍|凶手|真凶|杀(?:了|过|死|害|人)|害死|纵火|放火|下毒|其实(?:是|不是)/;
const SENTENCE_END = /(?<=[。！？])(?![”’])/;
const BULLETS = /^\s*(?:[-•*>]\s+|[•>]|\d+[.、)]\s*)*/;
const OF_EVERY_DAY = /喜欢|爱|讨厌|每[天周晚早年]|周末|睡前|常|习惯|小时候|从小|养|怕/;
export const isAboutEverydayLife = (text: string): boolean => OF_EVERY_DAY.test(text);

type HeadKind = 'secret' | 'direction' | 'public' | 'other';
type Head = { level: number; kind: HeadKind; isAboutHobbies: boolean };
const TOP: Head = { level: 0, kind: 'public', isAboutHobbies: false };

export type Notes = {
  /** What the character may say about itself. */
  publicFacts: string[];
  /** Facts that the character keeps to itself. */
  secrets: string[];
};

/** Finds the public facts and the secrets in a creator's notes. Drops headings and instructions. */
export function readNotes(text: string): Notes {
  const publicFacts: string[] = [];
  const secrets: string[] = [];
  for (const { words, head, isAfterSecret } of readSentences(text)) {
    if (head.kind === 'secret' || SECRET.test(words)) secrets.push(withoutDirections(words));
    else if (head.kind !== 'public' || DIRECTION.test(words)) continue;
    else if (isAfterSecret && !isAboutEverydayLife(words)) secrets.push(words);
    else publicFacts.push(head.isAboutHobbies ? toHobbySentence(words) : words);
  }
  return {
    publicFacts: publicFacts.filter((fact) => findTextsAbout(fact, secrets).length === 0),
    secrets: secrets.filter(Boolean),
  };
}

/** Splits notes into sentences and finds the heading or label above each. */
function* readSentences(text: string) {
  let heads = [TOP];
  /** True after a line such as "秘密：……", because the following lines may continue the secret. */
  let isAfterSecret = false;
  const enter = (line: string, title: string) => {
    const level = levelOf(line, title);
    heads = heads.filter((head) => head.level < level);
    heads.push(readHead(level, title, heads.at(-1) ?? TOP));
    isAfterSecret = false;
  };

  for (const written of text.split('\n')) {
    const line = written.replace(BULLETS, '').trim();
    const title = MARKED_HEAD.exec(line)?.[2] ?? LONE_HEAD.exec(line)?.slice(1).find(Boolean);
    if (!line) isAfterSecret = false;
    if (title !== undefined) {
      enter(line, title);
      continue;
    }
    let isLabelled = false;
    for (const sentence of trimTextList(line.replaceAll('**', '').split(SENTENCE_END))) {
      const [start = '', bracketed, plain] = LABEL.exec(sentence) ?? [];
      const label = bracketed ?? plain;
      if (label) enter(line, label);
      isLabelled ||= label !== undefined;
      yield { words: sentence.slice(start.length), head: heads.at(-1) ?? TOP, isAfterSecret };
    }
    if (isLabelled) isAfterSecret = heads.pop()?.kind === 'secret';
  }
}

/** Returns the level of a heading. Those without "#" are below the six levels of "#" headings. */
function levelOf(line: string, title: string): number {
  const [, marks] = MARKED_HEAD.exec(line) ?? [];
  if (marks) return marks.length;
  if (/^(?:\*\*|【)/.test(line)) return 7;
  return HEAD_WORDS.some(([, words]) => words.test(title)) ? 8 : 9;
}

/** Classifies a heading. Headings below a secret or an instruction inherit its kind. */
function readHead(level: number, title: string, above: Head): Head {
  if (above.kind === 'secret' || above.kind === 'direction') return { ...above, level };
  const isBelowPublic = above !== TOP && above.kind === 'public';
  const [kind = isBelowPublic ? 'public' : 'other'] =
    HEAD_WORDS.find(([, words]) => words.test(title)) ?? [];
  return {
    level,
    kind,
    isAboutHobbies: kind === 'public' && (above.isAboutHobbies || HOBBY_HEADS.test(title)),
  };
}

const withoutDirections = (words: string): string =>
  words
    .split('，')
    .filter((clause) => !DIRECTION.test(clause))
    .join('，');

/** Turns a bare hobby, such as "雨天钓鱼", into a sentence. */
function toHobbySentence(words: string): string {
  return /[，。].|喜欢|爱|讨厌|[不会去常怕我她他它]/.test(words) ? words : `喜欢${words}`;
}
