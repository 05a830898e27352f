import { create } from 'zustand';
import type { ColorTone } from '@/shared/color-tone';
import type { MaterialIconName } from '@/ui/controls/Icon';
import { cancelDisplaced } from '../cancelOnce';
import { closeAtSignOut } from '../closeAtSignOut';

export type ActionSheetOption = {
  /** Defaults to the label. */
  key?: string;
  label: string;
  icon?: MaterialIconName;
  disabled?: boolean;
  destructive?: boolean;
  emphasized?: boolean;
  /** Wins over the colours of `destructive` and `emphasized`. */
  labelColor?: string;
  /** Runs once the sheet has hidden. */
  onPress?: () => void;
};

export type ActionSheetConfig = {
  options: readonly ActionSheetOption[];
  /** False leaves the cancel row out. */
  cancelLabel?: string | false;
  /** Whether a tap on the backdrop cancels. */
  dismissable?: boolean;
  /** Also runs when a newer sheet takes the place of this one. */
  onCancel?: () => void;
  tone?: ColorTone;
};

type ActionSheetState = {
  visible: boolean;
  config: ActionSheetConfig | null;
  /** Gives what closes exactly this sheet, should it be open still. */
  show: (config: ActionSheetConfig) => () => void;
  hide: () => void;
};

export const useActionSheetStore = create<ActionSheetState>()((set, get) => ({
  visible: false,
  config: null,

  show: (config) => {
    const displaced = get().config;
    // The copy tells this showing from another one with the same configuration.
    const shown = { ...config };
    set({ visible: true, config: shown });
    if (displaced) cancelDisplaced(displaced);
    return () => {
      if (get().config === shown) get().hide();
    };
  },

  hide: () => set({ visible: false, config: null }),
}));

/** For whoever closes a sheet that the user has not answered. */
export function closeActionSheet(): void {
  const { config, hide } = useActionSheetStore.getState();
  hide();
  if (config) cancelDisplaced(config);
}

closeAtSignOut(closeActionSheet);
