import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { usePressGuard } from '@/ui/controls/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { COLORS } from '../accountStyles';

type FullscreenEditorProps = {
  title: string;
  /** What was typed last: whoever types has read the toast, which lies over the buttons. */
  typedText: string;
  isComplete: boolean;
  /** The owner closes the editor. */
  onConfirm: () => Promise<unknown>;
  onCancel: () => void;
  children: ReactNode;
};

/** The page inside a full-screen layer on which one value is edited. */
export function FullscreenEditor({
  title,
  typedText,
  isComplete,
  onConfirm,
  onCancel,
  children,
}: FullscreenEditorProps) {
  const insets = useSafeAreaInsets();
  const guard = usePressGuard();
  const [isSubmitting, setIsSubmitting] = useState(false);

  useEffect(() => message.destroy(), [typedText]);

  const confirm = () =>
    guard(async () => {
      setIsSubmitting(true);
      try {
        await onConfirm();
      } finally {
        setIsSubmitting(false);
      }
    });

  return (
    <View style={styles.page}>
      <View style={[styles.header, { paddingTop: insets.top }]}>
        <View style={styles.side}>
          <TrackReport name="取消" event={TrackEventType.Click}>
            <PressableExt accessibilityRole="button" onPress={onCancel} style={styles.cancel}>
              <Text style={styles.cancelText}>取消</Text>
            </PressableExt>
          </TrackReport>
        </View>
        <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <View style={[styles.side, styles.end]}>
          <TrackReport name="完成" event={TrackEventType.Click}>
            <PressableExt
              accessibilityRole="button"
              accessibilityLabel="完成"
              disabled={!isComplete}
              loading={isSubmitting}
              hitSlop={8}
              onPress={confirm}
              style={({ pressed }) => [
                styles.done,
                isComplete && !isSubmitting && styles.doneReady,
                pressed && styles.pressed,
              ]}
            >
              <Text style={[styles.doneText, isComplete && styles.doneTextReady]}>完成</Text>
            </PressableExt>
          </TrackReport>
        </View>
      </View>
      <ScrollViewExt keyboardShouldPersistTaps="handled">{children}</ScrollViewExt>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F2F2F2' },
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  side: { width: 80, height: 56, justifyContent: 'center' },
  end: { alignItems: 'flex-end', paddingRight: 12 },
  cancel: { alignSelf: 'flex-start', height: 44, justifyContent: 'center', paddingHorizontal: 12 },
  cancelText: { fontSize: 16, color: COLORS.label },
  title: { flex: 1, fontSize: 17, fontWeight: '600', textAlign: 'center', color: COLORS.label },
  done: {
    minWidth: 60,
    height: 32,
    paddingHorizontal: 12,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#E8E8E8',
  },
  doneReady: { backgroundColor: CURRENT_THEME.colors.primary },
  pressed: { opacity: 0.8 },
  doneText: { fontSize: 15, fontWeight: '500', color: '#B2B2B2' },
  doneTextReady: { color: '#FFFFFF' },
});
