import type { ComponentType, ReactNode } from 'react';
import { create } from 'zustand';
import { ColorTone } from '@/shared/color-tone';
import { generateShortId } from '@/shared/ids';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { closeAtSignOut } from '../closeAtSignOut';

export type PageSheetResult<Data = unknown> =
  { ok: true; data: Data } | { ok: false; reason: string };

/** The props of a sheet's content. `resolve` and `reject` do nothing after the sheet has closed. */
export type PageSheetContentProps<Params = Record<string, unknown>, Data = unknown> = {
  params: Params;
  /** False while the sheet closes, and while it is suspended for another page. */
  isOpen: boolean;
  resolve: (data: Data) => void;
  reject: (reason?: string) => void;
  setHeaderRight: (view: ReactNode) => void;
};

type PageSheetBaseOptions<Params, Data> = {
  title: string;
  content: ComponentType<PageSheetContentProps<Params, Data>>;
  /** Whether a tap on the backdrop or a pull closes the sheet. */
  dismissable?: boolean;
  /** The sheet's height as a fraction of the window's. */
  maxHeightRatio?: number;
  theme?: ColorTone;
};

export type PageSheetOptions<
  Params = Record<string, unknown>,
  Data = unknown,
> = PageSheetBaseOptions<Params, Data> &
  (Partial<Params> extends Params ? { params?: NoInfer<Params> } : { params: NoInfer<Params> });

export type PageSheetLayer = Required<PageSheetBaseOptions<Record<string, unknown>, unknown>> & {
  id: string;
  params: Record<string, unknown>;
};

type PageSheetState = {
  visible: boolean;
  suspended: boolean;
  /** From bottom to top. */
  stack: readonly PageSheetLayer[];
  open: (options: PageSheetOptions) => Promise<PageSheetResult>;
  /** Closes one layer at any position. A layer that is already closed keeps its result. */
  close: (id: string, result: PageSheetResult) => void;
  resolve: (data?: unknown) => void;
  dismiss: (reason?: string) => void;
  suspend: () => void;
  resume: () => void;
};

const pending = new Map<string, PromiseDefer<PageSheetResult>>();

export const usePageSheetStore = create<PageSheetState>()((set, get) => {
  const closeTop = (result: PageSheetResult) => {
    const top = get().stack.at(-1);
    if (top) get().close(top.id, result);
  };

  return {
    visible: false,
    suspended: false,
    stack: [],

    open: ({
      params = {},
      dismissable = true,
      maxHeightRatio = 0.92,
      theme = ColorTone.Light,
      ...rest
    }) => {
      const id = generateShortId();
      const deferred = new PromiseDefer<PageSheetResult>();
      pending.set(id, deferred);
      const layer = { ...rest, id, params, dismissable, maxHeightRatio, theme };
      set(({ stack }) => ({ visible: true, suspended: false, stack: [...stack, layer] }));
      return deferred.promise;
    },

    close: (id, result) => {
      const deferred = pending.get(id);
      if (!deferred) return;
      pending.delete(id);
      const stack = get().stack.filter((layer) => layer.id !== id);
      set(stack.length > 0 ? { stack } : { stack, visible: false, suspended: false });
      deferred.resolve(result);
    },

    resolve: (data) => closeTop({ ok: true, data }),
    dismiss: (reason = 'dismiss') => closeTop({ ok: false, reason }),
    suspend: () => set({ suspended: true }),
    resume: () => set({ suspended: false }),
  };
});

export function isPageSheetCovering({
  visible,
  suspended,
}: Pick<PageSheetState, 'visible' | 'suspended'>): boolean {
  return visible && !suspended;
}

/** Closes all sheets for good instead of suspending them. */
export function closePageSheets(): void {
  const { stack, close } = usePageSheetStore.getState();
  for (const { id } of stack) close(id, { ok: false, reason: 'cancel' });
}

closeAtSignOut(closePageSheets);
