import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useBottomPadding } from '@/ui/navigation/systemButtons';
import { useTheme } from '@/ui/theme/useTheme';

export function CropFooter({ children }: { children: ReactNode }) {
  const paddingBottom = useBottomPadding(12);
  return <View style={[styles.footer, { paddingBottom }]}>{children}</View>;
}

type CropButtonProps = { label: string; height: number; onPress: () => void };

export function CropButton({ label, height, onPress }: CropButtonProps) {
  const { colors } = useTheme();
  return (
    <PressableExt
      accessibilityLabel={label}
      onPress={onPress}
      style={[styles.button, { height, backgroundColor: colors.surfaceElevated }]}
    >
      <Text style={[styles.label, { color: colors.onSurface }]}>{label}</Text>
    </PressableExt>
  );
}

type CropConfirmButtonProps = CropButtonProps & {
  trackName: string;
  isBusy: boolean;
  icon?: MaterialIconName;
  /** The width relative to the other buttons. */
  relativeWidth?: number;
};

export function CropConfirmButton({
  label,
  height,
  trackName,
  isBusy,
  icon,
  relativeWidth = 1,
  onPress,
}: CropConfirmButtonProps) {
  const { colors } = useTheme();
  const text = isBusy ? '处理中…' : label;
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={text}
        accessibilityState={{ busy: isBusy }}
        disabled={isBusy}
        onPress={onPress}
        style={[
          styles.button,
          { height, flex: relativeWidth, backgroundColor: colors.primary },
          isBusy && styles.busy,
        ]}
      >
        {icon && !isBusy && <Icon name={icon} size={20} color={colors.onPrimary} />}
        <Text style={[styles.label, { color: colors.onPrimary }]}>{text}</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  footer: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingTop: 12 },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 999,
  },
  busy: { opacity: 0.55 },
  label: { fontSize: 17, fontWeight: '600' },
});
