import { router } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { MiniPhoneHeaderBackButton } from '@/features/phone-navigator/MiniPhoneHeaderBackButton';
import { useTitleSpace } from '@/ui/overlays/toast/useTitleSpace';
import { MomentsTopBarIconButton } from './MomentsTopBarIconButton';
import {
  TOP_BAR_COVER_CHIP_STYLE,
  TOP_BAR_ICON_BUTTON_STYLE,
  TOP_BAR_TOP_GAP,
  topBarIconColor,
} from './topBar';
import type { useTopBarAnimation } from './useTopBarAnimation';

type MomentsTopBarProps = Pick<
  ReturnType<typeof useTopBarAnimation>,
  'isOnCover' | 'topBarStyle' | 'titleStyle'
> & {
  topSafeInset: number;
  /** Shown beside the camera button. */
  children?: ReactNode;
};

/** The bar that covers the upper edge of the feed. */
export function MomentsTopBar({
  isOnCover,
  topBarStyle,
  titleStyle,
  topSafeInset,
  children,
}: MomentsTopBarProps) {
  const measureTitleSpace = useTitleSpace();
  return (
    <Animated.View
      style={[styles.bar, { paddingTop: topSafeInset + TOP_BAR_TOP_GAP }, topBarStyle]}
    >
      <View style={styles.side}>
        <MiniPhoneHeaderBackButton
          color={topBarIconColor(isOnCover)}
          containerStyle={[TOP_BAR_ICON_BUTTON_STYLE, isOnCover && TOP_BAR_COVER_CHIP_STYLE]}
        />
      </View>
      <View style={styles.middle} onLayout={measureTitleSpace}>
        <Animated.Text accessibilityRole="header" style={[styles.title, titleStyle]}>
          朋友圈
        </Animated.Text>
      </View>
      <View style={[styles.side, styles.actions]}>
        <MomentsTopBarIconButton
          icon="camera"
          isOnCover={isOnCover}
          accessibilityLabel="发动态"
          onPress={() => router.navigate('/moments-compose')}
        />
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 2,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 8,
    // Lets touches through to the cover behind the bar.
    pointerEvents: 'box-none',
  },
  // `pointerEvents` is set on the parent, because a text on Android ignores its own.
  middle: { flex: 1, pointerEvents: 'none' },
  title: {
    textAlign: 'center',
    fontSize: 17,
    lineHeight: 22,
    fontWeight: '600',
    color: '#1a1a1a',
  },
  // Both sides have room for two buttons, so that the title is centred.
  side: { minWidth: 84, flexDirection: 'row', pointerEvents: 'box-none' },
  actions: { justifyContent: 'flex-end', gap: 4 },
});
