import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { DARK_THEME } from '@/ui/theme/theme';

export const SCROLL_CONTROLS_DEFAULTS = {
  bottom: 0,
  right: 4,
  buttonSize: 35,
  iconSize: 20,
  buttonMargin: 2,
};

/** A scroll button appears only if more than this many pixels remain in its direction. */
export const SCROLL_BUTTON_THRESHOLD = 8;

export type ScrollButtons = {
  canScrollToTop: boolean;
  canScrollToBottom: boolean;
  scrollToTop: () => void;
  scrollToBottom: (options?: { animated?: boolean }) => void;
};

type ScrollControlsProps = {
  canScrollToTop: boolean;
  canScrollToBottom: boolean;
  onScrollToTop: () => void;
  onScrollToBottom: () => void;
};

export function ScrollControls({
  canScrollToTop,
  canScrollToBottom,
  onScrollToTop,
  onScrollToBottom,
}: ScrollControlsProps) {
  return (
    <>
      {canScrollToTop && (
        <ScrollButton label="滚动到顶部" icon="chevron-up" onPress={onScrollToTop} />
      )}
      {canScrollToBottom && (
        <ScrollButton label="滚动到底部" icon="chevron-down" onPress={onScrollToBottom} />
      )}
    </>
  );
}

type ScrollButtonProps = {
  label: string;
  icon: 'chevron-up' | 'chevron-down';
  onPress: () => void;
};

function ScrollButton({ label, icon, onPress }: ScrollButtonProps) {
  return (
    <PressableExt style={styles.button} accessibilityLabel={label} onPress={onPress}>
      <Icon
        name={icon}
        size={SCROLL_CONTROLS_DEFAULTS.iconSize}
        color={DARK_THEME.colors.onSurface}
      />
    </PressableExt>
  );
}

/** Shows the scroll buttons on top of a scroll view in the same parent. */
export function ScrollControlsOverlay({
  controls,
  bottom = SCROLL_CONTROLS_DEFAULTS.bottom,
  right = SCROLL_CONTROLS_DEFAULTS.right,
}: {
  controls: ScrollButtons;
  bottom?: number;
  right?: number;
}) {
  return (
    <View style={[styles.overlay, { bottom, right }]}>
      <ScrollControls
        canScrollToTop={controls.canScrollToTop}
        canScrollToBottom={controls.canScrollToBottom}
        onScrollToTop={controls.scrollToTop}
        onScrollToBottom={() => controls.scrollToBottom()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: { position: 'absolute', pointerEvents: 'box-none' },
  button: {
    width: SCROLL_CONTROLS_DEFAULTS.buttonSize,
    height: SCROLL_CONTROLS_DEFAULTS.buttonSize,
    marginVertical: SCROLL_CONTROLS_DEFAULTS.buttonMargin,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SCROLL_CONTROLS_DEFAULTS.buttonSize / 2,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(255, 255, 255, 0.28)',
    backgroundColor: 'rgba(38, 38, 45, 0.94)',
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.24)',
  },
});
