import { StyleSheet, View } from 'react-native';
import { useCloseWhenDeleted } from '@/features/works/useCloseWhenDeleted';
import { isQueryTrue } from '@/shared/util/values';
import type { PublicUserProfile } from '@/shared/works/records';
import { HintBanner } from '@/ui/chrome/HintBanner';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { LoadFailure } from '@/ui/display/LoadFailure';
import { openImageGallery } from '@/ui/overlays/gallery/imageGallery';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { useRecordBlueprintView } from '../useRecordBlueprintView';
import { MediaEntryRow } from './MediaEntryRow';
import { resolveNotLiveHintType, resolveUserProfileNotLiveHintFromData } from './notLiveHint';
import { openMoments } from './openMoments';
import { ProfileActions } from './ProfileActions';
import { ProfileHeader } from './ProfileHeader';
import { ProfileIntroduction } from './ProfileIntroduction';
import { UserProfileMenu } from './UserProfileMenu';
import { usePublicProfile } from './usePublicProfile';

type ProfileParams = { userId: string; readonly?: string };

/** The contact card of a person or character. */
export function UserProfileScreen({ searchParams }: { searchParams: ProfileParams }) {
  return <ProfilePage key={searchParams.userId} {...searchParams} />;
}

function ProfilePage({ userId, readonly }: ProfileParams) {
  const { profile, isLoading, error, reload } = usePublicProfile(userId);
  useCloseWhenDeleted(userId);
  useRecordBlueprintView(userId, isLiveCharacter(profile));
  if (!profile) {
    return (
      <View style={styles.page}>
        <ScreenHeader backgroundColor={colors.surface} />
        {isLoading ? (
          <PageLoading loading showBackButton={false} />
        ) : (
          <LoadFailure error={error} onRetry={reload} />
        )}
      </View>
    );
  }

  const hint = resolveUserProfileNotLiveHintFromData(profile);
  const introImages = profile.intro_images ?? [];
  const isReadonly = isQueryTrue(readonly);
  return (
    <View style={styles.page}>
      <ScreenHeader
        right={!isReadonly && <UserProfileMenu userId={userId} profile={profile} />}
        backgroundColor={colors.surface}
      />
      <ScrollViewExt contentContainerStyle={styles.sections}>
        <View style={styles.section}>
          {hint && (
            <HintBanner message={hint} type={resolveNotLiveHintType(profile)} style={styles.hint} />
          )}
          <ProfileHeader userId={userId} profile={profile} />
        </View>
        <ProfileIntroduction text={profile.introduction} />
        <View style={styles.section}>
          <MediaEntryRow
            title="形象照"
            imageUrls={introImages}
            onPress={() => {
              if (introImages.length > 0) openImageGallery({ imageUrls: introImages });
            }}
          />
          <View style={styles.divider} />
          <MediaEntryRow
            title="朋友圈"
            imageUrls={profile.recent_image_urls ?? []}
            onPress={() => openMoments(userId, profile)}
          />
        </View>
        {!isReadonly && <ProfileActions userId={userId} profile={profile} />}
      </ScrollViewExt>
    </View>
  );
}

function isLiveCharacter(profile?: PublicUserProfile | null): boolean {
  return Boolean(profile?.isProtoAgent && profile.isBlueprintLivePublished);
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surfaceMuted },
  sections: { gap: 8, paddingBottom: 24 },
  section: { backgroundColor: colors.surface },
  hint: { marginTop: 0, marginBottom: 16 },
  divider: {
    height: StyleSheet.hairlineWidth,
    marginLeft: 16,
    backgroundColor: colors.divider,
  },
});
