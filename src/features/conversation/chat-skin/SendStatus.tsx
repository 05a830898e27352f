import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { systemAlert } from '@/ui/overlays/systemAlert';
import { CHAT_AVATAR_BUBBLE_GAP, CHAT_BUBBLE_PADDING_V } from './constants';

/** Prevents the spinner from flashing when a message is sent quickly. */
const SPINNER_DELAY_MS = 300;

type SendStatusProps = { isSending?: boolean; sendError?: string | null };

/**
 * Appears to the left of the user's bubble. Takes up no space in the layout, so that the bubble's
 * text doesn't rewrap.
 */
export function SendStatus({ isSending = false, sendError }: SendStatusProps) {
  if (!isSending && !sendError) return null;
  return (
    <View style={styles.cell}>
      {isSending && <DelayedSpinner />}
      {sendError && (
        <PressableExt
          accessibilityRole="button"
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

function DelayedSpinner() {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsDue(true), SPINNER_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  return isDue && <ActivityIndicatorExt size="small" color="#999999" />;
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
