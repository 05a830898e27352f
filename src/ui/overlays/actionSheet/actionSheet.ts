import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { type ActionSheetConfig, useActionSheetStore } from './useActionSheetStore';

export const actionSheet = {
  show: (config: ActionSheetConfig): (() => void) => {
    dismissKeyboard();
    return useActionSheetStore.getState().show(config);
  },
  hide: (): void => useActionSheetStore.getState().hide(),
};
