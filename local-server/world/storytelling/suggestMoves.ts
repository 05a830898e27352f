import { SkitInputType } from '@/shared/chat/message-content';
import { trimUniqueTextList } from '@/shared/util/text';
import { pickInTurn, seedOf } from '../replies/pickInTurn';
import { suggestAnswers } from '../replies/suggestReplies';
import { SUGGESTED_DIRECTIONS, SUGGESTED_LINES } from './narration';
import { findLastScene, findPresent } from './progress';
import type { Plot, Tale } from './types';

const COUNT = 3;

/**
 * Returns three lines or directions for the player to choose from. `round` is 0 for the suggestions
 * that come with a section.
 */
export function suggestMoves(plot: Plot, tale: Tale, kind: SkitInputType, round: number): string[] {
  const scene = round === 0 && tale.hasMoved ? findLastScene(plot, tale) : undefined;
  const isDirection = kind === SkitInputType.Direction;
  const answers = isDirection || round > 0 ? undefined : suggestAnswers(tale.memory);
  const own = answers ?? (isDirection ? scene?.directions : scene?.lines);
  const common = isDirection ? SUGGESTED_DIRECTIONS : SUGGESTED_LINES;
  const start = seedOf(plot.title) + round * COUNT + tale.memory.turn;
  const names = findPresent(plot, tale).map(({ name }) => name);
  const others = Array.from({ length: common.length }, (_, index) => {
    const text = pickInTurn(common, start + index);
    return names.length > 0 ? text.replace('{name}', () => pickInTurn(names, start + index)) : text;
  }).filter((text) => !text.includes('{name}'));
  return trimUniqueTextList([...(own ?? []), ...others]).slice(0, COUNT);
}
