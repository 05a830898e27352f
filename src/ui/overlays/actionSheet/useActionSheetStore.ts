import { create } from 'zustand';
import type { ColorTone } from '@/shared/color-tone';
import type { MaterialIconName } from '@/ui/controls/Icon';
import { cancelSafely } from '../cancelOnce';
import { closeAtSignOut } from '../closeAtSignOut';

export type ActionSheetOption = {
  /** Defaults to the label. */
  key?: string;
  label: string;
  icon?: MaterialIconName;
  disabled?: boolean;
  destructive?: boolean;
  emphasized?: boolean;
  /** Overrides the colours of `destructive` and `emphasized`. */
  labelColor?: string;
  /** Runs when the sheet starts to close. */
  onPress?: () => void;
};

export type ActionSheetConfig = {
  options: readonly ActionSheetOption[];
  /** False omits the cancel row. */
  cancelLabel?: string | false;
  /**
   * Whether a tap on the backdrop cancels. Without a cancel row, this also applies to the back key.
   */
  dismissable?: boolean;
  /** Also runs when a newer sheet replaces this one. */
  onCancel?: () => void;
  tone?: ColorTone;
};

type ActionSheetState = {
  visible: boolean;
  config: ActionSheetConfig | null;
  /** Returns a function that closes this sheet if it is still open. */
  show: (config: ActionSheetConfig) => () => void;
  hide: () => void;
};

export const useActionSheetStore = create<ActionSheetState>()((set, get) => ({
  visible: false,
  config: null,

  show: (config) => {
    const displaced = get().config;
    // Copied, because this object identifies the sheet, and a later call may pass the same one.
    const shown = { ...config };
    set({ visible: true, config: shown });
    if (displaced) cancelSafely(displaced);
    return () => {
      if (get().config === shown) get().hide();
    };
  },

  hide: () => set({ visible: false, config: null }),
}));

/** Closes the open sheet, if any, and runs its `onCancel`. */
export function closeActionSheet(): void {
  const { config, hide } = useActionSheetStore.getState();
  hide();
  if (config) cancelSafely(config);
}

closeAtSignOut(closeActionSheet);
