import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { PRESSED_ROW } from '@/ui/controls/rowPress';
import { RelativeTime } from '@/ui/display/RelativeTime';
import { CURRENT_THEME } from '@/ui/theme/theme';

export const SESSION_AVATAR_SIZE = 48;

type SessionRowProps = {
  avatar: ReactNode;
  title: ReactNode;
  preview?: string | null;
  time?: number | null;
  /** Stand under the time, beside the preview. */
  marks?: ReactNode;
  accessibilityLabel: string;
  onPress: () => void;
};

/** The one layout of all rows of the session lists. */
export function SessionRow({
  avatar,
  title,
  preview,
  time,
  marks,
  accessibilityLabel,
  onPress,
}: SessionRowProps) {
  return (
    <PressableExt
      style={({ pressed }) => [styles.row, pressed && PRESSED_ROW]}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
    >
      {avatar}
      <View style={styles.body}>
        <View style={styles.line}>
          <View style={styles.title}>{title}</View>
          {time ? (
            <RelativeTime
              timestamp={time}
              locale="zh"
              hideYearIfCurrentYear
              numberOfLines={1}
              style={styles.time}
            />
          ) : null}
        </View>
        <View style={styles.line}>
          <Text style={styles.preview} numberOfLines={1}>
            {preview || ' '}
          </Text>
          {marks}
        </View>
      </View>
    </PressableExt>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 72,
    paddingLeft: 16,
  },
  body: {
    flex: 1,
    justifyContent: 'center',
    gap: 4,
    height: '100%',
    paddingRight: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.divider,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1 },
  time: { fontSize: 12, lineHeight: 18, color: colors.textTertiaryOnLight },
  // The height also holds where the browser draws nothing for a blank.
  preview: {
    flex: 1,
    minHeight: 18,
    fontSize: 13,
    lineHeight: 18,
    color: colors.textTertiaryOnLight,
  },
});
