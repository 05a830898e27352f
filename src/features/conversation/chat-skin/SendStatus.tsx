import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { PressableExt } from '@/ui/controls/PressableExt';
import { systemAlert } from '@/ui/overlays/systemAlert';
import { CHAT_AVATAR_BUBBLE_GAP, CHAT_BUBBLE_PADDING_V } from './constants';

type SendStatusProps = { isSending?: boolean; sendError?: string | null };

/**
 * Appears to the left of the user's bubble. Takes up no space in the layout, so that the bubble's
 * text doesn't rewrap.
 */
export function SendStatus({ isSending = false, sendError }: SendStatusProps) {
  if (!isSending && !sendError) return null;
  return (
    <View style={styles.cell}>
      {isSending && <LateSpinner color="#999999" />}
      {sendError && (
        <PressableExt
          accessibilityLabel="发送失败"
          hitSlop={12}
          onPress={() => systemAlert('发送失败', sendError)}
        >
          <Icon name="alert-circle" size={20} color="#d32f2f" />
        </PressableExt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: {
    position: 'absolute',
    right: '100%',
    bottom: CHAT_BUBBLE_PADDING_V, // level with the last line of text
    width: 20,
    height: 20,
    marginRight: CHAT_AVATAR_BUBBLE_GAP,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
