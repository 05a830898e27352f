import { useNavigation } from 'expo-router';
import { StyleSheet } from 'react-native';
import { hasUnsavedChanges } from '@/features/creation-kit/stores/draftTexts';
import { flushOpenForms } from '@/features/creation-kit/stores/openForms';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { AgentMode } from '@/shared/chat/sessions';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { type BlueprintMenuOptions, CreationBlueprintMenu } from './CreationBlueprintMenu';

const DRAFT_STORES = {
  [AgentMode.Character]: useCharacterCreateStore,
  [AgentMode.Skit]: useSkitCreateStore,
};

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
      hasDraftUnsavedChanges: hasUnsavedChanges(DRAFT_STORES[options.mode].getState()),
      isWanted: () => navigation.isFocused(),
      // `onDeleted` closes the editor. If another page is in front, the editor closes on its own
      // when the user returns to it.
      onDeleted: (targetUserId) => navigation.isFocused() && onDeleted?.(targetUserId),
    });
  };
  return (
    <TrackReport name="打开创作更多操作" event={TrackEventType.Click}>
      <PressableExt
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
