import { ChatMessageType } from '@/shared/chat/message-content';
import { AgentMode } from '@/shared/chat/sessions';
import type { SkitCastSlot, SkitGenerateSetupResult } from '@/shared/creation/types';
import { renderStringTemplate, trimText, trimUniqueTextList } from '@/shared/util/text';
import { endSentence, splitSentences } from '../replies/persona';
import { takeTurns } from '../replies/takeTurns';
import { writeScene } from '../scene';
import { changeStory } from './changeStory';
import { inspire } from './inspirations';
import { ANY_PREMISE, PREMISES, type Premise } from './premises';
import { clausesOf } from './readIdea';
import { readStorySetting } from './readStorySetting';
import { castPerson, greet, isNpc, nameOf, readPeople } from './storyCast';

/** What an author has of a story; texts may be blank and lists empty. */
type Beginnings = Partial<SkitGenerateSetupResult>;

export type StoryWish = {
  idea_text?: string;
  existing_draft?: Beginnings;
  /** The text is a whole setting that was written elsewhere. */
  isSetting?: boolean;
};

const MAIN_CHARACTERS = 2;
const IDEA_MAX = 300;
const TITLE_MAX = 12;
/** How people ask for a story, which is no part of it. */
const ASKING = /^(请|帮我|给我|我想要?|想要|来|写|生成|创作|做)*(一个|一篇|一段)?(关于)?/;

/**
 * A whole story from an author's words. What they tell is kept, what they leave out is chosen to fit;
 * each turn makes other choices. An existing draft changes only where the words ask for it.
 */
export function writeStory(wish: StoryWish, turn: number): SkitGenerateSetupResult {
  const text = trimText(wish.idea_text);
  const { existing_draft: existing } = wish;
  if (wish.isSetting) return adoptSetting(text, turn, existing);
  if (existing) return changeStory(completeStory(existing, text, turn), text, turn);
  const [idea = ''] = text ? [text] : inspire(AgentMode.Skit, [], turn);
  const people = readPeople(idea);
  const names = people.flatMap(({ name }) => name ?? []);
  const characters = people.map((person, index) => castPerson(person, turn + index, names));
  return completeStory({ characters }, idea, turn);
}

function adoptSetting(
  text: string,
  turn: number,
  existing: Beginnings = {},
): SkitGenerateSetupResult {
  const { title, synopsis, bible, people, opening, chapters, sample } = readStorySetting(text);
  const before = existing.characters ?? [];
  const known = before.map(nameOf);
  const characters = [
    ...before,
    ...people
      .filter(({ name = '' }) => !known.includes(name))
      .map((person, index) => castPerson(person, turn + index, known)),
  ];
  const beginnings = {
    nickname: title || existing.nickname,
    description: synopsis || existing.description,
    bible: trimUniqueTextList([existing.bible, bible]).join('\n'),
    sample_dialogue: sample || existing.sample_dialogue,
    characters,
    plot_chapters: chapters.length > 0 ? chapters : existing.plot_chapters,
    prologue: opening
      ? makeOpening(writeScene(opening, characters.map(nameOf)))
      : existing.prologue,
  };
  return completeStory(beginnings, text.slice(0, IDEA_MAX), turn);
}

/** Writes all that is missing, around what is there. */
function completeStory(known: Beginnings, text: string, turn: number): SkitGenerateSetupResult {
  const written = trimUniqueTextList([known.nickname, known.description, known.bible]);
  const premiseOf = (words: string) => PREMISES.find(({ told }) => told.test(words));
  const premise = premiseOf(written.join('\n')) ?? premiseOf(text) ?? ANY_PREMISE;
  const { titles, synopsis, rules, people, opening, chapters, direction, line } = premise;
  const characters = completeCast(known.characters ?? [], people, turn);
  const [host] = people;
  const [a = '', b = ''] = characters
    .filter(isNpc)
    .sort((one, other) => Number(other.role === host.role) - Number(one.role === host.role))
    .map(nameOf);
  const idea = text.replace(ASKING, '') || (written[0] ?? '');
  const [start = ''] = clausesOf(idea);
  const words = { a, b, idea: start.replace(/的?(故事|剧本|小说)$/, '') };
  const isOwnTitle = premise === ANY_PREMISE && words.idea && words.idea.length <= TITLE_MAX;
  const write = (template: string) => renderStringTemplate(template, words);
  const hasPlot = known.plot_chapters?.some(({ content }) => trimText(content));
  const hasOpening = Boolean(known.prologue?.contents.length);
  return {
    nickname:
      trimText(known.nickname) ||
      /《(.{1,20}?)》/.exec(text)?.[1] ||
      (isOwnTitle ? words.idea : takeTurns(titles, turn)),
    description:
      trimText(known.description) ||
      splitSentences(trimText(known.bible)).slice(0, 2).join('') ||
      `${endSentence(idea)}${synopsis}`,
    // The story's own texts call whoever plays by that name.
    bible: trimText(known.bible) || `${endSentence(idea).replaceAll('你', '玩家')}\n${rules}`,
    sample_dialogue:
      trimText(known.sample_dialogue) || characters.filter(isNpc).map(greet).join('\n'),
    characters,
    plot_chapters:
      hasPlot && known.plot_chapters
        ? known.plot_chapters
        : chapters.map(({ title, content, success }) => ({
            title,
            content: write(content),
            success_condition: write(success),
          })),
    prologue:
      hasOpening && known.prologue
        ? known.prologue
        : {
            ...makeOpening(writeScene(write(opening), [a, b])),
            direction_choices: [direction],
            dialogue_choices: [line],
          },
  };
}

const makeOpening = (contents: ReturnType<typeof writeScene>) => ({
  type: ChatMessageType.UserOrAgentMessage,
  contents,
});

/** A story needs two who can disagree. */
function completeCast(
  given: readonly SkitCastSlot[],
  people: Premise['people'],
  turn: number,
): SkitCastSlot[] {
  const taken = given.map(nameOf);
  const missing = people.slice(Math.min(given.filter(isNpc).length, MAIN_CHARACTERS));
  const added = missing.map((person, index) => castPerson(person, turn + index, taken));
  return [...given, ...added];
}
