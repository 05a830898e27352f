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
  isAboutOthers,
  PROFESSIONS,
  readChanges,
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
  const description = ownClause ?? profession ?? chosen?.title ?? text;
  const who = endSentence(
    description.replace(/^(?:一个)?(?:名?字?叫(?![我人])|名为)[\p{L}·]+?的/u, ''),
  );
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
    ? changeCharacter(existing, '', turn, { looks: [], rest: [], ...known })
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
  given?: Idea,
): CharacterGenerateResult {
  const oldName = trimText(userFields?.nickname);
  const changes = given ?? readChanges(text, oldName);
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
  // "加一个高冷的哥哥" and "不要那么高冷" don't ask for this temper.
  const wishes = changes.rest.filter((clause) => !isAboutOthers(clause) && !/^别|不/.test(clause));
  const tempers = TEMPERS.filter(({ pattern }) => pattern.test(wishes.join('，')));
  // Leaves out "性格更活泼一点", because the new temper says it, but not "改成活泼的女医生".
  const facts = changes.rest.filter(
    (clause) =>
      !/性格|更|再|一[点些]/.test(clause) || !tempers.some(({ pattern }) => pattern.test(clause)),
  );
  const add = (old: unknown, generated: string, additions: string[]) => {
    const text = updateText(old) || updateText(generated);
    const lines = text.split('\n');
    const added = additions.map(updateText).filter((line) => !lines.includes(line));
    return [text, ...added].filter(Boolean).join('\n');
  };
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
      外貌特征: add(profile?.外貌特征, invented.profile.外貌特征, changes.looks.map(endSentence)),
      其他: add(profile?.其他, invented.profile.其他 ?? '', facts.map(endSentence)),
    },
    prologue: prologue?.contents?.length ? renameScene(prologue, updateText) : invented.prologue,
  };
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
