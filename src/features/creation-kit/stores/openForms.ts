import { onWriting } from '@/platform/storage/keepForUser';
import type { CharacterDraft } from '@/shared/creation/types';
import type { OpenDraft } from './createDraftShelf';

/** Gives a work, or a member of a cast, with what its fields still hold; null if there is nothing. */
type ReadTyped = () => { workKey?: number; draft: CharacterDraft } | null;

const openForms = new Map<() => void, ReadTyped | undefined>();

/**
 * For a form whose fields hold typed text back: `flush` writes it into the store, right before
 * another work takes the place there. `readTyped` tells what a flush would write, so that the device
 * can keep it while somebody types; without it the form is flushed for that. Gives what signs it off
 * again.
 */
export function registerOpenForm(flush: () => void, readTyped?: ReadTyped): () => void {
  openForms.set(flush, readTyped);
  return () => void openForms.delete(flush);
}

export function flushOpenForms(): void {
  for (const flush of openForms.keys()) flush();
}

onWriting(() => {
  for (const [flush, readTyped] of openForms) if (!readTyped) flush();
});

/** The work as flushed forms would leave it. */
export function withTypedText<Work extends Pick<OpenDraft, 'draft' | 'workKey' | 'members'>>(
  work: Work,
): Work {
  for (const readTyped of openForms.values()) {
    const typed = readTyped?.();
    if (!typed) continue;
    const { workKey, draft } = typed;
    if (workKey === work.workKey) return { ...work, draft };
    const member = Object.entries(work.members).find(([, held]) => held.workKey === workKey);
    if (!member) continue;
    const [place, held] = member;
    return { ...work, members: { ...work.members, [place]: { ...held, draft } } };
  }
  return work;
}
