import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { useSpokenValue } from '@/ui/controls/useSpokenValue';
import { formatBadgeCount } from '@/ui/display/formatBadgeCount';

type MiniPhoneUnreadBadgeProps = {
  count: number;
  maxCount?: number;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
};

export function MiniPhoneUnreadBadge({
  count,
  maxCount,
  onPress,
  style,
  accessibilityLabel = '小手机未读',
}: MiniPhoneUnreadBadgeProps) {
  const text = formatBadgeCount(count, maxCount);
  const { control, source } = useSpokenValue(text);
  if (count <= 0) return null;
  const content = (
    <>
      <Icon name="cellphone" size={12} color="#FFFFFF" />
      <Text {...source} style={styles.count}>
        {text}
      </Text>
    </>
  );
  return onPress ? (
    <TouchableOpacityExt
      style={[styles.pill, style]}
      activeOpacity={0.7}
      hitSlop={8}
      onPress={onPress}
      accessibilityLabel={accessibilityLabel}
      {...control}
    >
      {content}
    </TouchableOpacityExt>
  ) : (
    <View
      style={[styles.pill, style]}
      accessible
      accessibilityLabel={`${accessibilityLabel} ${text}`}
    >
      {content}
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    minHeight: 18,
    borderRadius: 9,
    paddingHorizontal: 5,
    paddingVertical: 1,
    backgroundColor: '#07C160',
  },
  count: { fontSize: 11, lineHeight: 16, fontWeight: '600', color: '#FFFFFF' },
});
