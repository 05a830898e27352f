import { useNavigation } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { FN_NOOP } from '@/shared/util/timing';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';
import { deleteDivination } from '../session/deleteDivination';
import { requestAskerSignIn } from '../session/requestAskerSignIn';
import { useDivinationStore } from '../session/useDivinationStore';
import { returnToAsk } from './returnToAsk';

type CurrentDivinationProps = {
  icon?: MaterialIconName;
  question?: string;
  /** Shows a link back to the question page instead of the button that cancels the divination. */
  showBackHome?: boolean;
  /** While the interpretation is running, the link only asks the user to wait. */
  isInterpreting?: boolean;
};

/** A banner with the question of the divination and a way to leave it. */
export function CurrentDivination({
  icon = 'clock',
  question,
  showBackHome = false,
  isInterpreting = false,
}: CurrentDivinationProps) {
  const { colors } = useTheme();
  const navigation = useNavigation();
  if (!question) return null;
  const leave = () => {
    if (isInterpreting) message.warning('请耐心等待解读完成～');
    else returnToAsk();
  };
  return (
    <View style={[styles.banner, { backgroundColor: colors.surface, borderColor: colors.outline }]}>
      <Icon name={icon} size={28} color={colors.primary} />
      <View style={styles.texts}>
        <Text style={[styles.label, { color: colors.textTertiaryOnLight }]}>当前占卜</Text>
        <Text numberOfLines={3} style={[styles.question, { color: colors.onSurface }]}>
          {question}
        </Text>
      </View>
      <PressableExt
        accessibilityLabel={showBackHome ? '返回首页' : '退出'}
        onPress={showBackHome ? leave : () => confirmExit(() => navigation.isFocused())}
        style={styles.action}
      >
        <Text style={[styles.actionText, { color: colors.textSecondaryOnLight }]}>
          {showBackHome ? '返回首页' : '退出'}
        </Text>
        {showBackHome && <Icon name="chevron-right" size={20} color={colors.textTertiaryOnLight} />}
      </PressableExt>
    </View>
  );
}

function confirmExit(isWanted: () => boolean): void {
  const exit = async () => {
    const { currentSession } = useDivinationStore.getState();
    if (currentSession) await deleteDivination(currentSession.divinationId);
    if (isWanted()) returnToAsk();
  };
  const exitAfterSignIn = () => exit().catch(FN_NOOP); // the server client has already shown the error
  dialog.confirm({
    title: '退出占卜',
    content: '确定要退出吗？将取消本次占卜进度。',
    confirmText: '退出',
    cancelText: '继续占卜',
    onConfirm: async () => {
      if (requestAskerSignIn(exitAfterSignIn)) return;
      try {
        await exit();
      } catch (error) {
        if (!isWanted() || !requestAskerSignIn(exitAfterSignIn)) throw error;
      }
    },
  });
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: 16,
    paddingRight: 4,
    paddingVertical: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  texts: { flex: 1 },
  label: { fontSize: 12, lineHeight: 18 },
  question: { fontSize: 15, lineHeight: 22 },
  action: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 12 },
  actionText: { fontSize: 15, lineHeight: 22 },
});
