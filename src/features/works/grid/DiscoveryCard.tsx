import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { USER_CONSTS } from '@/shared/account/profile';
import { TrackEventType } from '@/shared/analytics/events';
import { trimText } from '@/shared/util/text';
import { toTrimmedStringOrUndefined } from '@/shared/util/values';
import type { BlueprintListItem } from '@/shared/works/records';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useSpokenValue } from '@/ui/controls/useSpokenValue';
import { formatCompactNumber } from '@/ui/display/formatCompactNumber';
import { BottomScrimGradient } from '@/ui/media/BottomScrimGradient';
import { ImageExt } from '@/ui/media/ImageExt';
import { CardBadges } from './CardBadges';
import { CoverPlaceholder } from './CoverPlaceholder';
import { getDiscoveryCardLayout } from './cardLayout';
import { resolveCardBadges, WorkEntityType } from './resolveCardBadges';

export type DiscoveryCardProps = {
  item: BlueprintListItem;
  columnCount: number;
  entityType: WorkEntityType;
  /** For the list of the user's own works. */
  showMineBadges?: boolean;
  showAccessPermitBadge?: boolean;
  showStatusBadge?: boolean;
  onPress: () => void;
  onLongPress?: () => void;
};

const TRACKED_EVENTS = [TrackEventType.Expose, TrackEventType.Click];

export const DiscoveryCard = memo(function DiscoveryCard({
  item,
  columnCount,
  entityType,
  showMineBadges = false,
  showAccessPermitBadge = true,
  showStatusBadge = true,
  onPress,
  onLongPress,
}: DiscoveryCardProps) {
  const layout = getDiscoveryCardLayout(columnCount);
  const cover = item.intro_images?.[0];
  const name = trimText(item.nickname) || USER_CONSTS.UNNAMED_NICKNAME;
  const introduction = toTrimmedStringOrUndefined(item.introduction);
  const badges = resolveCardBadges(item, {
    entityType,
    showMineBadges,
    showAccessPermitBadge,
    showStatusBadge,
  });
  const badgeLabels = [...badges.left, ...badges.right].map(({ label }) => label);
  const { control, source } = useSpokenValue(
    [...badgeLabels, introduction].filter(Boolean).join('，'),
  );
  return (
    <TrackReport
      name={entityType === WorkEntityType.Skit ? '剧本卡片' : '角色卡片'}
      event={TRACKED_EVENTS}
      exposeKey={item.user_id}
      extra={{ entity_type: entityType, entity_id: item.user_id, entity_name: item.nickname }}
    >
      <PressableExt
        accessibilityLabel={`查看 ${name}`}
        {...control}
        onPress={onPress}
        onLongPress={onLongPress}
        style={({ pressed }) => [styles.card, pressed && styles.pressed]}
      >
        {cover ? (
          <ImageExt uri={cover} contentFit="cover" style={StyleSheet.absoluteFill} />
        ) : (
          <CoverPlaceholder
            item={item}
            entityType={entityType}
            showMineBadges={showMineBadges}
            layout={layout}
          />
        )}
        <BottomScrimGradient style={layout.scrim} contentStyle={layout.panel}>
          <Text style={[styles.name, layout.name]} numberOfLines={1}>
            {name}
          </Text>
          <Text {...source} style={[styles.introduction, layout.introduction]} numberOfLines={2}>
            {introduction ?? ' '}
          </Text>
          <View style={[styles.meta, layout.meta]}>
            <Icon name="fire" size={layout.flameSize} color={FAINT_WHITE} />
            <Text style={[styles.metaText, layout.metaText]}>
              {formatCompactNumber(item.popularity)}
            </Text>
            <Text style={[styles.metaText, styles.author, layout.metaText]} numberOfLines={1}>
              @{trimText(item.creator_nickname) || '官方'}
            </Text>
          </View>
        </BottomScrimGradient>
        <CardBadges {...badges} layout={layout} />
      </PressableExt>
    </TrackReport>
  );
});

const FAINT_WHITE = 'rgba(255, 255, 255, 0.78)';

const styles = StyleSheet.create({
  card: {
    width: '100%',
    aspectRatio: 0.5625,
    marginBottom: 2,
    overflow: 'hidden',
    backgroundColor: '#1F1F24',
  },
  pressed: { opacity: 0.92 },
  name: { fontWeight: '700', color: '#FFFFFF' },
  introduction: { color: 'rgba(255, 255, 255, 0.86)' },
  meta: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  metaText: { color: FAINT_WHITE },
  author: { flex: 1, marginLeft: 6, textAlign: 'right' },
});
