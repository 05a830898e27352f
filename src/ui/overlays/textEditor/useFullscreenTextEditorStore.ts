import { create } from 'zustand';
import { generateShortId } from '@/shared/ids';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { closeAtSignOut } from '../closeAtSignOut';

export type FullscreenTextEditorOptions = {
  title: string;
  value: string;
  placeholder?: string;
  /** In UTF-16 code units. */
  maxLength?: number;
  /** Called with the text after each change. The user may still discard it. */
  onChangeText?: (text: string) => void;
};

export type FullscreenTextEditorResult =
  { ok: true; text: string } | { ok: false; reason: 'cancel' };

export type TextEditorSession = FullscreenTextEditorOptions & { id: string; placeholder: string };

type FullscreenTextEditorState = {
  visible: boolean;
  session: TextEditorSession | null;
  open: (options: FullscreenTextEditorOptions) => Promise<FullscreenTextEditorResult>;
  /** Handles a change of the text in the editor. */
  type: (text: string) => void;
  complete: (text: string) => void;
  cancel: () => void;
};

let pending: PromiseDefer<FullscreenTextEditorResult> | null = null;
let currentText = '';

export const useFullscreenTextEditorStore = create<FullscreenTextEditorState>()((set, get) => {
  const close = (result: FullscreenTextEditorResult) => {
    const deferred = pending;
    pending = null;
    set({ visible: false, session: null });
    deferred?.resolve(result);
  };

  return {
    visible: false,
    session: null,

    open: ({ placeholder = '', ...options }) => {
      pending?.resolve({ ok: false, reason: 'cancel' });
      pending = new PromiseDefer();
      currentText = options.value;
      const id = generateShortId();
      set({ visible: true, session: { ...options, id, placeholder } });
      return pending.promise;
    },
    type: (text) => {
      currentText = text;
      get().session?.onChangeText?.(text);
    },
    complete: (text) => close({ ok: true, text }),
    cancel: () => close({ ok: false, reason: 'cancel' }),
  };
});

closeAtSignOut(() => {
  const { session, complete, cancel } = useFullscreenTextEditorStore.getState();
  // Also runs when the session expires. The same user may then sign in again, so a changed text is
  // returned to the caller instead of being discarded.
  if (session && currentText !== session.value) complete(currentText);
  else cancel();
});
