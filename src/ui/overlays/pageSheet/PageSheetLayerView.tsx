import { type ReactNode, useMemo, useState } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { ColorTone } from '@/shared/color-tone';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { KeyboardAvoidingView } from '@/ui/keyboard/keyboard';
import { CURRENT_THEME, DARK_THEME } from '@/ui/theme/theme';
import { BottomSheetFrame } from '../BottomSheetFrame';
import { useBackKey } from '../useBackKey';
import { styles } from './pageSheetStyles';
import { type PageSheetLayer, usePageSheetStore } from './usePageSheetStore';

type PageSheetLayerViewProps = {
  layer: PageSheetLayer;
  isOpen: boolean;
  /** False while another sheet covers this one. A covered sheet slides out but keeps its state. */
  isOnTop: boolean;
};

export function PageSheetLayerView({ layer, isOpen, isOnTop }: PageSheetLayerViewProps) {
  const { id, title, content: Content, params, dismissable, maxHeightRatio } = layer;
  const height = useWindowDimensions().height * maxHeightRatio;
  const [headerRight, setHeaderRight] = useState<ReactNode>(null);
  const { resolve, reject } = useMemo(() => {
    const { close } = usePageSheetStore.getState();
    return {
      resolve: (data: unknown) => close(id, { ok: true, data }),
      reject: (reason = 'dismiss') => close(id, { ok: false, reason }),
    };
  }, [id]);
  useBackKey(isOpen, () => reject('cancel'));

  const isDark = layer.theme === ColorTone.Dark;
  const theme = isDark ? DARK_THEME : CURRENT_THEME;
  return (
    <ThemeProvider theme={theme}>
      <BottomSheetFrame
        isOpen={isOpen && isOnTop}
        onDismiss={() => reject()}
        dismissable={dismissable}
        backdropLabel="关闭弹层"
        style={[styles.sheet, isDark && styles.sheetDark, { height }]}
        header={
          <View style={[styles.header, isDark && styles.headerDark]}>
            <PressableExt
              accessibilityLabel="关闭"
              onPress={() => reject('cancel')}
              style={styles.close}
            >
              <Icon name="close" size={22} color={theme.colors.onSurface} />
            </PressableExt>
            <Text
              accessibilityRole="header"
              numberOfLines={1}
              style={[styles.title, isDark && styles.titleDark]}
            >
              {title}
            </Text>
            <View style={styles.headerRight}>{headerRight}</View>
          </View>
        }
      >
        <KeyboardAvoidingView style={styles.body}>
          <Content
            params={params}
            isOpen={isOpen}
            resolve={resolve}
            reject={reject}
            setHeaderRight={setHeaderRight}
          />
        </KeyboardAvoidingView>
      </BottomSheetFrame>
    </ThemeProvider>
  );
}
