import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { PillButton } from '../PillButton';
import { UserCenterCard } from '../UserCenterCard';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { useInvitationClaim } from './useInvitationClaim';

export function InvitationCard() {
  const { code, setCode, isClaiming, isClaimed, claim } = useInvitationClaim();
  return (
    <TrackReport name="填写邀请码" event={TrackEventType.Expose}>
      <UserCenterCard title="填写邀请码">
        <Text style={styles.hint}>
          {isClaimed ? '你已领取过邀请奖励' : '输入好友的邀请码，双方均可获得能量奖励'}
        </Text>
        {!isClaimed && (
          <View style={styles.row}>
            <TextInputExt.Native
              value={code}
              onChangeText={setCode}
              placeholder="请输入邀请码"
              placeholderTextColor={USER_CENTER_COLORS.textHint}
              keyboardType="number-pad"
              autoCapitalize="none"
              returnKeyType="done"
              clearable
              editable={!isClaiming}
              accessibilityLabel="邀请码"
              onSubmitEditing={claim}
              containerStyle={styles.field}
              style={styles.input}
            />
            <TrackReport name="领取邀请奖励" event={TrackEventType.Click}>
              <PillButton
                label={isClaiming ? '领取中' : '领取'}
                disabled={isClaiming}
                onPress={claim}
                style={[styles.button, isClaiming && styles.busy]}
              />
            </TrackReport>
          </View>
        )}
      </UserCenterCard>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  hint: { fontSize: 13, lineHeight: 20, color: USER_CENTER_COLORS.textSecondary },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 12, marginBottom: 4 },
  field: { flex: 1 },
  input: {
    height: 44,
    paddingHorizontal: 16,
    borderRadius: 999,
    fontSize: 15,
    color: USER_CENTER_COLORS.text,
    backgroundColor: USER_CENTER_COLORS.surfaceMuted,
  },
  button: { minWidth: 72, height: 44 },
  busy: { opacity: 0.5 },
});
