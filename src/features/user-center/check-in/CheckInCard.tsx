import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { CheckInLadderStep } from '@/shared/energy/check-in';
import type { CheckInStatus } from '@/shared/energy/check-in-records';
import { LateSpinner } from '@/ui/controls/LateSpinner';
import { PressableExt } from '@/ui/controls/PressableExt';
import { EnergyIcon } from '@/ui/display/EnergyIcon';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { PillButton } from '../PillButton';
import { UNKNOWN_FIGURE } from '../tab/figures';
import { UserCenterCard } from '../UserCenterCard';
import { USER_CENTER_COLORS } from '../userCenterColors';

type CheckInCardProps = {
  status?: CheckInStatus;
  loading: boolean;
  checkingIn: boolean;
  /** Also called if the user has already checked in today. */
  onPress: () => void;
  onReload: () => void;
};

export function CheckInCard({ status, loading, checkingIn, onPress, onReload }: CheckInCardProps) {
  const isCheckedIn = status?.checked_in_today === true;
  const ladder = status?.reward_ladder ?? [];
  return (
    <UserCenterCard
      title="连续签到领能量"
      right={
        <TrackReport name="个人中心签到" event={[TrackEventType.Expose, TrackEventType.Click]}>
          <PillButton
            label={isCheckedIn ? `已连续签到${status.consecutive_days}天` : '立即签到'}
            outlined={isCheckedIn}
            disabled={checkingIn}
            style={checkingIn && styles.busy}
            onPress={onPress}
          />
        </TrackReport>
      }
    >
      <View style={styles.total}>
        <EnergyIcon size={22} />
        <Text adjustsFontSizeToFit numberOfLines={1} style={styles.figure}>
          {status?.total_energy_gained ?? UNKNOWN_FIGURE}
        </Text>
      </View>
      <Text style={styles.caption}>已累计领取能量</Text>
      <View style={styles.ladder}>
        {!status && loading && <LateSpinner style={styles.spinner} />}
        {!status && !loading && (
          <PressableExt onPress={onReload} style={styles.reload}>
            <Text style={styles.reloadLabel}>加载失败，点此重试</Text>
          </PressableExt>
        )}
        {ladder.map((step, index) => (
          <LadderStep
            key={step.day}
            step={step}
            isFirst={index === 0}
            isLast={index === ladder.length - 1}
          />
        ))}
      </View>
    </UserCenterCard>
  );
}

type LadderStepProps = { step: CheckInLadderStep; isFirst: boolean; isLast: boolean };

function LadderStep({ step, isFirst, isLast }: LadderStepProps) {
  const { day, reward, is_milestone } = step;
  return (
    <View style={styles.step}>
      <Text style={styles.day}>{`第${day}天`}</Text>
      <View style={styles.glyph}>
        <View style={[styles.line, isFirst && styles.fromMiddle, isLast && styles.toMiddle]} />
        <EnergyIcon size={is_milestone ? 22 : 18} variant={is_milestone ? 'boost' : 'default'} />
      </View>
      <Text
        adjustsFontSizeToFit
        numberOfLines={1}
        style={[styles.reward, is_milestone && styles.milestoneReward]}
      >
        {`+${reward}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  busy: { opacity: 0.6 },
  total: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8 },
  figure: {
    flex: 1,
    fontSize: 24,
    lineHeight: 32,
    fontWeight: '600',
    color: USER_CENTER_COLORS.textStrong,
  },
  caption: { fontSize: 12, lineHeight: 18, color: USER_CENTER_COLORS.textSecondary },
  ladder: {
    flexDirection: 'row',
    minHeight: 86,
    marginTop: 12,
    marginBottom: 4,
    paddingVertical: 12,
    borderRadius: 8,
    backgroundColor: USER_CENTER_COLORS.surfaceMuted,
  },
  spinner: { flex: 1 },
  reload: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  reloadLabel: { fontSize: 13, lineHeight: 20, color: USER_CENTER_COLORS.textBody },
  step: { flex: 1, alignItems: 'center', gap: 2 },
  day: { fontSize: 12, lineHeight: 18, color: USER_CENTER_COLORS.textSecondary },
  glyph: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    height: 24,
  },
  line: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: 1,
    backgroundColor: CURRENT_THEME.colors.outline,
  },
  fromMiddle: { left: '50%' },
  toMiddle: { right: '50%' },
  reward: { fontSize: 12, lineHeight: 18, color: USER_CENTER_COLORS.text },
  milestoneReward: { fontWeight: '600', color: USER_CENTER_COLORS.primary },
});
