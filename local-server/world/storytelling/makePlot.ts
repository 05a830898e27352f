import { skitCharacterCardToCharacterDraft } from '@/shared/creation/skit/cards';
import { isPlayerSlot } from '@/shared/creation/skit/cast';
import { type PlotChapter, SKIT_PLAYER_LABEL, type SkitDraft } from '@/shared/creation/types';
import { trimText, trimTextList } from '@/shared/util/text';
import { SORROWS, type SpeechTopic } from '../replies/commonLines';
import { endSentence, makePersona, type Persona } from '../replies/persona';
import { rotateByName } from '../replies/pickInTurn';
import { STORY_SCRIPTS, type Works } from '../works';
import { DAYS } from './everyday';
import {
  AFTER_TELLING,
  REPLIES_ABOUT_WEATHER,
  REPLIES_TO_ANYTHING,
  REPLIES_TO_QUESTIONS,
} from './narration';
import { SCENES } from './scenes/scenes';
import type { Plot, SceneScript } from './types';

/** Matches one or two sentences. */
const STEP = /([^。！？]+[。！？]*[”’]?){1,2}/g;
const CHINESE_NUMERALS = '一二三四五六七八九十';
/** Matches the chapter in which a character first appears, as in "第三章出场". */
const ENTRANCE = /第(\d+|[一二三四五六七八九十])章才?(出场|登场|出现)/;

/**
 * The scripted scenes of each chapter, by the chapter's text. A chapter whose text has been changed
 * gets scenes made from the new text instead.
 */
const READY_SCENES = new Map(
  STORY_SCRIPTS.flatMap(({ key, chapters }) =>
    chapters.map(({ content }, index) => [content, SCENES[key]?.[index]]),
  ),
);

export function makePlot({ userFields, profile }: SkitDraft, works: Works): Plot {
  const { characters, plot_chapters = [] } = profile;
  const title = userFields.nickname;
  const slots = characters.filter((slot) => !isPlayerSlot(slot) && slot.card.userFields.nickname);
  const names = slots.map(({ card }) => card.userFields.nickname);
  const chapters = plot_chapters
    .map((chapter) => ({ ...chapter, scenes: scenesOf(chapter, names) }))
    // Skips chapters that the author has left empty.
    .filter(({ scenes }) => scenes.length > 0)
    .map(({ id, title, scenes }, index) => ({ id, scenes: addHeading(scenes, index, title) }));
  const cast = slots.map(({ card, agent_user_id, role }) => {
    const voice = works.find(agent_user_id)?.voice;
    const persona = makePersona(skitCharacterCardToCharacterDraft(card), voice);
    return {
      ...adaptToStory(persona),
      firstChapter: Math.min(readEntrance(role), chapters.length),
      names: listNames(persona.name, role),
    };
  });
  const scenes = (chapters.length > 0 ? chapters : makeDays(title, cast)).flatMap(
    ({ id, scenes }, chapter) =>
      // The id contains the text, not a position, because the author may edit the chapter later.
      scenes.map((scene) => ({ ...scene, id: `${id} ${scene.text}`, chapter })),
  );
  return { title, cast, scenes };
}

const ANIMAL = /^[猫狗狐鸟马龙兽]$/;

/** Returns the names by which others may call a character. The role "失踪的店长" adds "店长". */
function listNames(name: string, role: string | undefined): string[] {
  const titles = trimText(role)
    .split(/[，、；]/)
    .map((part) => part.replace(/^.*的/, ''));
  const isAnimal = titles.some((title) => ANIMAL.test(title));
  // A single Chinese character such as "人" is part of too many words.
  const distinctive = titles.filter((title) => title.length > 1 || ANIMAL.test(title));
  return [name, ...distinctive, ...(isAnimal ? ['它'] : [])];
}

function readEntrance(role: string | undefined): number {
  const [, number = '一'] = ENTRANCE.exec(trimText(role)) ?? [];
  return CHINESE_NUMERALS.includes(number)
    ? CHINESE_NUMERALS.indexOf(number)
    : Math.max(Number(number) - 1, 0);
}

function addHeading(scenes: readonly SceneScript[], index: number, title: string) {
  const number = `第${CHINESE_NUMERALS[index] ?? index + 1}章`;
  const isNamed = title && !/^章节\s*\d*$/.test(title);
  const heading = isNamed ? `${number} · ${title}` : number;
  return scenes.map((scene) => (scene === scenes[0] ? { ...scene, heading } : scene));
}

function makeDays(title: string, cast: Plot['cast']) {
  return DAYS.map(({ morning, hours, evening }, index) => ({
    id: `day-${index + 1}`,
    scenes: [morning, ...rotateByName(hours, title), evening]
      .filter((scene) => !!scene)
      .filter(({ text }) => cast.length > 0 || !text.includes('{name}')),
  }));
}

/** Topics of remarks that the cast answers with lines for any remark. */
const REMARKS: readonly SpeechTopic[] = [
  'about',
  'bought',
  'crush',
  'doubt',
  'food',
  'hobby',
  'liked',
  'pet',
  'planned',
  'plot',
  'smallTalk',
  'study',
  'unknown',
  'work',
];
const QUESTIONS: readonly SpeechTopic[] = ['question', 'how', 'asked', 'again'];

const assignLines = (topics: readonly SpeechTopic[], lines: readonly string[]) =>
  Object.fromEntries(topics.map((topic) => [topic, lines]));

/** Adapts a character to a story by replacing lines that suit only chats. */
function adaptToStory(persona: Persona): Persona {
  const { name, own, common, texts, adaptLine } = persona;
  const adaptAll = (lines: readonly string[]) => rotateByName(lines, name).map(adaptLine);
  const likes = own.likes?.filter((line) => !texts.includes(line)) ?? [];
  return {
    ...persona,
    texts: [],
    own: {
      ...own,
      likes,
      back: [],
      unknown: [],
      smallTalk: [],
      question: [],
      story: [...(own.who ?? []), ...likes, ...(own.plans ?? [])],
    },
    common: {
      ...common,
      back: [],
      story: adaptAll(AFTER_TELLING),
      weather: adaptAll(REPLIES_ABOUT_WEATHER),
      ...assignLines(SORROWS, common.quiet),
      ...assignLines(REMARKS, adaptAll(REPLIES_TO_ANYTHING)),
      ...assignLines(QUESTIONS, adaptAll(REPLIES_TO_QUESTIONS)),
    },
  };
}

/** Replaces the label that stands for the player with "你". */
const addressPlayer = (text: string): string => text.replaceAll(SKIT_PLAYER_LABEL, '你');

function scenesOf(
  { content, success_condition }: PlotChapter,
  names: readonly string[],
): readonly SceneScript[] {
  const ready = READY_SCENES.get(content);
  if (ready) return ready;
  // The event that leads to the next chapter is the last scene of this one.
  const lines = trimTextList([...content.split('\n'), success_condition]).map(addressPlayer);
  const steps = lines.flatMap((line) =>
    // Keeps spoken lines whole.
    names.some((name) => line.startsWith(`${name}：`))
      ? line
      : (endSentence(line).match(STEP) ?? []),
  );
  return steps.map((text) => ({ text }));
}
