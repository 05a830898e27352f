import { router, useNavigation } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { showFailure } from '@/platform/server/showFailure';
import { TrackEventType } from '@/shared/analytics/events';
import type { DivinationId } from '@/shared/divination/records';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { DialogActionButton } from '@/ui/overlays/dialog/DialogActionButton';
import { styles as dialogStyles } from '@/ui/overlays/dialog/dialogStyles';
import { message } from '@/ui/overlays/toast/message';
import { deleteDivination } from '../session/deleteDivination';
import { useDivinationStore } from '../session/useDivinationStore';
import { returnToAsk } from '../steps/returnToAsk';

type NotCompleteDialogProps = { divinationId: DivinationId; question: string };

/** Replaces the whole page, because a divination without lines has nothing else to show. */
export function NotCompleteDialog({ divinationId, question }: NotCompleteDialogProps) {
  const navigation = useNavigation();
  const [isDeleting, setIsDeleting] = useState(false);

  const remove = async () => {
    setIsDeleting(true);
    try {
      await deleteDivination(divinationId);
    } catch (error) {
      showFailure(error, '删除失败，请稍后重试');
      setIsDeleting(false);
      return;
    }
    message.success('已删除该占卜记录，可以重新提问');
    if (navigation.isFocused()) returnToAsk();
  };
  const continueDivination = () => {
    const { currentSession, startNewSession } = useDivinationStore.getState();
    // If this divination is still in progress, keeps its session with the unsaved tosses.
    if (String(currentSession?.divinationId) !== String(divinationId)) {
      startNewSession(divinationId, question);
    }
    router.navigate('/enter-mind');
  };

  return (
    <TrackReport name="未完成占卜弹框" event={TrackEventType.Expose}>
      <View style={styles.page}>
        <View accessibilityRole="alert" style={dialogStyles.dialog}>
          <Text accessibilityRole="header" style={dialogStyles.title}>
            本次占卜尚未完成
          </Text>
          <Text style={[dialogStyles.content, styles.content]}>
            你可以继续完成本次占卜，或删除这条未完成的记录。
          </Text>
          <View style={dialogStyles.actionBar}>
            <TrackReport name="删除未完成占卜" event={TrackEventType.Click}>
              <DialogActionButton
                label="删除"
                variant="destructive"
                isDark={false}
                disabled={isDeleting}
                isBusy={isDeleting}
                onPress={remove}
              />
            </TrackReport>
            <View style={dialogStyles.actionDividerV} />
            <TrackReport name="继续未完成占卜" event={TrackEventType.Click}>
              <DialogActionButton
                label="继续占卜"
                variant="confirm"
                isDark={false}
                disabled={isDeleting}
                onPress={continueDivination}
              />
            </TrackReport>
          </View>
          {/* The dialog appears after loading. An impatient second tap could then hit its delete
              button. */}
          <DoubleTapShield />
        </View>
      </View>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  content: { padding: 20 },
});
