import { StyleSheet, Text } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { useTheme } from '@/ui/theme/useTheme';

type ShotImageButtonProps = { address: string; disabled: boolean; onPress: () => void };

export function ShotImageButton({ address, disabled, onPress }: ShotImageButtonProps) {
  const { colors } = useTheme();
  return (
    <PressableExt
      accessibilityLabel="上传图片"
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, { borderColor: colors.outline }]}
    >
      {address ? (
        <ImageExt
          uri={address}
          // `uri` accepts only stored paths and web addresses. `source` also shows a local file.
          source={{ uri: address }}
          contentFit="cover"
          style={styles.picture}
        />
      ) : (
        <>
          <Icon family="ionicons" name="image-outline" color={colors.textSecondaryOnLight} />
          <Text style={[styles.label, { color: colors.textSecondaryOnLight }]}>上传图片</Text>
        </>
      )}
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 88,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    overflow: 'hidden',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 12,
  },
  picture: { width: '100%', height: 120 },
  label: { fontSize: 13, lineHeight: 18 },
});
