import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { KeyboardAvoidingView } from '@/ui/keyboard/keyboard';
import { useTheme } from '@/ui/theme/useTheme';

type TaskPageFrameProps = { title?: string; children: ReactNode };

export function TaskPageFrame({ title = '任务提交', children }: TaskPageFrameProps) {
  const { colors } = useTheme();
  return (
    <KeyboardAvoidingView
      behavior="padding"
      style={[styles.page, { backgroundColor: colors.chatListBg }]}
    >
      <ScreenHeader title={title} />
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
