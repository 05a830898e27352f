import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  type HostInstance,
  type LayoutRectangle,
  Modal,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { resolveModalMenuPosition } from './resolveModalMenuPosition';

type Props = {
  visible: boolean;
  onDismiss: () => void;
  anchor: ReactNode;
  anchorPosition: 'top' | 'bottom';
  style?: StyleProp<ViewStyle>;
  testID: string;
  children: ReactNode;
};

/** A menu in a window of its own, so that nothing of the page can cover it. */
export function ModalMenu({
  visible,
  onDismiss,
  anchor,
  anchorPosition,
  style,
  testID,
  children,
}: Props) {
  const anchorView = useRef<HostInstance>(null);
  const window = useWindowDimensions();
  const [anchorRect, setAnchorRect] = useState<LayoutRectangle>();
  const [panelSize, setPanelSize] = useState({ width: 160, height: 48 });

  useEffect(() => {
    if (!visible) return;
    const frame = requestAnimationFrame(() => {
      anchorView.current?.measureInWindow((x, y, width, height) =>
        setAnchorRect({ x, y, width, height }),
      );
    });
    return () => {
      cancelAnimationFrame(frame);
      setAnchorRect(undefined);
    };
  }, [visible]);

  const position =
    anchorRect && resolveModalMenuPosition(anchorRect, panelSize, window, anchorPosition);
  return (
    <>
      <View ref={anchorView} collapsable={false}>
        {anchor}
      </View>
      <Modal
        visible={visible}
        transparent
        animationType="fade"
        statusBarTranslucent
        navigationBarTranslucent
        onRequestClose={onDismiss}
      >
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="关闭菜单"
          onPress={onDismiss}
          style={StyleSheet.absoluteFill}
        />
        {position && (
          <View
            testID={testID}
            onLayout={({ nativeEvent }) => setPanelSize(nativeEvent.layout)}
            style={[
              styles.panel,
              style,
              { transform: [{ translateX: position.left }, { translateY: position.top }] },
            ]}
          >
            {children}
          </View>
        )}
      </Modal>
    </>
  );
}

const styles = StyleSheet.create({
  // Moved by a transform: a left edge far to the right would leave the panel less width.
  panel: { position: 'absolute', left: 0, top: 0, overflow: 'hidden' },
});
