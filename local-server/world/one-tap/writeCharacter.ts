import { ChatMessageType, ContentItemType } from '@/shared/chat/message-content';
import { ContactRelationship } from '@/shared/chat/relationship';
import {
  type AgentPrologue,
  type CharacterDraft,
  type CharacterGenerateResult,
  UserGender,
} from '@/shared/creation/types';
import { cutText, renderStringTemplate, trimText } from '@/shared/util/text';
import { endSentence } from '../replies/persona';
import { pickInTurn } from '../replies/pickInTurn';
import { readNotes } from '../replies/readNotes';
import { writeScene } from '../scene';
import { ANY_LIFE, LIVES } from './lives';
import { findName, NAMES } from './names';
import {
  clausesOf,
  type Idea,
  PROFESSIONS,
  readGender,
  readIdea,
  readProfession,
  removeRequestPhrase,
} from './readIdea';
import { readOpening, readSetting, titleFrom } from './readSetting';
import { GENTLE, TEMPERS } from './tempers';

const PRONOUNS: Record<UserGender, string> = {
  [UserGender.Female]: '她',
  [UserGender.Male]: '他',
  [UserGender.Unknown]: 'TA',
};

/**
 * Matches clauses about another person or a pet, such as "加一个5岁的弟弟" or "妹妹改名叫小雨", but
 * not "妹妹型的女生".
 */
const ABOUT_OTHERS =
  /^(?:\S{0,3}[有加养添多].{0,2}[个位只条](?!性|名字|年龄)[^：改]*$|把?[她他]?的?(?:([爸妈哥姐弟妹爷奶])\1|爸妈|[父母]亲|闺蜜|室友|朋友|同[学事桌]|[男女]朋?友|儿子|女儿|[猫狗][的叫])(?!.?[型系般样]|$))/;
/** Matches clauses about the same person as the clause before them, as in "加一个弟弟，叫小远". */
const SAME_PERSON = /^[她他]?的?(?:[取起]?名字?)?叫/;

export type CharacterRequest = {
  idea_text?: string;
  existing_draft?: Partial<CharacterDraft>;
  /** True if the text is a character description that was written elsewhere. */
  isWrittenElsewhere?: boolean;
};

/**
 * Writes a complete character from an author's text and the existing draft, if there is one.
 * Missing details are chosen to fit and vary with `turn`.
 */
export function writeCharacter(request: CharacterRequest, turn: number): CharacterGenerateResult {
  const given = trimText(request.idea_text);
  if (request.isWrittenElsewhere) return adoptSetting(given, turn, request.existing_draft);
  const text = removeRequestPhrase(given);
  if (request.existing_draft) return changeCharacter(request.existing_draft, text, turn);
  const [start = ''] = clausesOf(text);
  return inventCharacter(text, turn, { name: findName(start) });
}

function inventCharacter(
  text: string,
  turn: number,
  known: Pick<Idea, 'name' | 'gender'> = {},
): CharacterGenerateResult {
  const idea = readIdea(text);
  const gender =
    known.gender || idea.gender || (turn % 2 === 0 ? UserGender.Female : UserGender.Male);
  const matchingLife = findLife(text);
  const chosen = matchingLife ?? (text ? undefined : pickInTurn(LIVES, turn));
  const life = chosen ?? ANY_LIFE;
  const tempers = TEMPERS.filter(({ pattern }) => pattern.test(text));
  const temper = tempers[0] ?? (text ? GENTLE : pickInTurn(TEMPERS, turn));
  const name = known.name || idea.name || pickInTurn(NAMES[gender], turn);
  const words = { name, ta: PRONOUNS[gender], hello: temper.hello };
  const write = (template: string) => renderStringTemplate(template, words);
  // The introduction begins with the author's own words about this life, if there are any.
  const ownClause = idea.rest.find((clause) => matchingLife?.pattern.test(clause));
  // `readProfession` returns "蹈老师" for "舞蹈老师". This shortens it to "老师".
  const [profession] = (matchingLife && readProfession(text)?.match(PROFESSIONS)) ?? [];
  const who = endSentence(ownClause ?? profession ?? chosen?.title ?? text);
  const isNew = (clause: string) =>
    clause !== name && clause !== ownClause && !tempers.some(({ pattern }) => pattern.test(clause));
  const facts = chosen ? idea.rest.filter(isNew).map(endSentence) : [];
  return {
    userFields: { nickname: name, gender, introduction: `${who}${write(life.introduction)}` },
    relationship: {
      stage: temper.stages[0] ?? '',
      description: temper.towardsUser,
      thresholds: ContactRelationship.buildThresholdsFromStageOrder(temper.stages),
    },
    profile: {
      年龄: idea.age ?? life.age,
      性格描述: (tempers.length > 0 ? tempers : [temper])
        .map(({ nature }) => write(nature))
        .join('\n'),
      表达风格: temper.manner,
      外貌特征: [...idea.looks.map(endSentence), life.looks].join(''),
      其他: [...facts, life.habits].join('\n'),
    },
    prologue: {
      type: ChatMessageType.UserOrAgentMessage,
      contents: writeScene(write(life.opening), [name]),
      direction_choices: [life.direction],
      dialogue_choices: [life.line],
    },
  };
}

/**
 * Finds the entry of `LIVES` that fits the text. If the text names a profession, other words such
 * as places are ignored.
 */
function findLife(text: string) {
  const profession = readProfession(text);
  return LIVES.find(({ pattern }) => pattern.test(profession ?? text));
}

/** Turns a description that was written elsewhere into a character and keeps its wording. */
function adoptSetting(
  text: string,
  turn: number,
  existing?: Partial<CharacterDraft>,
): CharacterGenerateResult {
  const { rest: others, ...parts } = readSetting(text);
  const [firstLine = ''] = text.split('\n');
  const summary = [parts.introduction, parts.nature, others];
  const known = {
    name: parts.name || readIdea(text).name || titleFrom(firstLine),
    gender: readGender(parts.gender ?? ''),
  };
  const { userFields, profile, relationship, prologue } = existing
    ? changeCharacter(existing, '', turn, known)
    : inventCharacter(cutText(summary.filter(Boolean).join('\n'), 300), turn, known);
  const { nickname, gender } = userFields;
  const rest = titleFrom(firstLine) === nickname ? others.replace(firstLine, '').trim() : others;
  return {
    userFields: {
      nickname,
      gender,
      introduction: parts.introduction || summarize([parts.nature, rest]) || profile.性格描述,
    },
    relationship: { ...relationship, description: parts.relationship || relationship.description },
    profile: {
      年龄: parts.age || readIdea(text).age || profile.年龄,
      性格描述: parts.nature || profile.性格描述,
      表达风格: parts.manner || profile.表达风格,
      外貌特征: parts.looks || profile.外貌特征,
      其他: [existing && profile.其他, rest].filter(Boolean).join('\n'),
    },
    prologue:
      prologue && parts.opening
        ? { type: prologue.type, contents: readOpening(parts.opening, nickname) }
        : prologue,
  };
}

function changeCharacter(
  { userFields, relationship, profile, prologue }: Partial<CharacterDraft>,
  text: string,
  turn: number,
  changes: Partial<Idea> = readChanges(text),
): CharacterGenerateResult {
  const { looks } = readIdea(text);
  const oldName = trimText(userFields?.nickname);
  const notes = readNotes(trimText(profile?.其他)).publicFacts.join('\n');
  const known = [userFields?.introduction, profile?.性格描述, notes, text];
  const invented = inventCharacter(
    cutText(known.map(trimText).filter(Boolean).join('\n'), 300),
    turn,
    { name: changes.name || oldName, gender: changes.gender || userFields?.gender },
  );
  const { nickname, gender } = invented.userFields;
  const updateText = (value: unknown) => {
    const old = trimText(value);
    const named = oldName ? old.replaceAll(oldName, () => nickname) : old;
    const isGenderChanged = userFields?.gender && userFields.gender !== gender;
    return isGenderChanged ? named.replace(/(?<!其)[她他](?![们人])/g, PRONOUNS[gender]) : named;
  };
  const tempers = TEMPERS.filter(({ pattern }) => pattern.test(text));
  const add = (old: unknown, generated: string, additions: string[]) =>
    [updateText(old) || updateText(generated), ...additions.map(updateText)]
      .filter((part, index, all) => part && all.indexOf(part) === index)
      .join('\n');
  const hasDetails =
    looks.length > 0 || tempers.length > 0 || changes.name || changes.age || changes.gender;
  return {
    userFields: {
      nickname,
      gender,
      introduction: add(userFields?.introduction, invented.userFields.introduction, []),
    },
    relationship: {
      stage: relationship?.stage || invented.relationship.stage,
      description: add(relationship?.description, invented.relationship.description, []),
      thresholds: relationship?.thresholds ?? invented.relationship.thresholds,
    },
    profile: {
      年龄: changes.age ?? (trimText(profile?.年龄) || invented.profile.年龄),
      性格描述: add(
        profile?.性格描述,
        invented.profile.性格描述,
        tempers.map(({ nature }) => renderStringTemplate(nature, { name: nickname })),
      ),
      表达风格: add(
        profile?.表达风格,
        invented.profile.表达风格,
        tempers.map(({ manner }) => manner),
      ),
      外貌特征: add(profile?.外貌特征, invented.profile.外貌特征, looks.map(endSentence)),
      // Adds the author's request here if no part of it fits another field.
      其他: add(
        profile?.其他,
        invented.profile.其他 ?? '',
        text && !hasDetails ? [endSentence(text)] : [],
      ),
    },
    prologue: prologue?.contents?.length ? renameScene(prologue, updateText) : invented.prologue,
  };
}

/** Returns the character's new name, gender and age, as far as the request mentions them. */
function readChanges(text: string): Partial<Idea> {
  let isAboutOthers = false;
  const clauses = clausesOf(text).filter((clause) => {
    if (!SAME_PERSON.test(clause)) isAboutOthers = ABOUT_OTHERS.test(clause);
    return !isAboutOthers;
  });
  const ownText = clauses.join('，');
  return { ...readIdea(ownText), gender: readGender(ownText) };
}

/** Returns the first two sentences that the character may say about itself. */
function summarize(texts: readonly unknown[]): string {
  const sentences = texts.flatMap((text) => readNotes(trimText(text)).publicFacts);
  return sentences.slice(0, 2).map(endSentence).join('');
}

function renameScene(prologue: AgentPrologue, rename: (text: string) => string): AgentPrologue {
  const contents = prologue.contents.map((item) => {
    const isText = item.type === ContentItemType.Text || item.type === ContentItemType.Narrator;
    if (!isText) return item;
    const renamed = { ...item, value: rename(item.value) };
    return item.character ? { ...renamed, character: rename(item.character) } : renamed;
  });
  return { ...prologue, contents };
}
