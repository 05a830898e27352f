import { Children, Fragment, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { PRESSED_ROW } from '@/ui/controls/rowPress';
import { useTheme } from '@/ui/theme/useTheme';

/** Rows on a white background, separated by thin lines. */
export function RowGroup({ children }: { children: ReactNode }) {
  return (
    <View style={styles.group}>
      {Children.map(children, (row, index) => (
        <Fragment>
          {index > 0 && <RowDivider />}
          {row}
        </Fragment>
      ))}
    </View>
  );
}

export function RowDivider() {
  const { colors } = useTheme();
  return (
    <View style={styles.dividerGround}>
      <View style={[styles.divider, { backgroundColor: colors.outline }]} />
    </View>
  );
}

type ActionRowProps = {
  title: string;
  hint?: string;
  color?: string;
  isSelected?: boolean;
  /** Shows a chevron, because the row opens another view. */
  opensView?: boolean;
  onPress: () => void;
};

export function ActionRow({ title, hint, color, isSelected, opensView, onPress }: ActionRowProps) {
  const { colors } = useTheme();
  return (
    <PressableExt
      accessibilityState={isSelected === undefined ? undefined : { selected: isSelected }}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && PRESSED_ROW]}
    >
      <Text
        numberOfLines={2}
        style={[
          styles.title,
          { color: color ?? (isSelected ? colors.primary : colors.onSurface) },
          opensView && styles.besideChevron,
        ]}
      >
        {title}
      </Text>
      {hint && <Text style={[styles.hint, { color: colors.textTertiaryOnLight }]}>{hint}</Text>}
      {opensView && (
        <View style={styles.chevron}>
          <Icon name="chevron-right" size={22} color="#C8C8C8" />
        </View>
      )}
    </PressableExt>
  );
}

/** A read-only row whose value can be selected and copied. */
export function ValueRow({ label, value }: { label: string; value: string }) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <Text style={[styles.hint, { color: colors.textTertiaryOnLight }]}>{label}</Text>
      <Text selectable style={[styles.value, { color: colors.onSurface }]}>
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { backgroundColor: '#FFFFFF' },
  dividerGround: { paddingLeft: 16, backgroundColor: '#FFFFFF' },
  divider: { height: StyleSheet.hairlineWidth },
  row: {
    minHeight: 54,
    justifyContent: 'center',
    gap: 2,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  title: { fontSize: 17, lineHeight: 24 },
  besideChevron: { marginRight: 24 },
  chevron: { position: 'absolute', top: 0, bottom: 0, right: 9, justifyContent: 'center' },
  hint: { fontSize: 13, lineHeight: 20 },
  value: { fontSize: 15, lineHeight: 22 },
});
