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

/** Finds the character's name, but not nicknames, as in "被人叫怪物", or the names of pets. */
const NAME =
  /(?<!被[^，。]{0,4}|养[^，。]{0,2}[只条][^，。的]{0,5}|[养加][^，。]{0,2}[只条][^\p{P}\s的]{0,5}(?:[，\s](?=叫))?)(?:叫做?|改名字?[叫为成]?|名为|(?:姓名|名字)(?:是|[:：]|[改换][成为]叫?(?!更|英文|古风|[^，。\s]{0,8}[的字吗])))\s*[“「]?([\p{Script=Han}A-Za-z·]{2,8}?)[”」]?(?=[的，。、；,;！\s]|(?<!酒)吧|$)/u;
/** Matches words that aren't names although they follow "叫", such as "醒" in "叫醒". */
const NO_NAME = /^([醒了个不救我你他她它人作]|什么)/;
const AGE =
  /((?:\d{1,4}|[一二三四五六七八九]?十[一二三四五六七八九]?|[一二三四五六七八九]百)多?)岁/;
/** Ordered, so that a "高中老师" has the age of a teacher. */
const AGE_WORDS: [string, string][] = [
  ['退休|爷爷|奶奶|婆婆|老人|老头|老太', '68岁'],
  ['教授|校长|老师傅', '52岁'],
  ['大叔|阿姨|大妈|中年|爸爸|妈妈|父亲|母亲', '45岁'],
  ['老师|教师|班主任|教练', '36岁'],
  ['大学', '20岁'],
  ['小学|小女孩|小男孩|小孩|小朋友', '9岁'],
  ['高中|少女|少年|女孩|男孩', '18岁'],
];
const FEMALE = /女|她|姑娘|小姐|姐姐|妹|公主|婆|奶奶|妈|阿姨|少妇|萝莉/;
const MALE = /男|(?<![其吉])他(?!们|人)|少年|先生|哥哥|(?<!徒)弟|王子|世子|大叔|爷|爸|小伙/;
/**
 * Words that count only in the first clause and without a clearer one, because they often refer to
 * another person, as in "花店店员，暗恋快递小哥". "老板娘的儿子" isn't a woman, so they don't count
 * before "的" either.
 */
const LIKELY_FEMALE = /(?<![爹伪])娘(?![^，。]*的)/;
const LIKELY_MALE = /(?:[小大帅]哥|师傅)(?![^，。]*的)/;
/** What remains of a clause such as "她今年28岁" or "把年龄改成30岁" without the age. */
const DETAIL_ALONE =
  /^(?:[我他她的是刚满了：把为]|今年|年[纪龄]|性别|已经|左右|出头|改成|[男女][性生孩]?)*$/;
const LOOKS = /发(?!现|生|出|呆|布|明)|眼睛|瞳|眉|穿|戴|身高|皮肤|疤|衣|裙|耳朵|尾巴/;

export const PROFESSIONS =
  '程序员|侦探|警察|医生|护士|老师傅|老师(?!傅)|教授|老板|店主|店员|记者|作家|画家|歌手|演员|厨师|司机|船长|水手|士兵|将军|公主|王子|皇帝|刺客|杀手|剑客|骑士|法师|女巫|机器人|宇航员|科学家|律师|总裁|秘书|管家|女仆|邮差|猎人|商人|小偷';
/** Not applied to the text before "的", because "医生的女儿" isn't a doctor. */
const PROFESSION = new RegExp(
  `${PROFESSIONS}|[^\\s的]{1,2}(?:(?<![社成会队人学])员|师傅?|匠)|[牙法中兽]医|[刑民交特]警|保安|保姆|外卖|快递`,
);

/** Phrases such as "帮我写一个", which aren't part of the idea itself. */
const ASKING =
  /^(?:(?:请|帮我|给我|我?想要?|我要|我?希望有?|来|写|生成|创作|创建|设计|做)+(?:(?:一|(?<=写))[个位名篇段](?!人)(?:关于)?|关于)|(?:请|帮我|给我|我想要|我要)+(?:写|生成|创作|创建|设计)?)/;

const ASKED_FOR = /^(故事|剧本|小说|角色|人设)[，：]|的(故事|剧本|小说|角色|人设)(?=[，。！]|$)/;

export function removeRequestPhrase(text: string): string {
  return ASKING.test(text) ? text.replace(ASKING, '').replace(ASKED_FOR, '').trim() : text;
}

export function readIdea(text: string): Idea {
  const name = NAME.exec(text)?.[1];
  return {
    name: name && !NO_NAME.test(name) ? name : undefined,
    gender: guessGender(text),
    age: AGE.exec(text)?.[0] ?? guessAge(text),
    looks: clausesOf(text).filter((clause) => LOOKS.test(clause)),
    rest: clausesOf(text).filter(
      (clause) =>
        ![LOOKS, NAME].some((pattern) => pattern.test(clause)) &&
        !DETAIL_ALONE.test(clause.replace(AGE, '')),
    ),
  };
}

/** Not treated as professions, because the kind of shop says more about the character. */
const SHOP_JOBS = /老板|店主|店员/;

/** Returns the first profession in the text, or undefined if it only means work in a shop. */
export function readProfession(text: string): string | undefined {
  const [found] = clausesOf(text).flatMap(
    (clause) => PROFESSION.exec(clause.replace(/.*的/, ''))?.[0] ?? [],
  );
  return found && !SHOP_JOBS.test(found) ? found : undefined;
}

/** Guesses the age from the first clause that indicates one. */
function guessAge(text: string): string | undefined {
  for (const clause of clausesOf(text)) {
    const subject = clause.replace(/.*(?<!退休)的/, '');
    const found = AGE_WORDS.find(([words]) => new RegExp(words).test(subject));
    if (found) return found[1];
  }
  return undefined;
}

export const readGender = (text: string) => findGender(text, FEMALE, MALE);

/** Returns the gender of a new character, even if the text only suggests it. */
export function guessGender(text: string): UserGender | undefined {
  const [start = ''] = clausesOf(text);
  return readGender(text) ?? findGender(start, LIKELY_FEMALE, LIKELY_MALE);
}

/** Returns the gender that is mentioned first. A later one usually refers to another person. */
function findGender(text: string, femaleWords: RegExp, maleWords: RegExp): UserGender | undefined {
  const female = text.search(femaleWords);
  const male = text.search(maleWords);
  if (female < 0 && male < 0) return undefined;
  return male < 0 || (female >= 0 && female < male) ? UserGender.Female : UserGender.Male;
}

export function clausesOf(text: string): string[] {
  return trimTextList(text.split(/[，。；！？\n,;]/));
}
