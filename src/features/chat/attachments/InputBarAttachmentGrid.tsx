import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

type AttachmentGridActions = {
  onOpenPhotos: () => void;
  onOpenCamera: () => void;
  onOpenLocation: () => void;
  /**
   * Called when the user taps a feature that isn't built yet. Without this callback, the grid hides
   * such features.
   */
  onPlaceholder?: () => void;
};

type GridEntry = {
  label: string;
  trackName?: string;
  icon: MaterialIconName;
  onPress?: () => void;
};

const HIDDEN = UNSUPPORT_FEATURES.CHAT_PLUS_MENU;

export const InputBarAttachmentGrid = memo(function InputBarAttachmentGrid({
  onOpenPhotos,
  onOpenCamera,
  onOpenLocation,
  onPlaceholder,
}: AttachmentGridActions) {
  const placeholder = (isHidden: boolean) => (isHidden ? undefined : onPlaceholder);
  const entries: GridEntry[] = [
    {
      label: '照片',
      trackName: '选择照片',
      icon: 'image-multiple-outline',
      onPress: onOpenPhotos,
    },
    { label: '拍摄', icon: 'camera-outline', onPress: onOpenCamera },
    { label: '位置', icon: 'map-marker-outline', onPress: onOpenLocation },
    { label: '视频通话', icon: 'video-outline', onPress: placeholder(HIDDEN.VIDEO_CALL) },
    { label: '红包', icon: 'email-outline', onPress: placeholder(HIDDEN.RED_PACKET) },
    { label: '礼物', icon: 'gift-outline', onPress: placeholder(HIDDEN.GIFT) },
    { label: '转账', icon: 'swap-horizontal', onPress: placeholder(HIDDEN.TRANSFER) },
    { label: '语音输入', icon: 'microphone-outline', onPress: placeholder(HIDDEN.VOICE_INPUT) },
  ];

  return (
    <View style={styles.grid}>
      {entries
        .filter(({ onPress }) => onPress)
        .map(({ label, trackName = label, icon, onPress }) => (
          <TrackReport key={label} name={trackName} event={TrackEventType.Click}>
            <PressableExt
              accessibilityLabel={label}
              dismissKeyboard={false}
              onPress={onPress}
              style={styles.entry}
            >
              {({ pressed }) => (
                <>
                  <View style={[styles.tile, pressed && styles.pressedTile]}>
                    <Icon name={icon} size={26} color={CURRENT_THEME.colors.textPrimaryOnLight} />
                  </View>
                  <Text style={styles.label}>{label}</Text>
                </>
              )}
            </PressableExt>
          </TrackReport>
        ))}
    </View>
  );
});

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 16,
    paddingHorizontal: 12,
    paddingTop: 12,
    paddingBottom: 16,
  },
  entry: { width: '25%', alignItems: 'center', gap: 8 },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 56,
    height: 56,
    borderRadius: 16,
    backgroundColor: CURRENT_THEME.colors.surface,
  },
  pressedTile: { backgroundColor: CURRENT_THEME.colors.outline },
  label: { fontSize: 12, lineHeight: 16, color: CURRENT_THEME.colors.textSecondaryOnLight },
});
