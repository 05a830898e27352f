import type { CharacterDraft } from '@/shared/creation/types';

/** Gives a copy of the draft with what a section still holds, which it then holds no longer. */
export type DraftUpdater = (draft: CharacterDraft) => CharacterDraft;

export type FormFlushController = {
  /** Takes the place of the key's last updater; gives what takes exactly this one away again. */
  register: (key: string, updater: DraftUpdater) => () => void;
  /** The draft as the user sees it. Nothing else has its texts any more: the caller writes it down. */
  flush: DraftUpdater;
};

/** Some sections hold typed text until their field is left; a button can be pressed before that. */
export function createFormFlushController(): FormFlushController {
  let entries: { key: string; updater: DraftUpdater }[] = [];
  return {
    register(key, updater) {
      const entry = { key, updater };
      entries = [...entries.filter((other) => other.key !== key), entry];
      return () => {
        entries = entries.filter((other) => other !== entry);
      };
    },
    flush: (draft) => entries.reduce((flushed, { updater }) => updater(flushed), draft),
  };
}
