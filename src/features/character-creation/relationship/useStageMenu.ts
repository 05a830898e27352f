import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { ColorTone } from '@/shared/color-tone';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import {
  type ActionSheetOption,
  useActionSheetStore,
} from '@/ui/overlays/actionSheet/useActionSheetStore';

/** Shows a menu that closes with the page, or with the draft that it was opened for. */
export function useStageMenu() {
  const shown = useRef<readonly ActionSheetOption[]>(undefined);
  useFocusEffect(
    useCallback(
      () => () => {
        const { config } = useActionSheetStore.getState();
        if (config && config.options === shown.current) actionSheet.hide();
      },
      [],
    ),
  );
  return (options: readonly ActionSheetOption[]) => {
    shown.current = options;
    actionSheet.show({ tone: ColorTone.Dark, options });
  };
}
