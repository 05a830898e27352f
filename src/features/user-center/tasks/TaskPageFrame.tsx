import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { KeyboardAvoidingView } from '@/ui/keyboard/keyboard';
import { USER_CENTER_COLORS } from '../userCenterColors';

type TaskPageFrameProps = { title?: string; children: ReactNode };

export function TaskPageFrame({ title = '任务提交', children }: TaskPageFrameProps) {
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <ScreenHeader title={title} backgroundColor={USER_CENTER_COLORS.bg} />
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: USER_CENTER_COLORS.bg } });
