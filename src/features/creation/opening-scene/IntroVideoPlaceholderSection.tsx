import { StyleSheet, Text, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';

type IntroVideoPlaceholderSectionProps = {
  introVideoUri?: string;
  /** The text shown if there is a video. */
  chosenText?: string;
  disabled?: boolean;
};

/** A placeholder for the video at the start of a chat. The author can't choose a video yet. */
export function IntroVideoPlaceholderSection({
  introVideoUri,
  chosenText = '已选择视频',
  disabled = false,
}: IntroVideoPlaceholderSectionProps) {
  const { colors } = useTheme();
  return (
    <FormSection title="简介视频">
      <View style={[creationFormSharedStyles.card, styles.box]}>
        <Icon name="video-outline" size={32} color={colors.textMuted} />
        <Text style={[styles.title, { color: colors.onSurface }]}>
          {introVideoUri ? chosenText : '上传简介视频'}
        </Text>
        <Text style={[styles.hint, { color: colors.textMuted }]}>
          聊天开场自动播放 (MP4/WebM, ≤500MB)
        </Text>
        <PressableExt
          accessibilityLabel="上传视频"
          disabled={disabled}
          onPress={() => message.info('视频上传稍后接入')}
          style={styles.button}
        >
          <Text style={[styles.title, { color: colors.primary }]}>上传视频</Text>
        </PressableExt>
      </View>
    </FormSection>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 4 },
  title: { fontSize: 15, lineHeight: 22 },
  hint: { fontSize: 12, lineHeight: 18 },
  button: { minWidth: 88, height: 44, alignItems: 'center', justifyContent: 'center' },
});
