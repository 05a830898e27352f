import { useNavigation } from 'expo-router';
import { StyleSheet } from 'react-native';
import { flushOpenForms } from '@/features/creation-kit/stores/openForms';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { type BlueprintMenuOptions, CreationBlueprintMenu } from './CreationBlueprintMenu';
import { draftStoreHasUnsavedChanges } from './draftStores';

type CreationWorkbenchMoreMenuProps = Pick<
  BlueprintMenuOptions,
  'mode' | 'targetUserId' | 'replace_on_open_new' | 'onDeleted'
> & { disabled: boolean };

export function CreationWorkbenchMoreMenu({
  disabled,
  onDeleted,
  ...options
}: CreationWorkbenchMoreMenuProps) {
  const { colors } = useTheme();
  const navigation = useNavigation();
  const open = () => {
    flushOpenForms();
    CreationBlueprintMenu.show({
      ...options,
      includeNew: true,
      hasDraftUnsavedChanges: draftStoreHasUnsavedChanges(options.mode),
      isWanted: () => navigation.isFocused(),
      // Who has left the editor meanwhile finds it closed.
      onDeleted: (targetUserId) => navigation.isFocused() && onDeleted?.(targetUserId),
    });
  };
  return (
    <TrackReport name="打开创作更多操作" event={TrackEventType.Click}>
      <PressableExt
        accessibilityRole="button"
        accessibilityLabel="更多操作"
        disabled={disabled}
        onPress={open}
        style={styles.button}
      >
        <Icon
          name="dots-vertical"
          size={24}
          color={disabled ? colors.textMuted : colors.onSurface}
        />
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
