import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from 'react-native-paper';
import { useTheme } from '@/ui/theme/useTheme';

export function BottomBar({ children }: { children: ReactNode }) {
  return <View style={styles.bar}>{children}</View>;
}

type BarButtonProps = Pick<ButtonProps, 'mode' | 'textColor' | 'loading' | 'onPress'> & {
  label: string;
};

export function BarButton({ label, ...rest }: BarButtonProps) {
  const { colors } = useTheme();
  return (
    <Button
      buttonColor={rest.mode === 'contained' ? colors.primary : undefined}
      style={styles.button}
      contentStyle={styles.content}
      labelStyle={styles.label}
      {...rest}
    >
      {label}
    </Button>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: '#FFFFFF',
  },
  button: { flex: 1 },
  content: { height: 44 },
  label: { marginHorizontal: 4, fontSize: 15 },
});
