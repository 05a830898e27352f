import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { PRESSED_ROW } from '@/ui/controls/rowPress';
import { useTheme } from '@/ui/theme/useTheme';

export const CONTACT_ICON_SIZE = 40;

type ContactRowProps = {
  icon: ReactNode;
  label: string;
  accessibilityLabel?: string;
  right?: ReactNode;
  onPress: () => void;
};

/** The shared layout of all rows on the contacts page. */
export function ContactRow({
  icon,
  label,
  accessibilityLabel = label,
  right,
  onPress,
}: ContactRowProps) {
  const { colors } = useTheme();
  return (
    <View style={{ backgroundColor: colors.surface }}>
      <PressableExt
        accessibilityLabel={accessibilityLabel}
        onPress={onPress}
        style={({ pressed }) => [styles.row, pressed && PRESSED_ROW]}
      >
        {icon}
        <Text style={[styles.label, { color: colors.onSurface }]} numberOfLines={1}>
          {label}
        </Text>
        {right}
      </PressableExt>
    </View>
  );
}

export function ContactRowSeparator() {
  const { colors } = useTheme();
  return (
    <View style={{ backgroundColor: colors.surface }}>
      <View style={[styles.line, { backgroundColor: colors.divider }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 56, paddingHorizontal: 16 },
  line: { height: StyleSheet.hairlineWidth, marginLeft: 16 + CONTACT_ICON_SIZE + 12 },
  label: { flex: 1, fontSize: 17, lineHeight: 24 },
});
