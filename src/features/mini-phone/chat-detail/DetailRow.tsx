import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { PRESSED_ROW } from '@/ui/controls/rowPress';
import { useTheme } from '@/ui/theme/useTheme';

type DetailRowProps = {
  label: string;
  /** The name used in click analytics. */
  trackName?: string;
  onPress: () => void;
  /** Whether the row opens another page or a sheet. */
  hasChevron?: boolean;
  isBusy?: boolean;
  isDestructive?: boolean;
  hasDivider?: boolean;
};

export function DetailRow({
  label,
  trackName = `详情项:${label}`,
  onPress,
  hasChevron = false,
  isBusy = false,
  isDestructive = false,
  hasDivider = false,
}: DetailRowProps) {
  const { colors } = useTheme();
  return (
    <>
      <TrackReport name={trackName} event={TrackEventType.Click}>
        <PressableExt
          accessibilityLabel={label}
          accessibilityState={{ busy: isBusy }}
          disabled={isBusy}
          onPress={onPress}
          style={({ pressed }) => [styles.row, pressed && PRESSED_ROW]}
        >
          <Text
            numberOfLines={1}
            style={[styles.label, { color: isDestructive ? colors.menuDelete : colors.onSurface }]}
          >
            {label}
          </Text>
          {isBusy && <ActivityIndicatorExt />}
          {hasChevron && !isBusy && (
            <Icon name="chevron-right" size={22} color="#C8C8C8" style={styles.chevron} />
          )}
        </PressableExt>
      </TrackReport>
      {hasDivider && <View style={[styles.divider, { backgroundColor: colors.divider }]} />}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 52, paddingHorizontal: 16 },
  label: { flex: 1, fontSize: 16, lineHeight: 24 },
  /** Compensates for the empty space around the icon's glyph. */
  chevron: { marginRight: -7 },
  divider: { height: StyleSheet.hairlineWidth, marginLeft: 16 },
});
