import { cancelOnce } from '../cancelOnce';
import {
  type ActionSheetConfig,
  type ActionSheetOption,
  useActionSheetStore,
} from './useActionSheetStore';

const isShown = (config: ActionSheetConfig) => useActionSheetStore.getState().config === config;

export function chooseOption(config: ActionSheetConfig, { onPress }: ActionSheetOption): void {
  if (!isShown(config)) return;
  useActionSheetStore.getState().hide();
  onPress?.();
}

export function cancelActionSheet(config: ActionSheetConfig): void {
  if (!isShown(config)) return;
  try {
    cancelOnce(config, true);
  } finally {
    if (isShown(config)) useActionSheetStore.getState().hide();
  }
}
