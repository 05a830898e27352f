import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { UserGender } from '@/shared/creation/types';
import type { PublicUserProfile } from '@/shared/works/records';
import { Icon } from '@/ui/controls/Icon';
import { formatProfileRegion } from '@/ui/display/formatProfileRegion';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { CURRENT_THEME } from '@/ui/theme/theme';

type ProfileHeaderProps = { userId: string; profile: PublicUserProfile };

export function ProfileHeader({ userId, profile }: ProfileHeaderProps) {
  const { nickname, avatar_url: avatar } = profile;
  return (
    <View style={styles.header}>
      <TrackReport name="查看头像" event={TrackEventType.Click} extra={{ target_user_id: userId }}>
        <UserAvatar
          nickname={nickname}
          avatarUrl={avatar}
          size={56}
          onPress={() => {
            if (avatar) openImageGallery({ imageUrls: [avatar] });
          }}
        />
      </TrackReport>
      <View style={styles.texts}>
        <View style={styles.nameLine}>
          <Text accessibilityRole="header" numberOfLines={1} style={styles.name}>
            {nickname}
          </Text>
          {profile.gender === UserGender.Male && (
            <Icon name="gender-male" size={18} color="#4A90E2" />
          )}
          {profile.gender === UserGender.Female && (
            <Icon name="gender-female" size={18} color={CURRENT_THEME.colors.primary} />
          )}
        </View>
        <Text numberOfLines={1} style={styles.detail}>
          昵称：{nickname}
        </Text>
        <Text numberOfLines={1} style={styles.detail}>
          地区：{formatProfileRegion(profile.province, profile.city)}
        </Text>
      </View>
    </View>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    gap: 16,
    paddingHorizontal: 16,
    paddingBottom: 24,
    backgroundColor: colors.surface,
  },
  texts: { flex: 1, gap: 4 },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 18, lineHeight: 24, fontWeight: '600', color: colors.onSurface },
  detail: { fontSize: 13, lineHeight: 20, color: colors.textTertiaryOnLight },
});
