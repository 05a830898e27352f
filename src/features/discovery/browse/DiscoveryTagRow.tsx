import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { PageShield } from '@/ui/overlays/PageShield';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { COLLAPSED_TAG_COUNT, canExpandTags, resolveShownTags } from './shownTags';
import { TAGS_QUERY } from './tagsQuery';

type DiscoveryTagRowProps = {
  selectedId: string | null;
  /** Receives null for "all works". */
  onSelect: (tagId: string | null) => void;
};

export function DiscoveryTagRow({ selectedId, onSelect }: DiscoveryTagRowProps) {
  const { data: tags = [], isPending } = useQuery(TAGS_QUERY);
  const [toggleCount, setToggleCount] = useState(0);
  const isExpanded = toggleCount % 2 === 1;
  if (isPending) return <TagPlaceholders />;

  const { primary, surfaceMuted, onPrimary, textSecondaryOnLight } = CURRENT_THEME.colors;
  const renderChip = (tagId: string | null, label: string, extra: Record<string, unknown>) => {
    const selected = tagId === selectedId;
    return (
      <TrackReport key={tagId} name="筛选内容标签" event={TrackEventType.Click} extra={extra}>
        <TouchableOpacityExt
          accessibilityState={{ selected }}
          onPress={() => onSelect(tagId)}
          style={styles.box}
        >
          <View style={[styles.chip, { backgroundColor: selected ? primary : surfaceMuted }]}>
            <Text
              numberOfLines={1}
              style={[styles.label, { color: selected ? onPrimary : textSecondaryOnLight }]}
            >
              {label}
            </Text>
          </View>
        </TouchableOpacityExt>
      </TrackReport>
    );
  };

  return (
    <View style={styles.row}>
      {renderChip(null, '全部', { tag_id: null })}
      {resolveShownTags(tags, { selectedId, isExpanded }).map(({ tag_id, name }) =>
        renderChip(tag_id, `#${name}`, { tag_id, tag_name: name }),
      )}
      {canExpandTags(tags) && (
        <TouchableOpacityExt
          accessibilityState={{ expanded: isExpanded }}
          onPress={() => setToggleCount(toggleCount + 1)}
          style={[styles.box, styles.toggle]}
        >
          <Text style={styles.label}>{isExpanded ? '收起标签' : '展开标签'}</Text>
          <Icon
            name={isExpanded ? 'chevron-up' : 'chevron-down'}
            size={16}
            color={textSecondaryOnLight}
          />
        </TouchableOpacityExt>
      )}
      {/* The tags and the works move when the list opens or closes. Only the touched place ignores
          taps, so that the user can scroll at once. */}
      {toggleCount > 0 && <PageShield key={toggleCount} />}
    </View>
  );
}

/**
 * Reserves space for the tags, the "all" button and the toggle, so that the works below hardly move
 * when the tags load.
 */
function TagPlaceholders() {
  const boxes = Array.from({ length: COLLAPSED_TAG_COUNT + 2 }, (_, index) => `tag-${index}`);
  return (
    <View style={styles.row}>
      <Text style={styles.loading}>标签加载中…</Text>
      {boxes.map((box) => (
        <View key={box} style={[styles.box, styles.placeholder]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  loading: {
    position: 'absolute',
    fontSize: 13,
    lineHeight: 44,
    color: CURRENT_THEME.colors.textTertiaryOnLight,
  },
  /** The width of a tag with two characters. */
  placeholder: { width: 50 },
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  /** The touch area, which is taller than the visible chip. */
  box: { height: 44, minWidth: 44, maxWidth: '100%', justifyContent: 'center' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: 32,
    borderRadius: 16,
    paddingHorizontal: 8,
  },
  toggle: { flexDirection: 'row', alignItems: 'center', marginLeft: 4 },
  label: {
    flexShrink: 1,
    fontSize: 13,
    lineHeight: 18,
    color: CURRENT_THEME.colors.textSecondaryOnLight,
  },
});
