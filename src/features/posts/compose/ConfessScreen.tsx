import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isRefused } from '@/platform/server/ApiClientError';
import { ModerationStatus } from '@/shared/social/moderation';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { useModerationStatusDisplay } from '@/ui/display/useModerationStatusDisplay';
import { useTheme } from '@/ui/theme/useTheme';
import { PurifySection } from '../purify/PurifySection';
import { ConfessInput } from './ConfessInput';
import { ConfessionInfo } from './ConfessionInfo';
import { PublicOption } from './PublicOption';
import { useConfess } from './useConfess';

const SHOWN_STATUSES: readonly (ModerationStatus | undefined)[] = [
  ModerationStatus.PENDING,
  ModerationStatus.REJECTED,
];

type ConfessScreenProps = { searchParams: { confessId?: string } };

/** Lets the user write a new post, or read, edit and purify an existing one of their own. */
export function ConfessScreen({ searchParams: { confessId } }: ConfessScreenProps) {
  const { colors } = useTheme();
  const confess = useConfess(confessId || undefined);
  const { post, isReadOnly, isSaving } = confess;
  const { moderationText, moderationColor } = useModerationStatusDisplay(post?.moderation_status, {
    rejectedReason: post?.moderation_reason,
  });
  const [statusIconPosition, setStatusIconPosition] = useState<{ x: number; y: number }>();
  const isPostUnavailable = confess.isExisting && !post;

  return (
    <View style={[styles.screen, { backgroundColor: colors.chatListBg }]}>
      <ScreenHeader title="帖子" />
      {isPostUnavailable ? (
        <PageLoading
          loading={!confess.error}
          error={confess.error?.message}
          onRetry={isRefused(confess.error) ? undefined : confess.reload}
          loadingTip="帖子加载中..."
          showBackButton={false}
        />
      ) : (
        <View style={styles.page}>
          <ConfessionInfo />
          {SHOWN_STATUSES.includes(post?.moderation_status) && (
            <View style={styles.review}>
              <Text style={[styles.reviewText, { color: colors.textSecondaryOnLight }]}>
                [Review Status]
              </Text>
              <Text style={[styles.reviewText, styles.reason, { color: moderationColor }]}>
                {moderationText}
              </Text>
            </View>
          )}
          <ConfessInput
            value={confess.text}
            onChangeText={confess.setText}
            onSubmit={confess.submit}
            isLoading={isSaving}
            disabled={confess.text.trim() === ''}
            readOnly={confess.isExisting}
            onEdit={confess.edit}
            isEditing={!isReadOnly}
            isPurified={post?.is_purified}
            onStatusIconLayout={setStatusIconPosition}
          >
            <PublicOption
              isPublic={confess.isPublic}
              disabled={isSaving}
              onToggle={confess.togglePublic}
            />
          </ConfessInput>
          <PurifySection
            postId={post?.confession_id}
            isPurified={post?.is_purified ?? false}
            statusIconPosition={statusIconPosition}
            onPurified={confess.markPurified}
            reload={confess.reload}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flexGrow: 1, paddingBottom: 24 },
  page: { gap: 12, paddingHorizontal: 16 },
  review: { flexDirection: 'row', gap: 8 },
  reviewText: { fontSize: 13, lineHeight: 20 },
  reason: { flex: 1 },
});
