import { type ReactNode, useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { message } from '@/ui/overlays/toast/message';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { COLORS } from '../accountStyles';
import type { useEditorSubmit } from './useEditorSubmit';

type FullscreenEditorProps = {
  title: string;
  /** The current input. A change hides the toast, which may be about the earlier input. */
  typedText: string;
  submission: ReturnType<typeof useEditorSubmit>;
  onCancel: () => void;
  children: ReactNode;
};

/** The page for editing one value. Render it inside a `FullscreenLayer`. */
export function FullscreenEditor({
  title,
  typedText,
  submission: { isComplete, isSubmitting, submit },
  onCancel,
  children,
}: FullscreenEditorProps) {
  const insets = useSafeAreaInsets();
  useEffect(() => message.destroy(), [typedText]);

  return (
    <View style={styles.page}>
      <View style={[styles.header, { paddingTop: insets.top }]}>
        <View style={styles.side}>
          <TrackReport name="取消" event={TrackEventType.Click}>
            <PressableExt onPress={onCancel} style={styles.cancel}>
              <Text numberOfLines={1} style={styles.cancelText}>
                取消
              </Text>
            </PressableExt>
          </TrackReport>
        </View>
        <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <View style={[styles.side, styles.end]}>
          <TrackReport name="完成" event={TrackEventType.Click}>
            <PressableExt
              accessibilityLabel="完成"
              disabled={!isComplete}
              loading={isSubmitting}
              onPress={submit}
              style={styles.done}
            >
              <View style={[styles.donePill, isComplete && styles.readyPill]}>
                <Text numberOfLines={1} style={[styles.doneText, isComplete && styles.readyText]}>
                  完成
                </Text>
              </View>
            </PressableExt>
          </TrackReport>
        </View>
      </View>
      <ScrollViewExt contentContainerStyle={styles.fields}>{children}</ScrollViewExt>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F2F2F2' },
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  /** A minimum, because the text grows with the system's font size. */
  side: { minWidth: 80, minHeight: 56, justifyContent: 'center' },
  end: { alignItems: 'flex-end', paddingRight: 12 },
  cancel: {
    alignSelf: 'flex-start',
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
  cancelText: { fontSize: 17, lineHeight: 24, color: COLORS.label },
  title: {
    flex: 1,
    fontSize: 18,
    lineHeight: 24,
    fontWeight: '600',
    textAlign: 'center',
    color: COLORS.label,
  },
  /** The tap area is taller than the visible pill. */
  done: { minHeight: 44, justifyContent: 'center' },
  donePill: {
    minWidth: 60,
    minHeight: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#E8E8E8',
  },
  readyPill: { backgroundColor: CURRENT_THEME.colors.primary },
  doneText: { fontSize: 15, lineHeight: 22, fontWeight: '600', color: '#999999' },
  readyText: { color: '#FFFFFF' },
  /** Leaves room above the first field for a two-line toast. */
  fields: { paddingTop: 80 },
});
