import { StyleSheet, Text } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { message } from '@/ui/overlays/toast/message';
import { useTheme } from '@/ui/theme/useTheme';

type BgmSectionProps = { bgmName?: string | null; disabled?: boolean };

/** A placeholder for the background music, which can't be chosen yet. */
export function BgmSection({ bgmName, disabled = false }: BgmSectionProps) {
  const { colors } = useTheme();
  return (
    <FormSection title="背景音乐">
      <PressableExt
        accessibilityLabel="选择背景音乐"
        disabled={disabled}
        onPress={() => message.info('背景音乐选择稍后接入')}
        style={creationFormSharedStyles.inputWrap}
      >
        <Text
          numberOfLines={1}
          style={[styles.name, { color: bgmName ? colors.onSurface : colors.textPlaceholder }]}
        >
          {bgmName || '请选择背景音乐'}
        </Text>
        <Icon name="chevron-right" size={20} color={colors.textMuted} />
      </PressableExt>
    </FormSection>
  );
}

const styles = StyleSheet.create({ name: { flex: 1, fontSize: 15, lineHeight: 22 } });
