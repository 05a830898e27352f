import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CreationFormHeader } from '@/features/creation-kit/form/CreationFormHeader';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { CaptureWorkProvider } from '@/features/creation-kit/session/CaptureWorkProvider';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { ScrollViewWithControls } from '@/ui/list/ScrollViewWithControls';

/** Keeps the scroll buttons away from the "×", the "−" and the counters at the end of the rows. */
const SCROLL_BUTTONS_RIGHT = 84;

const captureWork = () => captureOpening(useSkitCreateStore);

type SkitEditorPageProps = {
  title: ReactNode;
  onBackPress?: () => void;
  headerRight?: ReactNode;
  /** True if the form can be scrolled, but not edited. */
  isLocked: boolean;
  footer: ReactNode;
  children: ReactNode;
};

/** The layout that both steps of the story editor share. */
export function SkitEditorPage({
  title,
  onBackPress,
  headerRight,
  isLocked,
  footer,
  children,
}: SkitEditorPageProps) {
  // Closes the keyboard, because a focused field would still accept text.
  useEffect(() => {
    if (isLocked) dismissKeyboard();
  }, [isLocked]);
  return (
    <View style={creationFormSharedStyles.root}>
      <CreationFormHeader title={title} onBackPress={onBackPress} rightSlot={headerRight} />
      <CaptureWorkProvider captureWork={captureWork}>
        <ScrollViewWithControls
          controlsRight={SCROLL_BUTTONS_RIGHT}
          style={creationFormSharedStyles.scroll}
          contentContainerStyle={styles.content}
        >
          <View style={[creationFormSharedStyles.scrollContent, isLocked && styles.untouchable]}>
            {children}
          </View>
        </ScrollViewWithControls>
      </CaptureWorkProvider>
      {footer}
    </View>
  );
}

const styles = StyleSheet.create({
  // Leaves room below the last row for the scroll button.
  content: { paddingTop: 16, paddingBottom: 48 },
  untouchable: { pointerEvents: 'none' },
});
