import { UserGender } from '@/shared/creation/types';
import { trimTextList } from '@/shared/util/text';

/** What an author's words tell of a character. */
type Idea = {
  text: string;
  name?: string;
  gender?: UserGender;
  age?: string;
  /** The words about hair, eyes and clothes. */
  looks: string[];
  /** All that is neither name, gender, age nor looks. */
  rest: string[];
};

const NAME =
  /(?:名叫|名字叫做?|名字是|改名(?:叫|为)?|改叫|叫做|叫|名为|姓名[:：]|名字[:：])\s*[“「]?([\p{Script=Han}A-Za-z·]{2,8}?)[”」]?(?=的|，|。|、|；|,|;|！|\s|$)/u;
/** "叫醒" and the like name nobody. */
const NO_NAME = /^(醒|我|你|他|她|它|人|作|什么)/;
const AGE =
  /((?:\d{1,4}|[一二三四五六七八九]?十[一二三四五六七八九]?|[一二三四五六七八九]百)多?)岁/;
const AGE_WORDS: [RegExp, string][] = [
  [/爷爷|奶奶|婆婆|老人|老头|老太/, '68岁'],
  [/大叔|阿姨|大妈|中年/, '45岁'],
  [/高中|少女|少年/, '18岁'],
];
const FEMALE = /女|她|姑娘|小姐|姐姐|妹|公主|婆|奶奶|妈|阿姨|少妇|萝莉/;
const MALE = /男|他(?!们|人)|少年|先生|哥哥|弟|王子|世子|大叔|爷|爸|小伙/;
const GENDER_ALONE = /^(改成)?[男女](性|生|孩)?$/;
const LOOKS = /发(?!现|生|出|呆|布|明)|眼睛|瞳|眉|穿|戴|身高|皮肤|疤|衣|裙|耳朵|尾巴/;

export function readIdea(text: string): Idea {
  const name = NAME.exec(text)?.[1];
  return {
    text,
    name: name && !NO_NAME.test(name) ? name : undefined,
    gender: readGender(text),
    age: AGE.exec(text)?.[0] ?? AGE_WORDS.find(([words]) => words.test(text))?.[1],
    looks: clausesOf(text).filter((clause) => LOOKS.test(clause)),
    rest: clausesOf(text).filter(
      (clause) => ![LOOKS, AGE, NAME, GENDER_ALONE].some((told) => told.test(clause)),
    ),
  };
}

/** Whichever is named first is the character, the other one somebody else. */
export function readGender(text: string): UserGender | undefined {
  const female = text.search(FEMALE);
  const male = text.search(MALE);
  if (female < 0 && male < 0) return undefined;
  return male < 0 || (female >= 0 && female < male) ? UserGender.Female : UserGender.Male;
}

export function clausesOf(text: string): string[] {
  return trimTextList(text.split(/[，。；！？\n,;]/));
}
