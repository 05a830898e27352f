import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { openMomentsOf } from '@/features/posts/openMomentsOf';
import { DiyAppearance } from '@/features/sessions/appearance/DiyAppearance';
import { MOMENTS_COVER_ASPECT_RATIO } from '@/features/sessions/appearance/momentsCover';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { DiyAppearanceKind } from '@/shared/chat/sessions';
import { CreationAiSourceText } from '@/shared/creation/ai-source-text';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ImageExt } from '@/ui/media/ImageExt';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { FullscreenLayer } from '@/ui/overlays/FullscreenLayer';
import { useCloseWithPage } from '@/ui/overlays/useCloseWithPage';
import { MomentsCoverPreview } from './MomentsCoverPreview';
import type { useMomentsHeaderUser } from './useMomentsHeaderUser';

type MomentsHeaderProps = {
  userId?: string;
  owner: ReturnType<typeof useMomentsHeaderUser>;
  topSafeInset?: number;
};

export function MomentsHeader({ userId, owner, topSafeInset = 0 }: MomentsHeaderProps) {
  const { headerUser, canChangeCover, displayName, avatarUrl, coverUri, refresh } = owner;
  const navigation = useNavigation();
  const [isPreviewOpen, setIsPreviewOpen] = useState(false);
  useCloseWithPage(() => setIsPreviewOpen(false));

  const changeCover = () => {
    setIsPreviewOpen(false);
    DiyAppearance.open({
      kind: DiyAppearanceKind.MomentsCover,
      target_user_id: userId,
      current_image_url: headerUser?.moments_cover_url ?? null,
      ai_source_draft: CreationAiSourceText.fromDraft({
        userFields: {
          introduction: headerUser?.introduction ?? undefined,
          nickname: headerUser?.nickname ?? undefined,
        },
      }),
      onSuccess: refresh,
      isWanted: () => navigation.isFocused(),
    });
  };

  const ownId = !userId && headerUser && 'user_id' in headerUser ? headerUser.user_id : undefined;
  const openOwnMoments = ownId === undefined ? undefined : () => openMomentsOf(ownId);

  return (
    <View style={styles.header}>
      <TrackReport name="朋友圈封面" event={TrackEventType.Click}>
        <PressableExt
          accessibilityLabel={canChangeCover ? '查看并更换朋友圈封面' : '查看朋友圈封面'}
          onPress={() => setIsPreviewOpen((isOpen) => !isOpen)}
          style={({ pressed }) => [styles.cover, pressed && styles.pressed]}
        >
          <ImageExt
            uri={coverUri}
            accessibilityLabel="朋友圈封面"
            contentFit="cover"
            contentPosition="top"
            style={styles.picture}
          />
          {canChangeCover && (
            <Text style={[styles.hint, { top: topSafeInset + 40 }]}>点击可更换封面</Text>
          )}
        </PressableExt>
      </TrackReport>
      <View style={styles.owner}>
        <Text style={styles.name} numberOfLines={1}>
          {displayName}
        </Text>
        <TrackReport
          name="朋友圈头部头像"
          event={TrackEventType.Click}
          enabled={openOwnMoments !== undefined}
        >
          <UserAvatar
            nickname={displayName}
            avatarUrl={avatarUrl}
            size={64}
            onPress={openOwnMoments}
          />
        </TrackReport>
      </View>
      <FullscreenLayer
        fades
        visible={isPreviewOpen}
        onBack={() => setIsPreviewOpen(false)}
        style={styles.preview}
      >
        <MomentsCoverPreview
          uri={coverUri}
          onClose={() => setIsPreviewOpen(false)}
          onChange={canChangeCover ? changeCover : undefined}
        />
      </FullscreenLayer>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { width: '100%', marginBottom: 24 },
  cover: {
    width: '100%',
    aspectRatio: MOMENTS_COVER_ASPECT_RATIO,
    overflow: 'hidden',
    backgroundColor: '#F5F5F5',
  },
  pressed: { opacity: 0.85 },
  picture: { width: '100%', height: '100%' },
  hint: {
    position: 'absolute',
    left: 0,
    right: 0,
    textAlign: 'center',
    fontSize: 13,
    lineHeight: 18,
    color: 'rgba(255,255,255,0.72)',
    textShadowColor: 'rgba(0,0,0,0.45)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 4,
    pointerEvents: 'none',
  },
  owner: {
    position: 'absolute',
    right: 16,
    bottom: -20,
    left: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 12,
    pointerEvents: 'box-none',
  },
  name: {
    flexShrink: 1,
    fontSize: 18,
    lineHeight: 24,
    fontWeight: '600',
    color: '#FFFFFF',
    textShadowColor: 'rgba(0,0,0,0.45)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 4,
    pointerEvents: 'none',
  },
  preview: { backgroundColor: '#000000' },
});
