import { StyleSheet, Text, View } from 'react-native';
import { PendingReviewVersionStatus } from '@/shared/creation/blueprint';
import {
  CREATION_DRAFT_NOT_PUBLISHED_HINT,
  shouldShowCreationDraftListCardHint,
} from '@/shared/creation/hints';
import type { BlueprintListItem } from '@/shared/works/records';
import { Icon } from '@/ui/controls/Icon';
import type { DiscoveryCardLayout } from './cardLayout';
import { WorkEntityType } from './resolveCardBadges';

type CoverPlaceholderProps = {
  item: BlueprintListItem;
  entityType: WorkEntityType;
  showMineBadges: boolean;
  layout: DiscoveryCardLayout;
};

export function CoverPlaceholder({
  item,
  entityType,
  showMineBadges,
  layout,
}: CoverPlaceholderProps) {
  const showsDraftHint = shouldShowCreationDraftListCardHint({
    showMineBadges,
    hasPendingReview: item.pending_review_version_status === PendingReviewVersionStatus.Pending,
    isLivePublished: item.current_version_id != null,
  });
  return (
    <View style={styles.placeholder}>
      <Icon
        name={entityType === WorkEntityType.Skit ? 'book-open-outline' : 'account-outline'}
        size={layout.placeholderSize}
        color="rgba(255, 255, 255, 0.7)"
      />
      {showsDraftHint && (
        <Text style={[styles.hint, layout.draftHint]} numberOfLines={4}>
          {CREATION_DRAFT_NOT_PUBLISHED_HINT}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  placeholder: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    backgroundColor: '#8A8A92',
  },
  hint: { textAlign: 'center', color: 'rgba(255, 255, 255, 0.85)' },
});
