import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { useTheme } from '@/ui/theme/useTheme';

type CreationImagePickerFilledCardProps = {
  imageUrl: string;
  /** Used in the labels of the controls. */
  emptyTitle: string;
  trackName: string;
  disabled: boolean;
  showClear: boolean;
  onClear?: () => void;
  onChangePress: () => void;
  cardStyle: StyleProp<ViewStyle>;
};

export function CreationImagePickerFilledCard({
  imageUrl,
  emptyTitle,
  trackName,
  disabled,
  showClear,
  onClear,
  onChangePress,
  cardStyle,
}: CreationImagePickerFilledCardProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: colors.surface }, cardStyle]}>
      <PressableExt
        accessibilityLabel={`查看${emptyTitle}`}
        disabled={disabled}
        onPress={() => openImageGallery({ imageUrls: [imageUrl] })}
        style={({ pressed }) => [styles.picture, pressed && styles.pressedPicture]}
      >
        {/* `uri` accepts only stored paths and web addresses. `source` also shows a local file. */}
        <ImageExt
          uri={imageUrl}
          source={{ uri: imageUrl }}
          contentFit="cover"
          style={styles.picture}
        />
      </PressableExt>
      {showClear && onClear && (
        <TrackReport name={`${trackName}-清除`} event={TrackEventType.Click}>
          <PressableExt
            accessibilityLabel={`清除${emptyTitle}`}
            disabled={disabled}
            onPress={onClear}
            style={styles.clearBox}
          >
            <View style={styles.clear}>
              <Icon name="close" size={16} color="#FFFFFF" />
            </View>
          </PressableExt>
        </TrackReport>
      )}
      <TrackReport name={`${trackName}-更换`} event={TrackEventType.Click}>
        <PressableExt
          accessibilityLabel={`更换${emptyTitle}`}
          disabled={disabled}
          onPress={onChangePress}
          style={styles.changeBox}
        >
          <View style={styles.change}>
            <Text style={styles.changeLabel}>更换</Text>
          </View>
        </PressableExt>
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  pressedPicture: { opacity: 0.88 },
  // The touch areas are larger than the visible buttons.
  clearBox: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  clear: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
  changeBox: {
    position: 'absolute',
    bottom: 8,
    alignSelf: 'center',
    minWidth: 44,
    height: 44,
    justifyContent: 'center',
  },
  change: {
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderRadius: 16,
    backgroundColor: 'rgba(255, 255, 255, 0.92)',
  },
  changeLabel: { fontSize: 13, lineHeight: 18, fontWeight: '600', color: '#333333' },
});
