import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { T } from '@/shared/i18n/translate';
import { BottomSheetFrame } from '@/ui/overlays/BottomSheetFrame';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { useCloseWithPage } from '@/ui/overlays/useCloseWithPage';
import { useExitTransition } from '@/ui/overlays/useExitTransition';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { CloseButton } from './CloseButton';

type AuthSheetProps = {
  visible: boolean;
  title: string;
  /** The name used in analytics when the sheet opens. */
  trackName: string;
  onClose: () => void;
  children: ReactNode;
};

const { colors } = CURRENT_THEME;

/** A bottom sheet that stays open until the parent component sets `visible` to false. */
export function AuthSheet({ visible, title, trackName, onClose, children }: AuthSheetProps) {
  const insets = useSafeAreaInsets();
  const { rendered } = useExitTransition(visible || null);
  useBackKey(visible, onClose);
  useCloseWithPage(onClose);
  if (!rendered) return null;
  return (
    <OverlayPortal>
      <TrackReport name={trackName} event={TrackEventType.Expose}>
        <BottomSheetFrame
          isOpen={visible}
          onDismiss={onClose}
          style={[styles.sheet, { paddingBottom: Math.max(insets.bottom, 16) }]}
          header={
            <View style={styles.header}>
              <CloseButton onPress={onClose} />
              <Text accessibilityRole="header" style={styles.title}>
                {T(title)}
              </Text>
              <View style={styles.spacer} />
            </View>
          }
        >
          {children}
        </BottomSheetFrame>
      </TrackReport>
    </OverlayPortal>
  );
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: colors.surface },
  header: { flexDirection: 'row', alignItems: 'center', height: 56, paddingHorizontal: 8 },
  /** As wide as the close button, so that the title is centred. */
  spacer: { width: 44 },
  title: {
    flex: 1,
    fontSize: 17,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.onSurface,
  },
});
