import { memo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { TransferValue } from '@/shared/chat/message-content';
import { trimText } from '@/shared/util/text';
import { toFiniteNumberOrNull } from '@/shared/util/values';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useBubbleMediaPressHandlers } from '../menu/useBubbleMediaPressHandlers';
import { TransferDetailSheet } from './TransferDetailSheet';

const NONE = '—';

type BubbleTransferProps = {
  value: TransferValue | null | undefined;
  /** When the message was created, in UTC+8. */
  transferTime?: string;
};

export const BubbleTransfer = memo(function BubbleTransfer({
  value,
  transferTime,
}: BubbleTransferProps) {
  const [isDetailOpen, setIsDetailOpen] = useState(false);
  const handlers = useBubbleMediaPressHandlers({ onPress: () => setIsDetailOpen(true) });
  const amount = (toFiniteNumberOrNull(value?.amount) ?? 0).toFixed(2);
  const remark = trimText(value?.remark) || NONE;
  return (
    <>
      <TrackReport name="查看转账详情" event={TrackEventType.Click}>
        <PressableExt style={styles.card} {...handlers}>
          <View style={styles.row}>
            <View style={styles.badge}>
              <Icon name="swap-horizontal-circle-outline" size={32} color="#FFFFFF" />
            </View>
            <View style={styles.column}>
              <Text style={styles.amount}>¥{amount}</Text>
              <Text style={styles.remark} numberOfLines={2}>
                {remark}
              </Text>
            </View>
          </View>
          <Text style={styles.label}>转账</Text>
        </PressableExt>
      </TrackReport>
      <TransferDetailSheet
        visible={isDetailOpen}
        amount={amount}
        remark={remark}
        time={trimText(transferTime) || NONE}
        onClose={() => setIsDetailOpen(false)}
      />
    </>
  );
});

const styles = StyleSheet.create({
  card: {
    width: 240,
    marginTop: 4,
    paddingHorizontal: 12,
    paddingTop: 12,
    paddingBottom: 6,
    borderRadius: 4,
    backgroundColor: '#FF9800',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  badge: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: '#FF9800',
  },
  column: { flex: 1, gap: 2 },
  amount: { fontSize: 16, lineHeight: 22, color: '#FFFFFF' },
  remark: { fontSize: 14, lineHeight: 19, color: 'rgba(255, 255, 255, 0.8)' },
  label: {
    marginTop: 10,
    paddingTop: 5,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: 'rgba(255, 255, 255, 0.35)',
    fontSize: 13,
    lineHeight: 18,
    color: 'rgba(255, 255, 255, 0.7)',
  },
});
