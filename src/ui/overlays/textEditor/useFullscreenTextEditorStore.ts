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
  /** The edited text. */
  text: string;
  open: (options: FullscreenTextEditorOptions) => Promise<FullscreenTextEditorResult>;
  type: (text: string) => void;
  complete: (text: string) => void;
  cancel: () => void;
};

let pending: PromiseDefer<FullscreenTextEditorResult> | null = null;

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
    text: '',

    open: ({ placeholder = '', ...options }) => {
      pending?.resolve({ ok: false, reason: 'cancel' });
      pending = new PromiseDefer();
      const id = generateShortId();
      set({ visible: true, session: { ...options, id, placeholder }, text: options.value });
      return pending.promise;
    },
    type: (text) => {
      set({ text });
      get().session?.onChangeText?.(text);
    },
    complete: (text) => close({ ok: true, text }),
    cancel: () => close({ ok: false, reason: 'cancel' }),
  };
});

closeAtSignOut(() => {
  const { session, text, complete, cancel } = useFullscreenTextEditorStore.getState();
  // Also runs when the session expires. The same user may then sign in again, so a changed text is
  // returned to the caller instead of being discarded.
  if (session && text !== session.value) complete(text);
  else cancel();
});
