import type { Member, Plot, Scene, Tale } from './types';

/** Returns the latest scene that has been told. */
export const findLastScene = ({ scenes }: Plot, { told }: Tale): Scene | undefined =>
  scenes.find(({ id }) => id === told.at(-1));

export function findNextScene({ scenes }: Plot, { told }: Tale): Scene | undefined {
  const lastIndex = scenes.findIndex(({ id }) => id === told.at(-1));
  return scenes.slice(lastIndex + 1).find(({ id }) => !told.includes(id));
}

/** Returns the cast members who have already appeared in the story. */
export function findPresent(plot: Plot, tale: Tale): Member[] {
  const chapter = findLastScene(plot, tale)?.chapter ?? 0;
  return plot.cast.filter(({ firstChapter }) => firstChapter <= chapter);
}
