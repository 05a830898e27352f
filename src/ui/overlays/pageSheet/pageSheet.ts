import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import {
  type PageSheetOptions,
  type PageSheetResult,
  usePageSheetStore,
} from './usePageSheetStore';

export const pageSheet = {
  /** Settles when the sheet closes and never rejects. */
  open: <Params, Data>(options: PageSheetOptions<Params, Data>): Promise<PageSheetResult<Data>> => {
    dismissKeyboard();
    // The store holds sheets of all types, but each content only receives its own params and data.
    return usePageSheetStore.getState().open(options as PageSheetOptions) as Promise<
      PageSheetResult<Data>
    >;
  },
  dismiss: (): void => usePageSheetStore.getState().dismiss('cancel'),
  suspend: (): void => usePageSheetStore.getState().suspend(),
  resume: (): void => usePageSheetStore.getState().resume(),
};
