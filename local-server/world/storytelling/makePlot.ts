import { SkitCharacterType } from '@/shared/chat/sessions';
import { skitCharacterCardToCharacterDraft } from '@/shared/creation/skit/cards';
import type { PlotChapter, SkitDraft } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { makePersona, splitSentences } from '../replies/persona';
import { STORY_SCRIPTS, type Works } from '../works';
import { narrateTurn } from './narrateTurn';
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
  const { characters, plot_chapters, bible } = profile;
  const cast = characters
    .filter(({ type, card }) => type !== SkitCharacterType.Player && card.userFields.nickname)
    .map(({ card, agent_user_id }) =>
      makePersona(skitCharacterCardToCharacterDraft(card), works.find(agent_user_id)?.voice),
    );
  const names = cast.map(({ name }) => name);
  return {
    cast,
    chapters: plot_chapters.map((chapter) => ({ ...chapter, scenes: scenesOf(chapter, names) })),
    facts: splitSentences(bible),
  };
}

function scenesOf(
  { content, success_condition }: PlotChapter,
  names: readonly string[],
): readonly SceneScript[] {
  const ready = READY_SCENES.get(content);
  if (ready) return ready;
  const sentences = splitSentences(content);
  const scenes: SceneScript[] = [];
  for (let start = 0; start < sentences.length; start += SENTENCES_PER_SCENE) {
    scenes.push({ text: sentences.slice(start, start + SENTENCES_PER_SCENE).join('') });
  }
  const aim = trimText(success_condition);
  return aim ? [...scenes, { text: narrateTurn(aim, names) }] : scenes;
}
