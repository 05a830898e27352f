import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { useTheme } from '@/ui/theme/useTheme';

type TaskPageFrameProps = { title?: string; children: ReactNode };

export function TaskPageFrame({ title = '任务提交', children }: TaskPageFrameProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor: colors.chatListBg }]}>
      <ScreenHeader title={title} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
