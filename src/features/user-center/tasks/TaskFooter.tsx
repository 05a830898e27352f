import { StyleSheet, Text, View } from 'react-native';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useBottomPadding } from '@/ui/navigation/systemButtons';
import { DoubleTapShield } from '@/ui/overlays/DoubleTapShield';
import { USER_CENTER_COLORS } from '../userCenterColors';

type TaskFooterProps = {
  title: string;
  hint?: string;
  disabled?: boolean;
  loading?: boolean;
  onPress: () => void;
};

/** Always visible below the scrolling content. */
export function TaskFooter({ hint, disabled, ...button }: TaskFooterProps) {
  const paddingBottom = useBottomPadding(8, { isAboveSystemButtons: true });
  return (
    <View style={[styles.footer, { paddingBottom }]}>
      <WeChatPrimaryButton
        {...button}
        disabled={disabled}
        style={[styles.button, disabled && styles.disabled]}
        titleStyle={disabled && styles.disabledTitle}
      />
      {hint && <Text style={styles.hint}>{hint}</Text>}
      <DoubleTapShield key={button.title} />
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    gap: 8,
    paddingHorizontal: 16,
    paddingTop: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: USER_CENTER_COLORS.border,
    backgroundColor: USER_CENTER_COLORS.surface,
  },
  button: { marginTop: 0 },
  disabled: { backgroundColor: '#E5E5E5' },
  disabledTitle: { color: USER_CENTER_COLORS.textSecondary },
  hint: {
    fontSize: 12,
    lineHeight: 18,
    textAlign: 'center',
    color: USER_CENTER_COLORS.textSecondary,
  },
});
