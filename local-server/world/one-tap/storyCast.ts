import { SkitCharacterType } from '@/shared/chat/sessions';
import { createSkitCharacterCard } from '@/shared/creation/skit/cards';
import type { SkitCastSlot, UserGender } from '@/shared/creation/types';
import { generateShortId } from '@/shared/ids';
import { cutText, renderStringTemplate, trimText, trimUniqueTextList } from '@/shared/util/text';
import { pickInTurn } from '../replies/pickInTurn';
import { findName } from './names';
import type { PersonScript } from './premises';
import { clausesOf, PROFESSIONS, readGender, readIdea, readName } from './readIdea';
import { GENTLE, TEMPERS } from './tempers';

export type Person = Partial<PersonScript> & {
  name: string;
  role?: string;
  gender?: UserGender;
  nature?: string;
  manner?: string;
  isPlayer?: boolean;
};

/** Each story has at least two characters besides the player. */
export const MAIN_CHARACTERS = 2;
const ROLE_MAX = 16;
const ROLE = new RegExp(
  `[男女]?(?:${PROFESSIONS}|老板娘|班长|队长|转学生|大学生|高中生|学生|同学|少年|少女|女孩|男孩|女生|男生|姑娘|老人|爷爷|奶奶|爸爸|妈妈|父亲|母亲|儿子|女儿|丈夫|妻子|姐姐|妹妹|哥哥|弟弟|朋友|恋人|邻居|室友|陌生人|反派|幽灵|狐妖)+(?![的们娘])`,
  'g',
);

/** Returns the roles that a text mentions, but not "医生" in "医生的女儿". */
export const readRoles = (text: string): string[] => text.match(ROLE) ?? [];

export const getNickname = ({ card }: SkitCastSlot): string => trimText(card.userFields.nickname);

export const isNpc = ({ type }: SkitCastSlot): boolean => type === SkitCharacterType.Npc;

/**
 * Returns the characters that a text introduces by name, as in "女侦探叫林雾". If there are none
 * besides the player, adds the first roles that it mentions. They serve as names.
 */
export function readPeople(text: string): Person[] {
  const clauses = clausesOf(text);
  const named = clauses.flatMap((clause) => readNamedPerson(clause) ?? []);
  // In "妹妹是公主" and "变成了老板", the last role isn't another character.
  const roles = clauses.flatMap((clause) => readRoles(clause.replace(/([是成]|扮演).*/, '')));
  const unnamed = trimUniqueTextList(roles).slice(0, MAIN_CHARACTERS);
  const people: Person[] = named.some(({ isPlayer }) => !isPlayer)
    ? named
    : [...named, ...unnamed.map((name) => ({ name, gender: readGender(name) }))];
  // Names are unique, and there is only one player.
  return [...new Map(people.map((person) => [person.isPlayer || person.name, person])).values()];
}

function readNamedPerson(clause: string): Person | undefined {
  const calledName = readName(clause);
  const name = calledName ?? findName(clause);
  if (!name) return undefined;
  const [before = ''] = clause.split(name);
  const [role, ...others] = readRoles(before);
  // "医生陆沉救了店员林晚" introduces two characters, who are called by their roles.
  if (!calledName && others.length > 0) return undefined;
  const isPlayer = /^(你|我|玩家|主角)(的名字)?[叫是名]/.test(clause);
  return { name, role, gender: readGender(role ?? before), isPlayer };
}

/** Creates a cast member. Its temper varies with `turn` unless the person's description has one. */
export function castPerson(person: Person, turn: number): SkitCastSlot {
  const { name, gender, age, looks, isPlayer } = person;
  const description = [person.role, person.introduction, person.nature].join();
  const temper =
    TEMPERS.find(({ pattern }) => pattern.test(description)) ?? pickInTurn(TEMPERS, turn);
  const role = cutText(trimText(person.role), ROLE_MAX);
  return {
    id: generateShortId(),
    type: isPlayer ? SkitCharacterType.Player : SkitCharacterType.Npc,
    ...(role && { role }),
    card: createSkitCharacterCard({
      nickname: name,
      gender,
      introduction: person.introduction || (isPlayer ? '' : temper.towardsUser),
      profile: {
        // The app saves characters to the author's library only if they have an age.
        年龄: age || (isPlayer ? '' : (readIdea([name, description].join()).age ?? '25岁')),
        性格描述: person.nature || renderStringTemplate(temper.nature, { name }),
        表达风格: person.manner || temper.manner,
        外貌特征: looks,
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
