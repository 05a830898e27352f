import { StyleSheet, Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useSpokenValue } from '@/ui/controls/useSpokenValue';

type MomentsUnreadEntryProps = { unreadCount: number; onPress: () => void };

export function MomentsUnreadEntry({ unreadCount, onPress }: MomentsUnreadEntryProps) {
  const text = `${unreadCount}条新消息`;
  const { control, source } = useSpokenValue(text);
  if (unreadCount <= 0) return null;
  return (
    <TrackReport name="查看朋友圈互动消息" event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel="查看与我的互动消息"
        {...control}
        onPress={onPress}
        style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
      >
        <Text {...source} style={styles.text}>
          {text}
        </Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'center',
    marginTop: 10,
    marginBottom: 8,
    paddingVertical: 10,
    paddingHorizontal: 20,
    borderRadius: 10,
    backgroundColor: '#2F3138',
  },
  pressed: { opacity: 0.85 },
  text: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: '#FFFFFF' },
});
