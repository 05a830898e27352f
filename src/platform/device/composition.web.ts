import { useSyncExternalStore } from 'react';

let composingField: EventTarget | null = null;
let endTimer: ReturnType<typeof setTimeout> | undefined;
const listeners = new Set<() => void>();

function setComposingField(field: EventTarget | null) {
  composingField = field;
  for (const listener of listeners) listener();
}

document.addEventListener(
  'compositionstart',
  (event) => {
    clearTimeout(endTimer);
    setComposingField(event.target);
  },
  true,
);
document.addEventListener(
  'compositionend',
  () => {
    // Some browsers deliver the chosen characters only after this event.
    endTimer = setTimeout(() => setComposingField(null));
  },
  true,
);

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

// A field that is removed while composing never fires `compositionend`.
const isComposing = () => composingField !== null && composingField === document.activeElement;

export function useIsComposing(): boolean {
  return useSyncExternalStore(subscribe, isComposing);
}
