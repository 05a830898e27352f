import { StyleSheet, Text } from 'react-native';
import { Button } from 'react-native-paper';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { displayDate } from '@/shared/dates';
import { formatCheckInRewardMultiplierLabel } from '@/shared/energy/check-in';
import type { CheckInStatus } from '@/shared/energy/check-in-records';
import { FormDialogFrame } from '@/ui/overlays/FormDialogFrame';
import { OverlayPortal } from '@/ui/overlays/OverlayPortal';
import { useExitTransition } from '@/ui/overlays/useExitTransition';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { CheckInCalendarGrid } from './CheckInCalendarGrid';

const TITLE = '✨ 每日签到 ✨';

type CheckInDialogProps = {
  visible: boolean;
  onDismiss: () => void;
  status: CheckInStatus;
  checkingIn: boolean;
  onCheckIn: () => unknown;
};

export function CheckInDialog({
  visible,
  onDismiss,
  status,
  checkingIn,
  onCheckIn,
}: CheckInDialogProps) {
  const { rendered, isOpen, layerKey } = useExitTransition(visible || null);
  if (!rendered) return null;
  const canCheckIn = status.can_check_in_today;
  const isDisabled = !canCheckIn || checkingIn;
  return (
    <OverlayPortal key={layerKey}>
      <TrackReport name="签到弹框" event={TrackEventType.Expose} enabled={isOpen}>
        <FormDialogFrame
          isOpen={isOpen}
          onDismiss={onDismiss}
          label={TITLE}
          title={TITLE}
          actions={
            <TrackReport name="签到领能量" event={TrackEventType.Click}>
              <Button
                mode="contained"
                disabled={isDisabled}
                loading={checkingIn}
                buttonColor={isDisabled ? '#E0E0E0' : '#FFB74D'}
                textColor={isDisabled ? '#9E9E9E' : '#FFFFFF'}
                labelStyle={styles.buttonLabel}
                contentStyle={styles.buttonContent}
                style={styles.button}
                onPress={onCheckIn}
              >
                {canCheckIn ? '签到领能量' : '今日已签到'}
              </Button>
            </TrackReport>
          }
        >
          <CheckInCalendarGrid
            month={displayDate().slice(0, 7)}
            checkInDates={status.check_in_dates}
          />
          <RewardLine status={status} />
        </FormDialogFrame>
      </TrackReport>
    </OverlayPortal>
  );
}

function RewardLine({ status }: { status: CheckInStatus }) {
  const { can_check_in_today: canCheckIn, today_reward, today_day_multiplier } = status;
  const multiplier = formatCheckInRewardMultiplierLabel(today_day_multiplier);
  return (
    <Text style={[styles.reward, canCheckIn && styles.availableReward]}>
      {canCheckIn ? `今日可得 +${today_reward} 能量` : `今日已获得 ${today_reward} 能量`}
      {multiplier !== '' && (
        <Text style={!canCheckIn && styles.receivedMultiplier}>{`（×${multiplier}倍）`}</Text>
      )}
    </Text>
  );
}

const styles = StyleSheet.create({
  reward: {
    marginTop: 12,
    fontSize: 15,
    lineHeight: 22,
    fontWeight: '600',
    textAlign: 'center',
    color: USER_CENTER_COLORS.primary,
  },
  availableReward: { color: '#FF8F00' },
  receivedMultiplier: { color: '#2E9B5B' },
  button: { flex: 1, marginHorizontal: 8, marginBottom: 8 },
  buttonContent: { height: 44 },
  buttonLabel: { fontSize: 17, lineHeight: 24, fontWeight: 'bold' },
});
