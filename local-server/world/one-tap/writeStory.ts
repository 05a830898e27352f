import { ChatMessageType } from '@/shared/chat/message-content';
import { AgentMode } from '@/shared/chat/sessions';
import type { SkitCastSlot, SkitGenerateSetupResult } from '@/shared/creation/types';
import {
  cutText,
  renderStringTemplate,
  trimText,
  trimTextList,
  trimUniqueTextList,
} from '@/shared/util/text';
import { endSentence, splitSentences } from '../replies/persona';
import { pickInTurn } from '../replies/pickInTurn';
import { writeScene } from '../scene';
import { changeStory } from './changeStory';
import { inspire } from './inspirations';
import { ANY_PREMISE, PREMISES, type Premise } from './premises';
import { clausesOf, readName, removeRequestPhrase } from './readIdea';
import { readStorySetting } from './readStorySetting';
import { castPerson, getNickname, greet, isNpc, MAIN_CHARACTERS, readPeople } from './storyCast';

/** The existing parts of a story. Texts may be blank and lists empty. */
type StoryParts = Partial<SkitGenerateSetupResult>;

export type StoryRequest = {
  idea_text?: string;
  existing_draft?: StoryParts;
  /** True if the text is a story plan that was written elsewhere. */
  isWrittenElsewhere?: boolean;
};

const IDEA_MAX = 300;
const TITLE_MAX = 12;
/** Shorter texts usually name only a place or a thing, not an event. */
const EVENT_MIN = 8;

/**
 * Writes a complete story from an author's text and the existing draft, if there is one. Missing
 * details are chosen to fit and vary with `turn`.
 */
export function writeStory(request: StoryRequest, turn: number): SkitGenerateSetupResult {
  const text = trimText(request.idea_text);
  const { existing_draft: existing } = request;
  if (request.isWrittenElsewhere) return adoptSetting(text, turn, existing);
  if (existing) return changeStory(completeStory(existing, text, turn), text, turn);
  const [idea = ''] = text ? [text] : inspire(AgentMode.Skit, [], turn);
  const characters = readPeople(idea).map((person, index) => castPerson(person, turn + index));
  return completeStory({ characters }, idea, turn);
}

function adoptSetting(
  text: string,
  turn: number,
  existing: StoryParts = {},
): SkitGenerateSetupResult {
  const { title, synopsis, bible, people, opening, chapters, sample } = readStorySetting(text);
  const existingCast = existing.characters ?? [];
  const usedNames = existingCast.map(getNickname);
  const characters = [
    ...existingCast,
    ...people
      .filter(({ name }) => !usedNames.includes(name))
      .map((person, index) => castPerson(person, turn + index)),
  ];
  const parts = {
    nickname: title || existing.nickname,
    description: synopsis || existing.description,
    bible: trimUniqueTextList([existing.bible, bible]).join('\n'),
    sample_dialogue: sample || existing.sample_dialogue,
    characters,
    plot_chapters: chapters.length > 0 ? chapters : existing.plot_chapters,
    prologue: opening
      ? makeOpening(writeScene(opening, characters.map(getNickname)))
      : existing.prologue,
  };
  return completeStory(parts, cutText(text, IDEA_MAX), turn);
}

/**
 * Adds the missing parts and keeps the existing ones. Replaces the chapters only if none of them
 * has content.
 */
function completeStory(known: StoryParts, text: string, turn: number): SkitGenerateSetupResult {
  const written = trimUniqueTextList([known.nickname, known.description, known.bible]);
  const premiseOf = (words: string) => PREMISES.find(({ pattern }) => pattern.test(words));
  // A place such as "海边的灯塔" needs a premise, whereas "在海边发现了……" already is an event.
  const isPlace = ({ pattern }: (typeof PREMISES)[number]) =>
    new RegExp(`(?:${pattern.source})(?=里|$|[，。！\\s])`).test(text);
  const premise = premiseOf(written.join('\n')) ?? PREMISES.find(isPlace) ?? ANY_PREMISE;
  const { titles, synopsis, rules, people, opening, chapters, direction, line } = premise;
  const characters = completeCast(known.characters ?? [], people, turn);
  const [host] = people;
  const [a = '', b = ''] = characters
    .filter(isNpc)
    .map(getNickname)
    .sort((one, other) => Number(other === host.name) - Number(one === host.name));
  const idea = removeRequestPhrase(text) || (written[0] ?? '');
  const [start = ''] = clausesOf(idea);
  const [sentence = ''] = written.length === 0 ? splitSentences(idea) : [];
  const unnamed = clausesOf(sentence).filter((clause) => !readName(clause));
  // The first chapter doesn't begin with notes such as "旅馆，老板叫沈砚".
  const event = unnamed.join('').length < EVENT_MIN ? '' : sentence;
  const words = { a, b, idea: start || '那件事' };
  const isOwnTitle = premise === ANY_PREMISE && start && words.idea.length <= TITLE_MAX;
  const write = (template: string) => renderStringTemplate(template, words);
  const hasPlot = known.plot_chapters?.some(({ content }) => trimText(content));
  const hasOpening = Boolean(known.prologue?.contents.length);
  return {
    nickname:
      trimText(known.nickname) ||
      /《(.{1,20}?)》/.exec(text)?.[1] ||
      (isOwnTitle ? words.idea : pickInTurn(titles, turn)),
    description:
      trimText(known.description) ||
      splitSentences(trimText(known.bible) || trimText(known.plot_chapters?.[0]?.content))
        .slice(0, 2)
        .join('') ||
      `${endSentence(idea)}${synopsis}`,
    bible: trimText(known.bible) || `${endSentence(idea)}\n${rules}`,
    sample_dialogue:
      trimText(known.sample_dialogue) || characters.filter(isNpc).map(greet).join('\n'),
    characters,
    plot_chapters:
      hasPlot && known.plot_chapters
        ? known.plot_chapters
        : chapters.map(({ title, content, success }, index) => ({
            title,
            content: `${index === 0 ? event : ''}${write(content)}`,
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

/**
 * Adds characters of the premise until there are two besides the player. If there is a "老板", no
 * "旅馆老板" is added.
 */
function completeCast(
  given: readonly SkitCastSlot[],
  people: Premise['people'],
  turn: number,
): SkitCastSlot[] {
  const taken = trimTextList(given.flatMap((slot) => [getNickname(slot), slot.role]));
  const missing = Math.max(0, MAIN_CHARACTERS - given.filter(isNpc).length);
  const added = [...people, ...ANY_PREMISE.people]
    .filter(({ name }) => !taken.some((word) => name.includes(word)))
    .slice(0, missing)
    .map((person, index) => castPerson(person, turn + given.length + index));
  return [...given, ...added];
}
