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

/** The one layout of everything that can be opened from the contacts. */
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
        accessibilityRole="button"
        accessibilityLabel={accessibilityLabel}
        onPress={onPress}
        style={({ pressed }) => [styles.row, pressed && PRESSED_ROW]}
      >
        {icon}
        <View style={[styles.body, { borderBottomColor: colors.divider }]}>
          <Text style={[styles.label, { color: colors.onSurface }]} numberOfLines={1}>
            {label}
          </Text>
          {right}
        </View>
      </PressableExt>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 56, paddingLeft: 16 },
  body: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: '100%',
    paddingRight: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  label: { flex: 1, fontSize: 17, lineHeight: 24 },
});
