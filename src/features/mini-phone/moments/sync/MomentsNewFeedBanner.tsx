import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';
import { TOP_BAR_HEIGHT } from '../feed/topBar';

type MomentsNewFeedBannerProps = { visible: boolean; onPress: () => void; topSafeInset: number };

export function MomentsNewFeedBanner({
  visible,
  onPress,
  topSafeInset,
}: MomentsNewFeedBannerProps) {
  const { colors } = useTheme();
  if (!visible) return null;
  return (
    <View style={[styles.row, { top: topSafeInset + TOP_BAR_HEIGHT + 6 }]}>
      <TrackReport name="查看新动态" event={TrackEventType.Click}>
        <PressableExt
          accessibilityLabel="有新动态，点击查看"
          hitSlop={4}
          onPress={onPress}
          style={({ pressed }) => [
            styles.pill,
            { backgroundColor: colors.surface, borderColor: colors.outline },
            pressed && styles.pressed,
          ]}
        >
          <Icon name="chevron-up" size={16} color={colors.primary} />
          <Text style={[styles.text, { color: colors.primary }]}>有新动态</Text>
        </PressableExt>
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: 1,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 36,
    paddingHorizontal: 16,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 999,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)',
  },
  pressed: { opacity: 0.85 },
  text: { fontSize: 13, lineHeight: 18 },
});
