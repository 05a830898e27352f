import { ChatMessageType } from '@/shared/chat/message-content';
import { AgentMode } from '@/shared/chat/sessions';
import type { SkitCastSlot, SkitGenerateSetupResult } from '@/shared/creation/types';
import { cutText, renderStringTemplate, trimText, trimUniqueTextList } from '@/shared/util/text';
import { endSentence, splitSentences } from '../replies/persona';
import { pickInTurn } from '../replies/pickInTurn';
import { writeScene } from '../scene';
import { changeStory } from './changeStory';
import { inspire } from './inspirations';
import { SURNAMES } from './names';
import { ANY_PREMISE, PREMISES, type Premise } from './premises';
import { clausesOf, removeRequestPhrase } from './readIdea';
import { readStorySetting } from './readStorySetting';
import { castPerson, getNickname, greet, isNpc, readNamedPerson, readPeople } from './storyCast';

/** The existing parts of a story. Texts may be blank and lists empty. */
type StoryParts = Partial<SkitGenerateSetupResult>;

export type StoryRequest = {
  idea_text?: string;
  existing_draft?: StoryParts;
  /** True if the text is a story plan that was written elsewhere. */
  isWrittenElsewhere?: boolean;
};

const MAIN_CHARACTERS = 2;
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
  const people = readPeople(idea);
  const names = people.flatMap(({ name }) => name ?? []);
  const characters = people.map((person, index) => castPerson(person, turn + index, names));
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
      .filter(({ name = '' }) => !usedNames.includes(name))
      .map((person, index) => castPerson(person, turn + index, usedNames)),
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
    .sort((one, other) => Number(other.role === host.role) - Number(one.role === host.role))
    .map(getNickname);
  const idea = removeRequestPhrase(text) || (written[0] ?? '');
  const [start = ''] = clausesOf(idea);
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
      splitSentences(trimText(known.bible)).slice(0, 2).join('') ||
      `${endSentence(idea)}${synopsis}`,
    // The setting says "玩家" instead of "你".
    bible: trimText(known.bible) || `${endSentence(idea).replaceAll('你', '玩家')}\n${rules}`,
    sample_dialogue:
      trimText(known.sample_dialogue) || characters.filter(isNpc).map(greet).join('\n'),
    characters,
    plot_chapters:
      hasPlot && known.plot_chapters
        ? known.plot_chapters
        : chapters.map(({ title, content, success }, index) => ({
            title,
            content: `${index === 0 ? extractEvent(idea, characters) : ''}${write(content)}`,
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

/** Returns the event in the author's idea, if there is one. The first chapter begins with it. */
function extractEvent(idea: string, cast: readonly SkitCastSlot[]): string {
  const [sentence = ''] = splitSentences(idea);
  const event = clausesOf(sentence)
    .filter((clause) => !readNamedPerson(clause) && !/^你[是叫]/.test(clause))
    .join('，');
  if (event.length < EVENT_MIN) return '';
  const named = cast.reduce(
    (text, slot) => {
      const { role } = slot;
      const isUniqueRole = role && cast.every((other) => other === slot || other.role !== role);
      if (!isUniqueRole) return text;
      // Leaves roles such as "便利店店员" and "店员小唐" as they are.
      const [before = '', after = ''] = text.split(role);
      const isNamed = new RegExp(`^[小老阿${SURNAMES}]`).test(after);
      if (isNamed || !/(^|[，和与跟到了个])$/.test(before)) return text;
      return text.replace(`一个${role}`, () => role).replace(role, () => getNickname(slot));
    },
    event.replaceAll('你', '玩家'),
  );
  return endSentence(named);
}

const makeOpening = (contents: ReturnType<typeof writeScene>) => ({
  type: ChatMessageType.UserOrAgentMessage,
  contents,
});

/** Adds characters until there are two besides the player, because each premise needs two. */
function completeCast(
  given: readonly SkitCastSlot[],
  people: Premise['people'],
  turn: number,
): SkitCastSlot[] {
  const usedNames = given.map(getNickname);
  const introductions = given.map(({ card }) => card.userFields.introduction);
  const added = people
    .slice(Math.min(given.filter(isNpc).length, MAIN_CHARACTERS))
    .map((person) => (introductions.includes(person.introduction) ? people[0] : person))
    .map((person, index) => castPerson(person, turn + given.length + index, usedNames));
  return [...given, ...added];
}
