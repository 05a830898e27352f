import type { ReactNode } from 'react';
import { View } from 'react-native';
import { KeyboardAwareScrollViewExt } from '@/ui/controls/KeyboardAwareScrollViewExt';
import { useKeyboardState } from '@/ui/keyboard/keyboard';
import { useBottomPadding } from '@/ui/navigation/systemButtons';
import { authScreenLayoutStyles as styles } from './authScreenLayoutStyles';

type AuthPageLayoutProps = {
  /** The close or back button at the top left. */
  header?: ReactNode;
  /** Hidden while the keyboard is open. */
  footer?: ReactNode;
  children: ReactNode;
};

/** Room for the main button between the focused field and the keyboard. */
const SPACE_FOR_BUTTON = 130;

/** The layout of the sign-in and password pages. */
export function AuthPageLayout({ header, footer, children }: AuthPageLayoutProps) {
  const paddingBottom = useBottomPadding(16, { isAboveSystemButtons: true });
  const isKeyboardOpen = useKeyboardState((state) => state.isVisible);
  return (
    <View style={styles.screen}>
      <View style={styles.header}>{header}</View>
      <KeyboardAwareScrollViewExt
        additionalOffset={SPACE_FOR_BUTTON}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.scrollContent}
      >
        {children}
        {!isKeyboardOpen && <View style={[styles.screenFooter, { paddingBottom }]}>{footer}</View>}
      </KeyboardAwareScrollViewExt>
    </View>
  );
}
