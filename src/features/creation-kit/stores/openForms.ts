import { onBeforeWrite } from '@/platform/storage/keepForUser';
import type { CharacterDraft } from '@/shared/creation/types';
import type { OpenDraft } from './createDraftShelf';

/**
 * Returns the draft of a work or cast member with the text that its fields still buffer, or null if
 * they buffer none.
 */
type ReadTyped = () => { workKey?: number; draft: CharacterDraft } | null;

const openForms = new Map<() => void, ReadTyped | undefined>();

/**
 * Registers a form whose fields buffer typed text. `flush` writes that text to the draft store.
 * `readTyped` returns the draft with that text, so that the device can store it while the user
 * types. Without `readTyped`, `flush` is called instead.
 * Returns a function that unregisters the form.
 */
export function registerOpenForm(flush: () => void, readTyped?: ReadTyped): () => void {
  openForms.set(flush, readTyped);
  return () => void openForms.delete(flush);
}

export function flushOpenForms(): void {
  for (const flush of openForms.keys()) flush();
}

onBeforeWrite(() => {
  for (const [flush, readTyped] of openForms) if (!readTyped) flush();
});

/** Returns the work with the text that an open form still buffers. */
export function withTypedText<Work extends Pick<OpenDraft, 'draft' | 'workKey' | 'members'>>(
  work: Work,
): Work {
  for (const readTyped of openForms.values()) {
    const typed = readTyped?.();
    if (!typed) continue;
    const { workKey, draft } = typed;
    if (workKey === work.workKey) return { ...work, draft };
    const member = Object.entries(work.members).find(([, other]) => other.workKey === workKey);
    if (!member) continue;
    const [memberKey, texts] = member;
    return { ...work, members: { ...work.members, [memberKey]: { ...texts, draft } } };
  }
  return work;
}
