import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { readCaller } from '@/platform/server/caller';
import { isSignedInUser } from '@/platform/session/useGlobalAuthStore';
import { scheduleSave } from '@/platform/storage/keepForUser';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { useNewest } from '@/ui/hooks/useNewest';
import { fullscreenTextEditor } from '@/ui/overlays/textEditor/fullscreenTextEditor';
import { useTheme } from '@/ui/theme/useTheme';
import { registerOpenForm } from '../stores/openForms';
import { AiGenerateQuotaHint } from './AiGenerateQuotaHint';

export type CreationAiExpandTextAreaProps = {
  value: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
  /** The "AI 扩写" button is only shown with this handler. */
  onExpandPress?: () => unknown;
  /** True while the AI writes. The field is locked, so that no newer text is overwritten. */
  expanding?: boolean;
  editable?: boolean;
  onBlur?: () => void;
  /** "compact" omits the character counter and the full-screen editor. */
  layout?: 'compact' | 'form';
  maxLength?: number;
  /** The title of the full-screen editor. Without it, the field has no full-screen editor. */
  fullscreenTitle?: string;
  showQuota?: boolean;
  expandTrackName?: string;
  inputStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  showClear?: boolean;
};

const GROWTH = { minHeight: 132, maxHeight: 264, lineHeight: 22 };

export function CreationAiExpandTextArea({
  value,
  onChangeText,
  placeholder,
  onExpandPress,
  expanding = false,
  editable = true,
  onBlur,
  layout = 'compact',
  maxLength,
  fullscreenTitle,
  showQuota = true,
  expandTrackName,
  inputStyle,
  style,
  accessibilityLabel,
  showClear = true,
}: CreationAiExpandTextAreaProps) {
  const { colors } = useTheme();
  const newestOnChangeText = useNewest(onChangeText);
  const isForm = layout === 'form';
  const isLocked = !editable || expanding;

  const editFullscreen = async (title: string) => {
    const authorId = readCaller();
    let typed = value;
    let written = value;
    const write = (text: string) => {
      if (text !== written) newestOnChangeText.current(text);
      written = text;
    };
    // Stores the text while the user types, in case the system ends the app.
    const unregister = registerOpenForm(() => write(typed));
    const onChangeText = (text: string) => {
      typed = text;
      scheduleSave();
    };
    const options = { title, value, placeholder, maxLength, onChangeText };
    const result = await fullscreenTextEditor.open(options);
    unregister();
    // The full-screen editor also closes at sign-out. If another user has signed in since, the text
    // must not end up in that user's draft.
    if (authorId && readCaller() && !isSignedInUser(authorId)) return;
    write(result.ok ? result.text : value);
  };

  return (
    <View style={[styles.box, { backgroundColor: colors.surface }, style]}>
      <TextInputExt.Native
        multiline
        autoGrow={GROWTH}
        clearable={showClear}
        value={value}
        onChangeText={onChangeText}
        onBlur={onBlur}
        placeholder={placeholder}
        maxLength={maxLength}
        editable={!isLocked}
        accessibilityLabel={accessibilityLabel}
        style={[styles.input, isLocked && styles.locked, inputStyle]}
      />
      {isForm && maxLength !== undefined && (
        <Text style={[styles.count, { color: colors.textMuted }]}>
          {value.length}/{maxLength}
        </Text>
      )}
      <View style={styles.tools}>
        {onExpandPress && (
          <ExpandButton
            expanding={expanding}
            disabled={isLocked}
            onPress={onExpandPress}
            trackName={expandTrackName}
          />
        )}
        {isForm && fullscreenTitle !== undefined && (
          <PressableExt
            accessibilityLabel="全屏编辑"
            disabled={isLocked}
            onPress={() => editFullscreen(fullscreenTitle)}
            style={[styles.tool, !onExpandPress && styles.alone, isLocked && styles.locked]}
          >
            <Icon name="arrow-expand" size={18} color={colors.textSecondaryOnLight} />
          </PressableExt>
        )}
        {showQuota && <AiGenerateQuotaHint style={styles.quota} />}
      </View>
    </View>
  );
}

type ExpandButtonProps = {
  expanding: boolean;
  disabled: boolean;
  onPress: () => unknown;
  trackName?: string;
};

function ExpandButton({ expanding, disabled, onPress, trackName }: ExpandButtonProps) {
  const { colors } = useTheme();
  const button = (
    <PressableExt
      accessibilityLabel="AI 扩写"
      accessibilityState={{ busy: expanding }}
      disabled={disabled}
      onPress={() => void onPress()}
      style={[styles.tool, disabled && !expanding && styles.locked]}
    >
      <Icon name="emoticon-happy-outline" size={18} color={colors.primary} />
      <Text style={[styles.toolLabel, { color: colors.primary }]}>
        {expanding ? '扩写中…' : 'AI 扩写'}
      </Text>
      {!expanding && <Icon name="chevron-right" size={16} color={colors.primary} />}
    </PressableExt>
  );
  if (!trackName) return button;
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      {button}
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  box: { paddingTop: 12, paddingHorizontal: 12, borderRadius: 12 },
  // Leaves space for the clear button in the top right corner.
  input: {
    paddingVertical: 0,
    paddingLeft: 0,
    paddingRight: 16,
    fontSize: 15,
    lineHeight: 22,
    textAlignVertical: 'top',
  },
  locked: { opacity: 0.5 },
  count: { marginTop: 4, fontSize: 12, lineHeight: 18, textAlign: 'right' },
  tools: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 },
  tool: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minWidth: 44,
    minHeight: 44,
  },
  // Aligns the icon, not its touch area, with the text.
  alone: { marginLeft: -13 },
  toolLabel: { fontSize: 13, lineHeight: 18 },
  quota: { flex: 1, textAlign: 'right' },
});
