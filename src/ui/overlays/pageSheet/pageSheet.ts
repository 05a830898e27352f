import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import {
  type PageSheetOptions,
  type PageSheetResult,
  usePageSheetStore,
} from './usePageSheetStore';

export const pageSheet = {
  /** Resolves when the sheet closes. Never rejects. */
  open: <Params, Data>(options: PageSheetOptions<Params, Data>): Promise<PageSheetResult<Data>> => {
    dismissKeyboard();
    // The cast is safe, because each content component receives its own params and returns its own
    // data.
    return usePageSheetStore.getState().open(options as PageSheetOptions) as Promise<
      PageSheetResult<Data>
    >;
  },
  dismiss: (): void => usePageSheetStore.getState().dismiss('cancel'),
  suspend: (): void => usePageSheetStore.getState().suspend(),
  resume: (): void => usePageSheetStore.getState().resume(),
};
