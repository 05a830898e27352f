import { StyleSheet, Text, View } from 'react-native';
import { useTrackReport } from '@/platform/analytics/useTrackReport';
import { lightImpact } from '@/platform/device/haptics';
import { env } from '@/platform/env/env';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { BreathingCircleButton } from '@/ui/display/BreathingCircleButton';
import { message } from '@/ui/overlays/toast/message';

const MIN_HOLD_SECONDS = env.IS_DEBUG ? 1 : 7;

type PurifyButtonProps = {
  onPressComplete: () => void;
  disabled?: boolean;
  energyCost: number;
  currentEnergy: number;
};

export function PurifyButton({
  onPressComplete,
  disabled = false,
  energyCost,
  currentEnergy,
}: PurifyButtonProps) {
  const report = useTrackReport();
  const isAffordable = currentEnergy >= energyCost;
  const isOff = disabled || !isAffordable;

  const startHold = () => {
    if (isOff) return false;
    report({ event: TrackEventType.Click, name: '开始净化帖子' });
    lightImpact();
  };
  const endHold = (heldSeconds: number) => {
    lightImpact();
    if (heldSeconds >= MIN_HOLD_SECONDS) onPressComplete();
    else {
      message.warning(
        `You need to hold down the button for at least ${MIN_HOLD_SECONDS} seconds to obtain Purification and Redemption.`,
      );
    }
  };

  return (
    <View style={styles.container}>
      <BreathingCircleButton
        size={120}
        disabled={isOff}
        tooltipText={`Hold for ${MIN_HOLD_SECONDS}+ seconds to purify this confession`}
        onPressIn={startHold}
        onPressOut={endHold}
      >
        <Icon name="auto-fix" size={32} color="#FFFFFF" />
      </BreathingCircleButton>
      {/* Hidden while the balance isn't known yet. */}
      {!isAffordable && currentEnergy >= 0 && (
        <Text style={styles.shortage}>
          {`Insufficient energy. Current: ${currentEnergy} / Required: ${energyCost}. You can click the "Energy Stone Icon" on the top left corner to get more energy`}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center' },
  shortage: { fontSize: 12, lineHeight: 18, textAlign: 'center', color: '#ff9800' },
});
