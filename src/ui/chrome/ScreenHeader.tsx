import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { HeaderBackButton } from './HeaderBackButton';

export const SCREEN_HEADER_HEIGHT = 56;

type ScreenHeaderProps = {
  title?: ReactNode;
  showBackButton?: boolean;
  onBackPress?: () => void;
  /** The back button's name in click analytics. */
  backTrackName?: string;
  right?: ReactNode;
  /**
   * The minimum width of the areas to the left and right of the title. The title stays centred
   * unless `right` is wider.
   */
  sideWidth?: number;
  backgroundColor?: string;
};

export function ScreenHeader({
  title,
  showBackButton = true,
  onBackPress,
  backTrackName,
  right,
  sideWidth = 60,
  backgroundColor,
}: ScreenHeaderProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.header, { backgroundColor: backgroundColor ?? colors.chatListBg }]}>
      <View style={[styles.left, { minWidth: sideWidth }]}>
        {showBackButton && <HeaderBackButton trackName={backTrackName} onPress={onBackPress} />}
      </View>
      <View style={styles.centre}>
        {typeof title === 'string' ? (
          <Text
            style={[styles.title, { color: colors.onSurface }]}
            numberOfLines={1}
            accessibilityRole="header"
          >
            {title}
          </Text>
        ) : (
          title
        )}
      </View>
      <View style={[styles.right, { minWidth: sideWidth }]}>{right}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: SCREEN_HEADER_HEIGHT,
    paddingHorizontal: 4,
  },
  left: { alignItems: 'flex-start' },
  centre: { flex: 1, alignItems: 'center' },
  right: { alignItems: 'flex-end' },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '600', textAlign: 'center' },
});
