import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { PRESSED_ROW } from '@/ui/controls/rowPress';
import { useSpokenValue } from '@/ui/controls/useSpokenValue';
import { RelativeTime } from '@/ui/display/RelativeTime';
import { CURRENT_THEME } from '@/ui/theme/theme';

export const SESSION_AVATAR_SIZE = 48;

type SessionRowProps = {
  avatar: ReactNode;
  title: ReactNode;
  preview?: string | null;
  time?: number | null;
  unreadCount?: number;
  /** Shown below the time, beside the preview. */
  marks?: ReactNode;
  accessibilityLabel: string;
  onPress: () => void;
};

/** The shared layout of all rows in the session lists. */
export function SessionRow({
  avatar,
  title,
  preview,
  time,
  unreadCount = 0,
  marks,
  accessibilityLabel,
  onPress,
}: SessionRowProps) {
  const description = [unreadCount > 0 && `${unreadCount}条未读`, preview]
    .filter(Boolean)
    .join('，');
  const { control, source } = useSpokenValue(description);
  return (
    <PressableExt
      style={({ pressed }) => [styles.row, pressed && PRESSED_ROW]}
      accessibilityLabel={accessibilityLabel}
      {...control}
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
        <View {...source} style={styles.line}>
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
    minHeight: 72,
    paddingLeft: 16,
  },
  body: {
    flex: 1,
    justifyContent: 'center',
    alignSelf: 'stretch',
    gap: 4,
    paddingVertical: 8,
    paddingRight: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.divider,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1 },
  time: { fontSize: 12, lineHeight: 18, color: colors.textTertiaryOnLight },
  // `minHeight` is for browsers, where a blank text has no height.
  preview: {
    flex: 1,
    minHeight: 18,
    fontSize: 13,
    lineHeight: 18,
    color: colors.textTertiaryOnLight,
  },
});
