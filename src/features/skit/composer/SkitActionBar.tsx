import { StyleSheet, Text, View } from 'react-native';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import { SKIT_PILL_RADIUS } from '@/features/conversation/story-skin/layout';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { message } from '@/ui/overlays/toast/message';
import { vs } from '@/ui/theme/visualScale';
import { TypingIndicator } from './TypingIndicator';

type StoryActionId = 'continue' | 'retell' | 'share' | 'inspire';
type StoryAction = { id: StoryActionId; label: string; icon: MaterialIconName };

const STORY_ACTIONS: readonly StoryAction[] = [
  { id: 'continue', label: '继续', icon: 'play-speed' },
  { id: 'retell', label: '重说', icon: 'refresh' },
  { id: 'share', label: '分享', icon: 'share-variant-outline' },
  { id: 'inspire', label: '灵感', icon: 'lightbulb-outline' },
];

type SkitActionBarProps = {
  activeId?: StoryActionId;
  /** Marks the inspiration button with the colour of the composer's mode. */
  inspireBorderColor?: string;
  /** Whether a reply of the story is pending. */
  sending: boolean;
  onContinue: () => void;
  onRetell: () => void;
  onInspire: () => void;
};

export function SkitActionBar({
  activeId,
  inspireBorderColor,
  sending,
  onContinue,
  onRetell,
  onInspire,
}: SkitActionBarProps) {
  const handlers: Record<StoryActionId, () => void> = {
    continue: onContinue,
    retell: onRetell,
    share: () => message.info('分享稍后接入'),
    inspire: onInspire,
  };
  return (
    <View>
      {sending && <TypingIndicator />}
      <View style={styles.row}>
        {STORY_ACTIONS.map(({ id, label, icon }) => {
          if (id === 'share' && UNSUPPORT_FEATURES.SKIT_PLAY_SHARE) return null;
          const selected = id === activeId;
          const disabled = sending && id !== 'share';
          const color = disabled ? SKIT_COLORS.textMuted : SKIT_COLORS.textPrimary;
          return (
            <TouchableOpacityExt
              key={id}
              accessibilityLabel={label}
              accessibilityState={{ selected, disabled }}
              disabled={disabled}
              dismissKeyboard={false}
              hitSlop={HIT_SLOP}
              style={[
                styles.button,
                selected && styles.selected,
                id === 'inspire' && inspireBorderColor && { borderColor: inspireBorderColor },
                disabled && styles.disabled,
              ]}
              onPress={handlers[id]}
            >
              <Icon name={icon} size={vs(14)} color={color} />
              <Text style={[styles.label, { color }, selected && styles.selectedLabel]}>
                {label}
              </Text>
            </TouchableOpacityExt>
          );
        })}
      </View>
    </View>
  );
}

const HIT_SLOP = { top: 8, bottom: 8, left: 4, right: 4 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingTop: 4, paddingBottom: 6 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    minHeight: 30,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.5)',
    borderRadius: SKIT_PILL_RADIUS,
    backgroundColor: SKIT_COLORS.actionBtnBg,
  },
  selected: {
    borderColor: 'rgba(255, 255, 255, 0.72)',
    backgroundColor: 'rgba(255, 255, 255, 0.28)',
  },
  disabled: {
    borderColor: 'rgba(255, 255, 255, 0.22)',
    backgroundColor: 'rgba(28, 28, 32, 0.28)',
    opacity: 0.72,
  },
  label: { fontSize: 12, lineHeight: 18, fontWeight: '500' },
  selectedLabel: { fontWeight: '600' },
});
