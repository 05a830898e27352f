import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HeaderBackButton } from '@/ui/chrome/HeaderBackButton';
import { useTitleSpace } from '@/ui/overlays/toast/useTitleSpace';
import { useTheme } from '@/ui/theme/useTheme';

type CreationFormHeaderProps = {
  title: ReactNode;
  onBackPress?: () => void;
  rightSlot?: ReactNode;
  /**
   * The minimum width of the areas to the left and right of the title. The title stays centred
   * unless `rightSlot` is wider.
   */
  sideWidth?: number;
};

export function CreationFormHeader({
  title,
  onBackPress,
  rightSlot,
  sideWidth = 48,
}: CreationFormHeaderProps) {
  const { colors } = useTheme();
  const { top } = useSafeAreaInsets();
  const measureTitleSpace = useTitleSpace();
  return (
    <View style={[styles.bar, { paddingTop: top, backgroundColor: colors.background }]}>
      <View style={[styles.side, { minWidth: sideWidth }]}>
        <HeaderBackButton onPress={onBackPress} containerStyle={styles.back} />
      </View>
      <Text
        accessibilityRole="header"
        numberOfLines={1}
        onLayout={measureTitleSpace}
        style={[styles.title, { color: colors.onSurface }]}
      >
        {title}
      </Text>
      <View style={[styles.side, styles.right, { minWidth: sideWidth }]}>{rightSlot}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  side: { flexDirection: 'row', alignItems: 'center', height: 48 },
  right: { justifyContent: 'flex-end' },
  back: { width: 48, height: 48 },
  title: { flex: 1, fontSize: 17, lineHeight: 24, fontWeight: '600', textAlign: 'center' },
});
