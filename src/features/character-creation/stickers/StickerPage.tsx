import { useIsFocused } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { PressableExt } from '@/ui/controls/PressableExt';
import { KeyboardAvoidingView } from '@/ui/keyboard/keyboard';
import { useBottomInset } from '@/ui/navigation/systemButtons';
import { OverlayCoveringId } from '@/ui/overlays/covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '@/ui/overlays/covering/useRegisterOverlayCovering';
import { FullscreenLayer } from '@/ui/overlays/FullscreenLayer';
import { DARK_THEME } from '@/ui/theme/theme';

type StickerPageProps = {
  visible: boolean;
  title: string;
  closeLabel: string;
  onClose: () => void;
  children: ReactNode;
};

const { colors } = DARK_THEME;

/** A fullscreen layer over the form. It is hidden while another page covers the form. */
export function StickerPage({ visible, title, closeLabel, onClose, children }: StickerPageProps) {
  const isOpen = useIsFocused() && visible;
  useRegisterOverlayCovering(OverlayCoveringId.StickerPage, isOpen);
  const { top } = useSafeAreaInsets();
  const bottom = useBottomInset();
  return (
    <ThemeProvider theme={DARK_THEME}>
      <FullscreenLayer visible={isOpen} onBack={onClose} style={styles.page}>
        <View style={[styles.content, { paddingTop: top + 12, paddingBottom: bottom }]}>
          <ScreenHeader
            title={title}
            showBackButton={false}
            backgroundColor={colors.background}
            right={
              <PressableExt onPress={onClose} style={styles.close}>
                <Text style={styles.closeText}>{closeLabel}</Text>
              </PressableExt>
            }
          />
          <KeyboardAvoidingView style={styles.content}>{children}</KeyboardAvoidingView>
        </View>
      </FullscreenLayer>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.background },
  content: { flex: 1 },
  close: { minWidth: 60, height: 44, alignItems: 'center', justifyContent: 'center' },
  closeText: { fontSize: 17, lineHeight: 24, color: colors.primary },
});
