import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { useTheme } from '@/ui/theme/useTheme';

type ReferenceImageProps = {
  address: string | null;
  disabled: boolean;
  onChangePress: () => void;
  onRemovePress: () => void;
};

/** The reference image for a generation, or a button to add one. */
export function ReferenceImage({
  address,
  disabled,
  onChangePress,
  onRemovePress,
}: ReferenceImageProps) {
  const { colors } = useTheme();
  const tileStyle = [
    styles.tile,
    { backgroundColor: colors.surface, borderColor: colors.outline },
    disabled && styles.locked,
  ];
  if (!address) {
    return (
      <PressableExt
        accessibilityLabel="添加参考图"
        disabled={disabled}
        onPress={onChangePress}
        style={[tileStyle, styles.empty]}
      >
        <Icon name="plus" size={28} color={colors.textSecondaryOnLight} />
        <Text style={[styles.emptyLabel, { color: colors.textSecondaryOnLight }]}>添加参考图</Text>
      </PressableExt>
    );
  }
  return (
    <View style={tileStyle}>
      <PressableExt
        accessibilityLabel="查看参考图"
        disabled={disabled}
        onPress={() => openImageGallery({ imageUrls: [address], initialIndex: 0 })}
        style={styles.picture}
      >
        <ImageExt uri={address} contentFit="contain" style={styles.picture} />
      </PressableExt>
      <PressableExt
        accessibilityLabel="更换参考图"
        disabled={disabled}
        onPress={onChangePress}
        style={styles.change}
      >
        <Text style={styles.changeLabel}>更换</Text>
      </PressableExt>
      <PressableExt
        accessibilityLabel="移除参考图"
        disabled={disabled}
        onPress={onRemovePress}
        style={styles.remove}
      >
        <View style={styles.removeDisc}>
          <Icon name="close" size={14} color="#FFFFFF" />
        </View>
      </PressableExt>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: 120, height: 120, borderRadius: 12, overflow: 'hidden' },
  empty: { alignItems: 'center', justifyContent: 'center', gap: 4, borderWidth: 1 },
  locked: { opacity: 0.5 },
  emptyLabel: { fontSize: 13, lineHeight: 18 },
  picture: { width: '100%', height: '100%' },
  change: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 44,
    justifyContent: 'flex-end',
  },
  changeLabel: {
    fontSize: 13,
    lineHeight: 28,
    textAlign: 'center',
    color: '#FFFFFF',
    backgroundColor: 'rgba(0,0,0,0.55)',
  },
  remove: { position: 'absolute', top: 0, right: 0, width: 44, height: 44, alignItems: 'flex-end' },
  removeDisc: {
    width: 24,
    height: 24,
    margin: 4,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.62)',
  },
});
