import { SkitCharacterType } from '@/shared/chat/sessions';
import { createSkitCharacterCard } from '@/shared/creation/skit/cards';
import { type SkitCastSlot, UserGender } from '@/shared/creation/types';
import { generateShortId } from '@/shared/ids';
import { cutText, renderStringTemplate, trimText } from '@/shared/util/text';
import { pickInTurn } from '../replies/pickInTurn';
import { findNames, NAMES } from './names';
import { ANY_PREMISE, type PersonScript } from './premises';
import { clausesOf, PROFESSIONS, readGender, readIdea, removeRequestPhrase } from './readIdea';
import { GENTLE, TEMPERS } from './tempers';

export type Person = Partial<PersonScript> & {
  name?: string;
  gender?: UserGender;
  nature?: string;
  manner?: string;
  isPlayer?: boolean;
};

const COUNTED = /^(还有|有|加|增加|新增|添加|加入|再|多)*(一|两|几)?(个|位|名)?/;
const CALLED = /(的?名字)?(是|叫做?|名叫|名为)$/;
const ROLE_MAX = 16;

export const getNickname = ({ card }: SkitCastSlot): string => trimText(card.userFields.nickname);

export const isNpc = ({ type }: SkitCastSlot): boolean => type === SkitCharacterType.Npc;

const PERSON = `${PROFESSIONS}|班长|队长|转学生|大学生|高中生|学生|同学|少年|少女|女孩|男孩|姑娘|老人|爷爷|奶奶|爸爸|妈妈|父亲|母亲|儿子|女儿|姐姐|妹妹|哥哥|弟弟|朋友|恋人|邻居|室友|陌生人|幽灵|狐妖`;
const ROLE = `(?:[两二三四几]个)?(?<![当做是成为]一?个?)(?:[^，。、；和与跟在被把给了着到有过]{1,10}的)?[男女老小]?(?:${PERSON})+(?![的们店院社娘])`;

/** Returns the characters that an author's text mentions by name or by role. */
export function readPeople(text: string): Person[] {
  const people = clausesOf(removeRequestPhrase(text)).flatMap((clause): Person | Person[] => {
    const person = readNamedPerson(clause);
    if (person) return person;
    if (/^(你(?!和)|(我|玩家)是)/.test(clause)) return [];
    const mention = new RegExp(`(${ROLE})?(${findNames(clause).join('|')})?`, 'g');
    const mentions = [...clause.matchAll(mention)].filter(([found]) => found);
    return mentions.flatMap(([, words = '', name]) => {
      const role = words.replace(/^.?[个位名]/, '');
      const person = { name, role, gender: readGender(role), age: readIdea(role).age };
      return /^[两二三四几]个/.test(words) ? [person, person] : person;
    });
  });
  const names = people.map(({ name }) => name);
  return people.filter(({ name }, index) => !name || names.indexOf(name) === index);
}

export function readNamedPerson(clause: string): Person | undefined {
  const { name } = readIdea(clause);
  if (!name) return undefined;
  const [before = '', after = ''] = clause.split(name);
  const isPlayer = /^(你|我|玩家|主角)/.test(before);
  const role = after.replace(/^的/, '') || before.replace(CALLED, '');
  return { name, gender: readGender(clause), role: isPlayer ? '' : removeCount(role), isPlayer };
}

/** Returns the named person whom a clause describes. "暗恋林晚" doesn't describe "林晚". */
export function readSubject(clause: string): Person | undefined {
  const isSubject = ({ name, role }: Person) =>
    name && (new RegExp(`^${name}(是|[^的]*$)`).test(clause) || (role && clause.endsWith(name)));
  return readNamedPerson(clause) ?? readPeople(clause).find(isSubject);
}

/** Returns "毒舌的邻居" for "再加一个毒舌的邻居". */
export const removeCount = (clause: string): string => clause.replace(COUNTED, '').trim();

/**
 * Creates a cast member and fills in missing details of its card, which vary with `turn`. A
 * player's introduction, age and looks are left to the user.
 */
export function castPerson(
  person: Person,
  turn: number,
  usedNames: readonly string[],
): SkitCastSlot {
  const gender = person.gender ?? (turn % 2 === 0 ? UserGender.Female : UserGender.Male);
  const free = NAMES[gender].filter((name) => !usedNames.includes(name));
  const name = person.name ?? pickInTurn(free, turn);
  const description = [person.role, person.introduction, person.nature].join();
  const temper =
    TEMPERS.find((candidate) => candidate.pattern.test(description)) ?? pickInTurn(TEMPERS, turn);
  const role = cutText(trimText(person.role), ROLE_MAX);
  const fallback = person.isPlayer ? undefined : pickInTurn(ANY_PREMISE.people, turn);
  return {
    id: generateShortId(),
    type: person.isPlayer ? SkitCharacterType.Player : SkitCharacterType.Npc,
    ...(role && { role }),
    card: createSkitCharacterCard({
      nickname: name,
      gender,
      introduction: person.introduction || fallback?.introduction,
      profile: {
        年龄: person.age || fallback?.age,
        性格描述: person.nature || renderStringTemplate(temper.nature, { name }),
        表达风格: person.manner || temper.manner,
        外貌特征: person.looks || fallback?.looks,
      },
    }),
  };
}

/** Returns the character's greeting as a line of dialogue. */
export function greet({ card }: SkitCastSlot): string {
  const { 性格描述: nature, 表达风格: manner } = card.profile;
  const temper = TEMPERS.find(
    (candidate) => candidate.manner === manner || candidate.pattern.test(nature + manner),
  );
  return `${card.userFields.nickname}：${(temper ?? GENTLE).hello}`;
}
