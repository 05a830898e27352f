import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { MediaSceneType } from '@/shared/chat/sessions';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { useTheme } from '@/ui/theme/useTheme';

const SILHOUETTE = require('@assets/images/appearance-silhouette.png');

type CreationImagePickerEmptyCardProps = {
  scene_type: MediaSceneType;
  title: string;
  hint: string;
  actionLabel: string;
  accessibilityLabel: string;
  disabled: boolean;
  onPress: () => void;
  cardStyle: StyleProp<ViewStyle>;
};

export function CreationImagePickerEmptyCard({
  scene_type,
  title,
  hint,
  actionLabel,
  accessibilityLabel,
  disabled,
  onPress,
  cardStyle,
}: CreationImagePickerEmptyCardProps) {
  const { colors } = useTheme();
  const isStanding = scene_type === MediaSceneType.Standing;
  return (
    <PressableExt
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        cardStyle,
        !isStanding && { backgroundColor: colors.surface },
        pressed && styles.pressed,
      ]}
    >
      {isStanding && (
        <ImageExt source={SILHOUETTE} contentFit="contain" style={StyleSheet.absoluteFill} />
      )}
      <View style={[styles.texts, isStanding && styles.standingTexts]}>
        {!isStanding && <Icon name="image-outline" size={40} color={colors.textMuted} />}
        <Text style={[styles.title, { color: colors.onSurface }]}>{title}</Text>
        <Text style={[styles.hint, { color: colors.textSecondaryOnLight }]}>{hint}</Text>
        <View style={styles.pill}>
          <Text style={[styles.action, { color: colors.onSurface }]}>{actionLabel}</Text>
        </View>
      </View>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', justifyContent: 'center' },
  pressed: { opacity: 0.88 },
  texts: { alignItems: 'center', paddingHorizontal: 8 },
  standingTexts: { position: 'absolute', left: 0, right: 0, bottom: '12%' },
  title: { marginTop: 4, fontSize: 18, lineHeight: 24, fontWeight: '600', textAlign: 'center' },
  hint: { marginTop: 4, fontSize: 12, lineHeight: 18, textAlign: 'center' },
  pill: {
    marginTop: 12,
    paddingHorizontal: 20,
    paddingVertical: 8,
    borderRadius: 999,
    backgroundColor: 'rgba(255, 255, 255, 0.18)',
  },
  action: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
});
