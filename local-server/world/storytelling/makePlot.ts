import { skitCharacterCardToCharacterDraft } from '@/shared/creation/skit/cards';
import { isPlayerSlot } from '@/shared/creation/skit/cast';
import { type PlotChapter, SKIT_PLAYER_LABEL, type SkitDraft } from '@/shared/creation/types';
import { trimText, trimTextList } from '@/shared/util/text';
import { makePersona, type Persona, splitSentences } from '../replies/persona';
import { STORY_SCRIPTS, type Works } from '../works';
import { DAYS } from './everyday';
import { narrateTurn } from './narrateTurn';
import { AFTER_TELLING, TO_ANYTHING, TO_REPEATED, TO_WEATHER } from './narration';
import { SCENES } from './scenes/scenes';
import type { Plot, SceneScript } from './types';

const SENTENCES_PER_SCENE = 2;

/** By what a chapter is about: whoever rewrites it in a copy gets another telling. */
const READY_SCENES = new Map(
  STORY_SCRIPTS.flatMap(({ key, chapters }) =>
    chapters.map(({ content }, index) => [content, SCENES[key]?.[index]]),
  ),
);

export function makePlot({ profile }: SkitDraft, works: Works): Plot {
  const { characters, plot_chapters = [] } = profile;
  const cast = characters
    .filter((slot) => !isPlayerSlot(slot) && slot.card.userFields.nickname)
    .map(({ card, agent_user_id }) =>
      playPart(
        makePersona(skitCharacterCardToCharacterDraft(card), works.find(agent_user_id)?.voice),
      ),
    );
  const names = cast.map(({ name }) => name);
  const chapters = plot_chapters
    .map((chapter) => ({ ...chapter, scenes: scenesOf(chapter, names) }))
    // Authors may leave a chapter unwritten; nothing happens in it.
    .filter(({ scenes }) => scenes.length > 0);
  const isEveryday = chapters.length === 0;
  return { cast, chapters: isEveryday ? EVERYDAY : chapters, isEveryday };
}

const EVERYDAY = DAYS.map((scenes, index) => ({
  id: `day-${index + 1}`,
  title: '',
  content: '',
  success_condition: '',
  scenes,
}));

/** In a story nobody recites what was written about them, or changes the subject. */
function playPart(persona: Persona): Persona {
  const { own, common, texts, wordIt } = persona;
  const likes = own.likes?.filter((line) => !texts.includes(line)) ?? [];
  return {
    ...persona,
    texts: [],
    own: { ...own, likes, back: [], story: [...(own.who ?? []), ...likes, ...(own.plans ?? [])] },
    common: {
      ...common,
      back: [],
      story: AFTER_TELLING.map(wordIt),
      again: TO_REPEATED.map(wordIt),
      unknown: TO_ANYTHING.map(wordIt),
      weather: TO_WEATHER.map(wordIt),
    },
  };
}

/** A story's own texts call whoever plays by that name. */
const addressPlayer = (text: string): string => text.replaceAll(SKIT_PLAYER_LABEL, '你');

function scenesOf(
  { content, success_condition }: PlotChapter,
  names: readonly string[],
): readonly SceneScript[] {
  const ready = READY_SCENES.get(content);
  if (ready) return ready;
  const steps = trimTextList(content.split('\n')).flatMap((line) =>
    // What somebody says stays whole, on a line of its own.
    names.some((name) => line.startsWith(`${name}：`)) ? line : joinSentences(line),
  );
  const aim = addressPlayer(trimText(success_condition));
  const texts = aim ? [...steps, narrateTurn(aim, names)] : steps;
  return texts.map((text) => ({ text: addressPlayer(text) }));
}

function joinSentences(line: string): string[] {
  const sentences = splitSentences(line);
  const count = Math.ceil(sentences.length / SENTENCES_PER_SCENE);
  return Array.from({ length: count }, (_, index) => {
    const start = index * SENTENCES_PER_SCENE;
    return sentences.slice(start, start + SENTENCES_PER_SCENE).join('');
  });
}
