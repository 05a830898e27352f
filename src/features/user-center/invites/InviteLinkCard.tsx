import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { resolvePublicServerUrl } from '@/platform/env/apiEnvOverride';
import { TrackEventType } from '@/shared/analytics/events';
import { buildPromotionInviteUrl, type InviteProgress } from '@/shared/energy/invites';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { PillButton } from '../PillButton';
import { UserCenterCard } from '../UserCenterCard';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { PromotionInviteUi } from './PromotionInviteUi';

type InviteLinkCardProps = Pick<InviteProgress, 'invite_code' | 'energy_amount'>;

export function InviteLinkCard({ invite_code, energy_amount }: InviteLinkCardProps) {
  const invite_url = buildPromotionInviteUrl({ invite_code, serverUrl: resolvePublicServerUrl() });
  return (
    <UserCenterCard title="你的专属邀请链接">
      <View style={styles.linkBox}>
        <Text selectable style={styles.link}>
          {invite_url}
        </Text>
      </View>
      <TrackReport name="复制邀请链接" event={TrackEventType.Click}>
        <PressableExt
          accessibilityLabel="复制邀请链接"
          onPress={() => void PromotionInviteUi.copyInviteLink({ invite_url, energy_amount })}
          style={styles.copyLink}
        >
          <Icon name="content-copy" size={18} color={USER_CENTER_COLORS.onPrimary} />
          <Text style={styles.copyLinkText}>复制邀请链接</Text>
        </PressableExt>
      </TrackReport>
      <View style={styles.codeRow}>
        <Text style={styles.codeLabel}>邀请码：</Text>
        <Text selectable style={styles.code}>
          {invite_code}
        </Text>
        <TrackReport name="复制邀请码" event={TrackEventType.Click}>
          <PillButton
            outlined
            label="复制"
            accessibilityLabel="复制邀请码"
            onPress={() => void PromotionInviteUi.copyInviteCode({ invite_code, energy_amount })}
          />
        </TrackReport>
      </View>
      <Text style={styles.rule}>好友打开链接安装后，在个人中心填写邀请码即视为有效邀请</Text>
    </UserCenterCard>
  );
}

const styles = StyleSheet.create({
  linkBox: {
    marginTop: 8,
    padding: 12,
    borderRadius: 8,
    backgroundColor: USER_CENTER_COLORS.surfaceMuted,
  },
  link: { fontSize: 15, lineHeight: 22, color: USER_CENTER_COLORS.textStrong },
  copyLink: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: 48,
    marginTop: 12,
    borderRadius: 999,
    backgroundColor: USER_CENTER_COLORS.primary,
  },
  copyLinkText: {
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    color: USER_CENTER_COLORS.onPrimary,
  },
  codeRow: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginTop: 12 },
  codeLabel: { fontSize: 15, lineHeight: 22, color: USER_CENTER_COLORS.textBody },
  code: {
    flex: 1,
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    letterSpacing: 2,
    color: USER_CENTER_COLORS.textStrong,
  },
  rule: { marginTop: 8, fontSize: 12, lineHeight: 18, color: USER_CENTER_COLORS.textSecondary },
});
