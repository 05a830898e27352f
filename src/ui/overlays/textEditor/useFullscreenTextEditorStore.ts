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
  /** Told of each change, which counts only once the editor is closed with "完成". */
  onChangeText?: (text: string) => void;
};

export type FullscreenTextEditorResult =
  { ok: true; text: string } | { ok: false; reason: 'cancel' };

export type TextEditorSession = FullscreenTextEditorOptions & { id: string; placeholder: string };

type FullscreenTextEditorState = {
  visible: boolean;
  session: TextEditorSession | null;
  open: (options: FullscreenTextEditorOptions) => Promise<FullscreenTextEditorResult>;
  /** Notes what the editor shows by now. */
  type: (text: string) => void;
  complete: (text: string) => void;
  cancel: () => void;
};

let pending: PromiseDefer<FullscreenTextEditorResult> | null = null;
let typed = '';

export const useFullscreenTextEditorStore = create<FullscreenTextEditorState>()((set, get) => {
  const close = (result: FullscreenTextEditorResult) => {
    const settled = pending;
    pending = null;
    set({ visible: false, session: null });
    settled?.resolve(result);
  };

  return {
    visible: false,
    session: null,

    open: ({ placeholder = '', ...options }) => {
      pending?.resolve({ ok: false, reason: 'cancel' });
      pending = new PromiseDefer();
      typed = options.value;
      const id = generateShortId();
      set({ visible: true, session: { ...options, id, placeholder } });
      return pending.promise;
    },
    type: (text) => {
      typed = text;
      get().session?.onChangeText?.(text);
    },
    complete: (text) => close({ ok: true, text }),
    cancel: () => close({ ok: false, reason: 'cancel' }),
  };
});

closeAtSignOut(() => {
  const { session, complete, cancel } = useFullscreenTextEditorStore.getState();
  // Its field keeps the text for the writer, whose session may only have run out.
  if (session && typed !== session.value) complete(typed);
  else cancel();
});
