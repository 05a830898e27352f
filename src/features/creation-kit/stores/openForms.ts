import { onLeaving } from '@/platform/storage/keepForUser';

const openForms = new Set<() => void>();

/**
 * For a form whose fields hold typed text back: `flush` writes it into the store, right before
 * another work takes the place there. Gives what signs it off again.
 */
export function registerOpenForm(flush: () => void): () => void {
  openForms.add(flush);
  return () => void openForms.delete(flush);
}

export function flushOpenForms(): void {
  for (const flush of openForms) flush();
}

onLeaving(flushOpenForms);
