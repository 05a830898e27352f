import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { markScenesReadWithToast } from '@/features/sessions/unread/markScenesReadWithToast';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { NotificationScene } from '@/shared/social/notifications';
import { PressableExt } from '@/ui/controls/PressableExt';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { useTheme } from '@/ui/theme/useTheme';

type MarkAllReadHeaderActionProps = { scene: NotificationScene; onSuccess: () => void };

export function MarkAllReadHeaderAction({ scene, onSuccess }: MarkAllReadHeaderActionProps) {
  const { colors } = useTheme();
  const guard = usePressGuard();
  const [isMarking, setIsMarking] = useState(false);
  const markAll = async () => {
    setIsMarking(true);
    await markScenesReadWithToast([scene], onSuccess);
    setIsMarking(false);
  };
  return (
    <TrackReport name="标记全部已读" event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel="全部已读"
        loading={isMarking}
        onPress={() => guard(markAll)}
        style={styles.button}
      >
        <Text style={[styles.label, { color: colors.onSurface }]}>全部已读</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: { height: 44, justifyContent: 'center', paddingHorizontal: 12 },
  label: { fontSize: 15, lineHeight: 22 },
});
