import { createTypedDrafts } from '@/platform/session/createTypedDrafts';
import { CreationAutoGenerateEntry } from './CreationAutoGenerateEntry';
import { isWorkHeld, registerKeeper } from './createDraftShelf';

const placeOf = (workKey: number, entry: CreationAutoGenerateEntry) => `${workKey}:${entry}`;

const drafts = createTypedDrafts({ text: '' }, undefined, {
  name: 'idea',
  isNeeded: (place) => isWorkHeld(Number.parseInt(place, 10)),
});

registerKeeper(({ workKey }) =>
  Object.values(CreationAutoGenerateEntry).some(
    (entry) => drafts.read(placeOf(workKey, entry)).text !== '',
  ),
);

/** A pasted setting is long: it waits for its work, also while the page is closed, until it is used. */
export const typedIdeas = {
  useText: (workKey: number, entry: CreationAutoGenerateEntry): string =>
    drafts.useDraft(placeOf(workKey, entry)).text,
  read: (workKey: number, entry: CreationAutoGenerateEntry): string =>
    drafts.read(placeOf(workKey, entry)).text,
  write: (workKey: number, entry: CreationAutoGenerateEntry, text: string): void =>
    drafts.write(placeOf(workKey, entry), { text }),
  /** A text that was changed since stays. */
  forgetUsed: (workKey: number, entry: CreationAutoGenerateEntry, used: string): void => {
    const place = placeOf(workKey, entry);
    if (drafts.read(place).text === used) drafts.clear(place);
  },
};
