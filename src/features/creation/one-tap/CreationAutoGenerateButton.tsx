import { StyleSheet, Text } from 'react-native';
import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { AgentMode } from '@/shared/chat/sessions';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { CreationAutoGenerate } from './CreationAutoGenerate';
import { getCreationAutoGenerateConfig } from './getCreationAutoGenerateConfig';
import { getCreationAutoGenerateCopy } from './getCreationAutoGenerateCopy';

const EVENTS = [TrackEventType.Expose, TrackEventType.Click];

type CreationAutoGenerateButtonProps = {
  mode: AgentMode;
  entry: CreationAutoGenerateEntry;
  disabled?: boolean;
};

export function CreationAutoGenerateButton({
  mode,
  entry,
  disabled = false,
}: CreationAutoGenerateButtonProps) {
  const { colors } = useTheme();
  const isModify = useHasMeaningfulContent(mode);
  const { entryLabel, trackName } = getCreationAutoGenerateCopy({ isModify, mode, entry });

  return (
    <TrackReport name={trackName} event={EVENTS}>
      <PressableExt
        accessibilityLabel={entryLabel}
        disabled={disabled}
        onPress={() => CreationAutoGenerate.open({ mode, entry })}
        style={({ pressed }) => [
          styles.button,
          pressed && styles.pressed,
          disabled && styles.disabled,
        ]}
      >
        <Icon
          name={
            entry === CreationAutoGenerateEntry.Import ? 'cloud-upload-outline' : 'creation-outline'
          }
          size={16}
          color={colors.primary}
        />
        <Text style={[styles.label, { color: colors.onSurface }]}>{entryLabel}</Text>
      </PressableExt>
    </TrackReport>
  );
}

function useHasMeaningfulContent(mode: AgentMode): boolean {
  const hasCharacterContent = useCharacterCreateStore(({ draft }) =>
    getCreationAutoGenerateConfig(AgentMode.Character).hasMeaningfulContent(draft),
  );
  const hasSkitContent = useSkitCreateStore(({ draft }) =>
    getCreationAutoGenerateConfig(AgentMode.Skit).hasMeaningfulContent(draft),
  );
  return mode === AgentMode.Character ? hasCharacterContent : hasSkitContent;
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 44,
    paddingHorizontal: 12,
  },
  label: { fontSize: 13, lineHeight: 18 },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.45 },
});
