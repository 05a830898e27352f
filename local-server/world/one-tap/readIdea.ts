import { UserGender } from '@/shared/creation/types';
import { trimTextList } from '@/shared/util/text';

/** What an author's text says about a character. */
export type Idea = {
  name?: string;
  gender?: UserGender;
  age?: string;
  /** The clauses about the character's appearance. */
  looks: string[];
  /** The clauses about anything else. */
  rest: string[];
};

const CALLED = '叫做?|[改取起]名[叫为成]?|名为|(?:姓名|角色名|名字|昵称)(?:是|[:：]|[改换]?[为成])';
/** Finds a name, as in "女侦探叫林雾" or "名字改成“艾伦·冯”吧". */
const NAME = new RegExp(
  `(?:${CALLED})[^\\p{L}\\d《]?(\\w+|[\\p{L}·]{2,8}?)(?=[的吧吗]|[^\\p{L}·]|$)`,
  'u',
);
/** Matches "叫我哥哥", "养了只猫叫豆豆" and "名字改成好听的", which don't name the character. */
const NO_NAME = /叫[你我他她人别外不了得什救醒]|养.{0,2}[只条][^的]*叫|被.{0,4}叫|[的字]$|一点/;
const DIGIT = '[\\d一二三四五六七八九十百千]';
/** Finds an age, but not the difference in "比我大三岁" or a part of "几百岁". */
const AGE = new RegExp(`(?<![大小]${DIGIT}*)(?![百千])${DIGIT}+多?岁`);
/** Ordered, so that a "高中老师" has the age of a teacher. */
const AGE_WORDS: [RegExp, string][] = [
  [/退休|爷爷|奶奶|婆婆|老人|老头|老太/, '68岁'],
  [/教授|校长|老师傅/, '52岁'],
  [/大叔|阿姨|大妈|中年|爸爸|妈妈|父亲|母亲/, '45岁'],
  [/老师|教师|班主任|教练/, '36岁'],
  [/大学/, '20岁'],
  [/小学|小女孩|小男孩|小孩|小朋友/, '9岁'],
  [/高中|少女|少年|女孩|男孩/, '18岁'],
];
/** Some relatives count only before "叫" or at the end of a clause, unlike in "丈夫早逝". */
const FEMALE =
  '女|她|姐|妹|妈|婆|娘|奶奶|阿姨|公主|千金|闺蜜|(?:妻子|母亲)(?![^叫，])|花魁|妃|太子妃|萝莉|少妇';
const MALE =
  '男|(?<![吉其])他(?!们|人)|哥(?!特)|(?<!徒)弟|爸|爷|大叔|先生|学长|少年|(?:儿子|丈夫|老公|父亲|师傅)(?![^叫，])|王子|皇帝|太子|霸道总裁|校草|小伙(?!伴)|世子';
const GENDER = new RegExp(`(${FEMALE})|(${MALE})`);
/** The words of "把名字改成林雾", "她今年28岁了" and "改成男生" besides the name and the age. */
const DETAIL_WORDS = new RegExp(
  [
    '[男女][生人性孩]?子?',
    '(?:[加取起]上?一?个?)?(?:[姓真]?名字?|昵称|性别|年[龄纪])',
    '角色|主角?|今年|已经|刚?满|应该|大[概约]|左右|出头|我?想|我?希望|还是|其他|不变|设定',
    '麻烦|能不能|可以|现在|以后|然后|另外',
    '[改换变设调成为到把让给叫做是要就再那新个了的吧吗你她他它]|[^\\p{L}\\d]',
  ].join('|'),
  'gu',
);
/** Matches requests to change the character itself, unlike "头发改成银色" or "改成有个女儿". */
const CHANGED = /^(?:把[她他它])?[改换变]成(?!有|和|喜欢|暗恋)/;
const COMPANIONS =
  '爸爸|妈妈|父亲|母亲|哥哥|弟弟|姐姐|妹妹|儿子|女儿|孩子|老公|老婆|闺蜜|同[桌学事]|友|徒弟|[猫狗兔]';
/**
 * Matches "加一个助理", "有个徒弟" and "妹妹是护士", but not "有两个酒窝" or "温柔的姐姐", which
 * may be about the character.
 */
const OTHERS = new RegExp(
  `加.{0,2}[个只条]|[有养给了].{0,2}[个只条].*(?:${COMPANIONS})|(?:${COMPANIONS})[叫是的今\\d]|暗恋(?!我)`,
);
const LOOKS = /发(?!现|生|出|呆|布|明)|眼睛|瞳|眉|穿|戴|身高|皮肤|疤|衣|裙|耳朵|尾巴/;

export const PROFESSIONS =
  '程序员|侦探|警察|医生|护士|老师傅|老师(?!傅)|教授|老板|店主|店员|记者|作家|画家|歌手|演员|厨师|司机|船长|水手|士兵|将军|公主|王子|皇帝|刺客|杀手|剑客|骑士|法师|女巫|机器人|宇航员|科学家|律师|总裁|秘书|管家|女仆|邮差|猎人|商人|小偷';
const PROFESSION = new RegExp(
  `${PROFESSIONS}|[^的]{1,2}[师匠]|[^社成会队]员|[牙法中兽]医|[刑民交特]警|保安|保姆|外卖|快递`,
);

/** Phrases such as "帮我写一个" and "我要", which aren't part of the idea itself. */
const ASKING = [
  /^(?:请|帮我|给我|我?想要?|我要|我?希望有|来|写|生成|创作|创建|设计|做)+(?:(?:一[个位名篇段]|[个位篇段](?![子性]))(?!人)(?:关于)?|关于)/,
  /^(?:请|帮我|给我|我想要|我要)+(?:写|生成|创作|创建|设计)?/,
];
const ASKED_FOR = /^(故事|剧本|小说|角色|人设)[，：]|的(故事|剧本|小说|角色|人设)(?=[，。！]|$)/;

export function removeRequestPhrase(text: string): string {
  const phrase = ASKING.find((pattern) => pattern.test(text));
  return phrase ? text.replace(phrase, '').replace(ASKED_FOR, '').trim() : text;
}

/** Reads an idea for a new character. Its first clause always describes the character. */
export function readIdea(text: string): Idea {
  const clauses = groupClauses(text);
  const own = clauses.filter((clause, index) => index === 0 || !OTHERS.test(clause));
  const ownText = own.join('，');
  return {
    name: own.map(readName).find(Boolean),
    gender: readGender(ownText),
    age: AGE.exec(ownText)?.[0] ?? guessAge(ownText),
    looks: clauses.filter((clause) => LOOKS.test(clause)),
    rest: clauses.filter((clause) => !LOOKS.test(clause) && !isDetail(clause)),
  };
}

/**
 * Reads the changes to a character from clauses such as "她叫苏晚" and "改成温柔的女医生". They may
 * begin with the character's present name, as in "林雾是女生".
 */
export function readChanges(text: string, presentName: string): Idea {
  const { looks, rest } = readIdea(text);
  const own = groupClauses(text)
    .map((clause) => (clause.startsWith(presentName) ? clause.slice(presentName.length) : clause))
    .filter(isOwn)
    .join('，');
  return {
    looks,
    rest: rest.map((clause) => clause.replace(CHANGED, '')),
    name: readIdea(own).name,
    // "把她改成男生" asks for a man. Authors often write "他" for a woman, but not "她" for a man.
    gender: readGender(own.replace(/[她他]/g, '')) ?? readGender(own.replace(/他/g, '')),
    // "改成女孩" changes only the gender, but "改成小女孩" also the age.
    age: AGE.exec(own)?.[0] ?? guessAge(rest.filter((clause) => CHANGED.test(clause)).join('，')),
  };
}

/** Splits a text into clauses. "加一个弟弟，叫小远" is one, but "加一个弟弟，改名叫林雾" are two. */
function groupClauses(text: string): string[] {
  const groups: string[] = [];
  // Authors often write "年龄：28" without "岁".
  const clauses = clausesOf(text.replace(/(年龄[^\d，]{0,3}\d+)岁?/g, '$1岁'));
  for (const clause of clauses.flatMap(splitAfterDetail)) {
    const isTheirs = isAboutOthers(groups.at(-1) ?? '') && isDetail(clause) && !/改/.test(clause);
    groups.push(isTheirs ? `${groups.pop()}，${clause}` : clause);
  }
  return groups;
}

/** Splits "改名叫小雨 会跳舞" at the space, but not "叫 小雨" or "妹妹 18岁". */
function splitAfterDetail(clause: string): string[] {
  const parts = clause.split(/(?<=\p{Script=Han})(?<![叫做名是为成])\s+/u);
  return isDetail(parts[0] ?? '') ? parts : [clause];
}

/** Returns the name in a clause, which may be that of another person or a pet. */
export const readName = (clause: string): string | undefined =>
  NO_NAME.test(clause) ? undefined : NAME.exec(clause)?.[1];

/** Whether a clause contains only a name, a gender or an age, as in "名字改成苏晚". */
function isDetail(clause: string): boolean {
  const name = readName(clause) ?? '';
  return clause.replace(name, '').replace(AGE, '').replace(DETAIL_WORDS, '') === '';
}

const isOwn = (clause: string) => isDetail(clause) || CHANGED.test(clause);

/** Whether a clause is about another person or a pet, as in "妹妹是护士" or "猫叫豆豆". */
export const isAboutOthers = (clause: string) =>
  !isOwn(clause) && (OTHERS.test(clause) || readName(clause) !== undefined);

/** Not treated as professions, because the kind of shop says more about the character. */
const SHOP_JOBS = /老板|店主|店员/;

/** Returns the first profession in the text, or undefined if it only means work in a shop. */
export function readProfession(text: string): string | undefined {
  const [found] = subjectsOf(text).flatMap((subject) => PROFESSION.exec(subject)?.[0] ?? []);
  return found && !SHOP_JOBS.test(found) ? found : undefined;
}

/** Guesses the age from the first clause that indicates one. */
function guessAge(text: string): string | undefined {
  const [age] = subjectsOf(text).flatMap(
    (subject) => AGE_WORDS.find(([words]) => words.test(subject))?.[1] ?? [],
  );
  return age;
}

/** Returns the gender of the first person that a text describes, or else mentions. */
export function readGender(text: string): UserGender | undefined {
  const [, female, male] = GENDER.exec([...subjectsOf(text), text].join('，')) ?? [];
  if (female) return UserGender.Female;
  return male ? UserGender.Male : undefined;
}

/** Returns the subject of each clause, because "医生的女儿" isn't a doctor. */
const subjectsOf = (text: string) =>
  clausesOf(text).map((clause) => clause.replace(/.*(?<!退休)的(?=.)/, ''));

export function clausesOf(text: string): string[] {
  return trimTextList(text.split(/[，。；！？\n,;]/));
}
