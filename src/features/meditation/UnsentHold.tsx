import { StyleSheet, Text } from 'react-native';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { PressableExt } from '@/ui/controls/PressableExt';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useTheme } from '@/ui/theme/useTheme';
import { sendHold } from './holds';
import { useMeditationStore } from './useMeditationStore';

/** Replaces the hold button after a failed save, until the hold is saved or discarded. */
export function UnsentHold() {
  const { colors } = useTheme();
  const isSending = useMeditationStore((state) => state.isSending);
  return (
    <>
      <WeChatPrimaryButton
        title="Send again"
        loading={isSending}
        onPress={() => LoginGate.ensure({ entry: LoginGateEntry.Action, onSuccess: sendHold })}
      />
      <PressableExt
        disabled={isSending}
        onPress={() => useMeditationStore.getState().reset()}
        style={({ pressed }) => [styles.giveUp, (pressed || isSending) && styles.faint]}
      >
        <Text style={[styles.label, { color: colors.textSecondaryOnLight }]}>Let it go</Text>
      </PressableExt>
    </>
  );
}

const styles = StyleSheet.create({
  giveUp: { minHeight: 44, marginTop: 8, alignItems: 'center', justifyContent: 'center' },
  faint: { opacity: 0.6 },
  label: { fontSize: 15, lineHeight: 22 },
});
