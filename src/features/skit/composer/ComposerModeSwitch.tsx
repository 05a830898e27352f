import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import type { SkitInputType } from '@/shared/chat/message-content';
import { PressableExt } from '@/ui/controls/PressableExt';
import { getSkitComposerModeConfig, toggleSkitComposerMode } from './composerModes';

type ComposerModeSwitchProps = {
  mode: SkitInputType;
  disabled: boolean;
  height: number;
  onChange: (mode: SkitInputType) => void;
  tourRef?: ComponentProps<typeof View>['ref'];
};

/** Two overlapping chips, with the current mode in front. */
export function ComposerModeSwitch({
  mode,
  disabled,
  height,
  onChange,
  tourRef,
}: ComposerModeSwitchProps) {
  const otherMode = toggleSkitComposerMode(mode);
  const { label, accentBorder } = getSkitComposerModeConfig(mode);
  const { label: otherLabel } = getSkitComposerModeConfig(otherMode);
  return (
    <PressableExt
      accessibilityLabel={`当前${label}，点击切换为${otherLabel}`}
      dismissKeyboard={false}
      disabled={disabled}
      onPress={() => onChange(otherMode)}
      style={[styles.touch, { height }, disabled && styles.disabled]}
    >
      <View ref={tourRef} collapsable={false} style={styles.chips}>
        <View style={[styles.chip, styles.back]}>
          <Text allowFontScaling={false} style={[styles.label, styles.backLabel]}>
            {otherLabel}
          </Text>
        </View>
        <View style={[styles.chip, styles.front, { borderColor: accentBorder }]}>
          <Text allowFontScaling={false} style={styles.label}>
            {label}
          </Text>
        </View>
      </View>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  touch: { alignItems: 'center', justifyContent: 'center', width: 52 },
  disabled: { opacity: 0.5 },
  chips: { width: 44, height: 30 },
  chip: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    width: 29,
    height: 17,
    borderWidth: 1,
    borderRadius: 4,
  },
  front: { left: 0, top: 0, backgroundColor: '#3A3A44' },
  back: {
    right: 0,
    bottom: 0,
    borderColor: SKIT_COLORS.glassBorder,
    backgroundColor: '#26262E',
    opacity: 0.5,
  },
  label: { fontSize: 11, lineHeight: 15, fontWeight: '600', color: SKIT_COLORS.textPrimary },
  // Moved down, so that the front chip doesn't cover it.
  backLabel: { top: 2, fontSize: 9 },
});
