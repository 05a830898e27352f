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
  /** Stand under the time. */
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
        <View style={styles.texts}>
          {title}
          <Text style={styles.preview} numberOfLines={1}>
            {preview || ' '}
          </Text>
        </View>
        <View style={styles.end}>
          {time ? (
            <RelativeTime
              timestamp={time}
              locale="zh"
              hideYearIfCurrentYear
              numberOfLines={1}
              style={styles.time}
            />
          ) : (
            <View style={styles.noTime} />
          )}
          {marks}
        </View>
      </View>
    </PressableExt>
  );
}

const { colors } = CURRENT_THEME;
const TIME_HEIGHT = 18;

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
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: '100%',
    paddingRight: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.divider,
  },
  texts: { flex: 1, gap: 4 },
  // The height also holds where the browser draws nothing for a blank.
  preview: { height: 18, fontSize: 13, lineHeight: 18, color: colors.textTertiaryOnLight },
  end: { alignItems: 'flex-end', alignSelf: 'stretch', paddingTop: 12, gap: 8 },
  time: { fontSize: 12, lineHeight: TIME_HEIGHT, color: colors.textTertiaryOnLight },
  noTime: { height: TIME_HEIGHT },
});
