import { useNavigation } from 'expo-router';
import { StyleSheet, Text } from 'react-native';
import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { showFailure } from '@/platform/server/showFailure';
import { TrackEventType } from '@/shared/analytics/events';
import type { AgentMode } from '@/shared/chat/sessions';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { pickInspiration } from './pickInspiration';
import { pickLocalPlainTextDocument } from './pickLocalPlainTextDocument';

const EVENTS = [TrackEventType.Expose, TrackEventType.Click];

type IdeaSourceButtonProps = {
  mode: AgentMode;
  entry: CreationAutoGenerateEntry;
  trackName: string;
  disabled: boolean;
  onPicked: (text: string) => void;
};

/** Fills the text field with a text file or with one of the server's ideas. */
export function IdeaSourceButton({
  mode,
  entry,
  trackName,
  disabled,
  onPicked,
}: IdeaSourceButtonProps) {
  const { colors } = useTheme();
  const navigation = useNavigation();
  const guard = usePressGuard();
  const isImport = entry === CreationAutoGenerateEntry.Import;
  const label = isImport ? '本地上传' : '随机灵感';

  const loadFile = async () => {
    try {
      const text = await pickLocalPlainTextDocument();
      if (text === null || !navigation.isFocused()) return;
      onPicked(text);
      message.success('已填入文件内容');
    } catch (error) {
      if (navigation.isFocused()) showFailure(error, '读取文件失败');
    }
  };

  const pickIdea = async () => {
    const idea = await pickInspiration(mode);
    if (idea !== null) onPicked(idea);
  };

  return (
    <TrackReport name={`${trackName}${label}`} event={EVENTS}>
      <PressableExt
        accessibilityLabel={label}
        disabled={disabled}
        onPress={() => void guard(isImport ? loadFile : pickIdea)}
        style={({ pressed }) => [
          styles.button,
          pressed && styles.pressed,
          disabled && styles.disabled,
        ]}
      >
        <Icon
          name={isImport ? 'file-document-outline' : 'creation-outline'}
          size={18}
          color={colors.primary}
        />
        <Text style={[styles.label, { color: colors.primary }]}>{label}</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 },
  label: { fontSize: 13, lineHeight: 18 },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.45 },
});
