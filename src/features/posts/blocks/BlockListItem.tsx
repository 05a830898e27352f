import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { dayjs } from '@/shared/dates';
import type { BlockedType, BlockRecord } from '@/shared/social/blocks';
import { ownValue } from '@/shared/util/values';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { useTheme } from '@/ui/theme/useTheme';
import { removeBlock } from './removeBlock';

type TypeLabel = { label: string; icon: MaterialIconName };

const TYPE_LABELS: Record<BlockedType, TypeLabel> = {
  confession: { label: '帖子', icon: 'file-document-outline' },
  comment: { label: '评论', icon: 'comment-outline' },
  user: { label: '用户', icon: 'account-outline' },
};
const UNKNOWN_TYPE: TypeLabel = { label: '未知类型', icon: 'cancel' };

type BlockListItemProps = { item: BlockRecord; onAfterDelete: () => void };

export function BlockListItem({ item, onAfterDelete }: BlockListItemProps) {
  const { colors } = useTheme();
  const guard = usePressGuard();
  const [isRemoving, setIsRemoving] = useState(false);
  const { blocked_type, blocked_id, blocked_snapshot, created_at } = item;
  const { label, icon } = ownValue(TYPE_LABELS, blocked_type) ?? UNKNOWN_TYPE;

  const remove = async () => {
    setIsRemoving(true);
    const isRemoved = await removeBlock(item);
    setIsRemoving(false);
    if (isRemoved) onAfterDelete();
  };

  return (
    <View
      style={[styles.card, { borderColor: colors.outlineLight, backgroundColor: colors.surface }]}
    >
      <View style={styles.head}>
        <Icon name={icon} size={20} color={colors.primary} />
        <Text style={[styles.type, { color: colors.onSurface }]}>{label}</Text>
        <Text style={[styles.time, { color: colors.textTertiaryOnLight }]}>
          {dayjs(created_at).format('YYYY-MM-DD HH:mm')}
        </Text>
      </View>
      <Text style={[styles.snapshot, { color: colors.textPrimaryOnLight }]}>
        {blocked_snapshot}
      </Text>
      <TrackReport
        name="取消屏蔽"
        event={TrackEventType.Click}
        extra={{ blocked_type, blocked_id }}
      >
        <PressableExt
          accessibilityState={{ busy: isRemoving }}
          disabled={isRemoving}
          onPress={() => guard(remove)}
          style={[styles.button, { borderColor: colors.primary }, isRemoving && styles.busy]}
        >
          <Text style={[styles.buttonLabel, { color: colors.primary }]}>
            {isRemoving ? '取消中...' : '取消屏蔽'}
          </Text>
        </PressableExt>
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginHorizontal: 16,
    marginBottom: 8,
    padding: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 12,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  type: { flex: 1, fontSize: 15, lineHeight: 22, fontWeight: '600' },
  time: { fontSize: 12, lineHeight: 18 },
  snapshot: { fontSize: 15, lineHeight: 22 },
  button: {
    alignSelf: 'flex-end',
    // Keeps the width when the label changes.
    minWidth: 96,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 22,
  },
  busy: { opacity: 0.6 },
  buttonLabel: { fontSize: 15, lineHeight: 22 },
});
