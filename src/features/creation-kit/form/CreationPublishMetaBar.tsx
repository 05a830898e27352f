import { StyleSheet, Text, View } from 'react-native';
import { AgentAccessPermit } from '@/shared/chat/sessions';
import { type CreationPublishMeta, PendingReviewVersionStatus } from '@/shared/creation/blueprint';
import { displayTimestamp } from '@/shared/dates';
import { useTheme } from '@/ui/theme/useTheme';
import { CreationVersionBadge } from './CreationVersionBadge';

/** Shows which version of a work is live and which is in review. */
export function CreationPublishMetaBar({ meta }: { meta: CreationPublishMeta | null }) {
  const { colors } = useTheme();
  if (!meta) return null;
  const liveVersion = meta.current_public_version_id;
  const publishedAt = meta.current_published_at;
  const pending =
    meta.pending_review_version_status === PendingReviewVersionStatus.Pending &&
    meta.pending_public_version_id;
  if (!liveVersion && !publishedAt && !pending) return null;

  const text = [styles.text, { color: colors.textMuted }];
  return (
    <View style={styles.row}>
      <View style={styles.versions}>
        <Text numberOfLines={1} style={text}>
          线上版本:{liveVersion ? `v${liveVersion}` : '-'}
        </Text>
        {Boolean(liveVersion) && (
          <CreationVersionBadge
            variant={meta.access_permit === AgentAccessPermit.Public ? 'public' : 'private'}
          />
        )}
        {Boolean(pending) && (
          <Text numberOfLines={1} style={text}>
            审核中:v{pending}
          </Text>
        )}
      </View>
      <Text numberOfLines={1} style={text}>
        上架时间:{displayTimestamp(publishedAt)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
  versions: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { fontSize: 12, lineHeight: 18 },
});
