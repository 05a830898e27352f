import { StyleSheet, View } from 'react-native';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useBottomInset } from '@/ui/navigation/systemButtons';
import { useTheme } from '@/ui/theme/useTheme';

type VoicePickerApplyFooterProps = { disabled: boolean; onPress: () => void };

export function VoicePickerApplyFooter({ disabled, onPress }: VoicePickerApplyFooterProps) {
  const { colors } = useTheme();
  const bottom = useBottomInset();
  return (
    <View style={[styles.footer, { paddingBottom: 12 + bottom, borderTopColor: colors.divider }]}>
      <WeChatPrimaryButton
        title="使用音色"
        trackName="使用选中音色"
        disabled={disabled}
        onPress={onPress}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { paddingTop: 12, paddingHorizontal: 16, borderTopWidth: StyleSheet.hairlineWidth },
  button: { marginTop: 0 },
});
