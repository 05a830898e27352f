import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import type { CurrentUser } from '@/shared/account/session';
import { TrackEventType } from '@/shared/analytics/events';
import { DEFAULT_PROMOTION_INVITE_ENERGY_GRANT } from '@/shared/energy/invites';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { message } from '@/ui/overlays/toast/message';
import { PromotionInviteUi } from '../invites/PromotionInviteUi';
import { USER_CENTER_COLORS } from '../userCenterColors';

export function ProfileCard({ user }: { user?: CurrentUser }) {
  const nickname = user?.nickname || user?.english_name || '未设置昵称';
  const avatar = user?.avatar_url;
  return (
    <View style={styles.card}>
      <TrackReport name="个人中心查看头像" event={TrackEventType.Click}>
        <UserAvatar
          nickname={nickname}
          avatarUrl={avatar}
          size={64}
          accessibilityLabel="查看头像"
          onPress={avatar ? () => openImageGallery({ imageUrls: [avatar] }) : undefined}
        />
      </TrackReport>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.nickname}>
          {nickname}
        </Text>
        <PressableExt
          accessibilityLabel="复制邀请码"
          hitSlop={{ bottom: 12 }}
          style={styles.code}
          onPress={() => copyCode(user?.public_user_id)}
        >
          <Text numberOfLines={1} style={styles.codeText}>
            {`我的邀请码: ${user?.public_user_id || '—'}`}
          </Text>
          <Icon
            family="ionicons"
            name="copy-outline"
            size={13}
            color={USER_CENTER_COLORS.textSecondary}
          />
        </PressableExt>
      </View>
      <TrackReport name="个人中心设置" event={[TrackEventType.Expose, TrackEventType.Click]}>
        <PressableExt
          accessibilityLabel="设置"
          style={styles.settings}
          onPress={() => router.navigate('/account-setting')}
        >
          <Icon
            family="ionicons"
            name="settings-outline"
            size={20}
            color={USER_CENTER_COLORS.textStrong}
          />
        </PressableExt>
      </TrackReport>
    </View>
  );
}

function copyCode(invite_code: string | undefined): void {
  if (!invite_code) {
    message.error('邀请码未就绪，请稍后重试');
    return;
  }
  void PromotionInviteUi.copyInviteCode({
    invite_code,
    energy_amount: DEFAULT_PROMOTION_INVITE_ENERGY_GRANT,
  });
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  texts: { flex: 1 },
  nickname: {
    fontSize: 18,
    lineHeight: 24,
    fontWeight: '600',
    color: USER_CENTER_COLORS.textStrong,
  },
  code: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 4,
    maxWidth: '100%',
    minHeight: 32,
  },
  codeText: {
    flexShrink: 1,
    fontSize: 13,
    lineHeight: 18,
    color: USER_CENTER_COLORS.textSecondary,
  },
  settings: {
    width: 44,
    height: 44,
    marginRight: -12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
