import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { formatBadgeCount } from './formatBadgeCount';

export const UNREAD_COUNT_BADGE_COLOR = '#FA5151';

type UnreadCountBadgeProps = {
  count: number;
  maxCount?: number;
  size?: number;
  style?: StyleProp<ViewStyle>;
};

export function UnreadCountBadge({ count, maxCount, size = 18, style }: UnreadCountBadgeProps) {
  if (count <= 0) return null;
  return (
    <View style={[styles.badge, { height: size, minWidth: size, borderRadius: size / 2 }, style]}>
      <Text
        allowFontScaling={false}
        style={[styles.count, { fontSize: size * 0.61, lineHeight: size }]}
      >
        {formatBadgeCount(count, maxCount)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    paddingHorizontal: 4,
    backgroundColor: UNREAD_COUNT_BADGE_COLOR,
  },
  count: { color: '#FFFFFF', fontWeight: '600' },
});
