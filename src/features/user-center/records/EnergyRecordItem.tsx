import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { EnergyLogEntry } from '@/shared/energy/ledger';
import { ownValue } from '@/shared/util/values';
import { Icon } from '@/ui/controls/Icon';
import { BusinessBadge, BusinessBadgeScene } from '@/ui/display/BusinessBadge';
import { RelativeTime } from '@/ui/display/RelativeTime';
import { useTheme } from '@/ui/theme/useTheme';
import { describeEnergyLog } from './describeEnergyLog';
import { ENERGY_LOG_TYPE_ICON } from './energyLogIcons';

const DEBIT_COLOR = '#E85D4C';
const CREDIT_BOX = { icon: '#D4A017', background: '#FFF6E0' };
const DEBIT_BOX = { icon: DEBIT_COLOR, background: '#FFECEC' };

export const EnergyRecordItem = memo(function EnergyRecordItem({ item }: { item: EnergyLogEntry }) {
  const { colors } = useTheme();
  const { title, badge, workName, usage, amount, balance } = describeEnergyLog(item);
  const isCredit = item.amount > 0;
  const box = isCredit ? CREDIT_BOX : DEBIT_BOX;
  const icon = ownValue(ENERGY_LOG_TYPE_ICON, item.type);
  const noteStyle = [styles.note, { color: colors.textSecondaryOnLight }];
  const faintStyle = [styles.faint, { color: colors.textTertiaryOnLight }];

  return (
    <View style={[styles.row, { backgroundColor: colors.surface }]}>
      <View style={[styles.box, { backgroundColor: box.background }]}>
        {icon && <Icon family="ionicons" name={icon} size={22} color={box.icon} />}
      </View>
      <View style={styles.body}>
        <View style={styles.titleRow}>
          {title !== '' && (
            <Text numberOfLines={1} style={[styles.title, { color: colors.onSurface }]}>
              {title}
            </Text>
          )}
          {badge !== '' && (
            <BusinessBadge scene={BusinessBadgeScene.PricingBenefit} label={badge} />
          )}
        </View>
        {workName !== '' && (
          <Text numberOfLines={1} style={noteStyle}>
            {`作品名: ${workName}`}
          </Text>
        )}
        {usage !== '' && <Text style={noteStyle}>{usage}</Text>}
        <RelativeTime timestamp={item.created_at} locale="zh" style={faintStyle} />
      </View>
      <View style={styles.value}>
        <Text style={[styles.amount, { color: isCredit ? colors.primary : DEBIT_COLOR }]}>
          {amount}
        </Text>
        <Text style={faintStyle}>{`余额 ${balance}`}</Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    marginBottom: 8,
    padding: 12,
    borderRadius: 12,
  },
  box: { width: 44, height: 44, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  body: { flex: 1, minWidth: 0, gap: 2 },
  titleRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  title: { flexShrink: 1, fontSize: 15, lineHeight: 22, fontWeight: '600' },
  note: { fontSize: 13, lineHeight: 18 },
  faint: { fontSize: 12, lineHeight: 18 },
  // Never shrinks, so that a long title is cut off instead of the amount.
  value: { flexShrink: 0, alignItems: 'flex-end' },
  amount: { fontSize: 17, lineHeight: 24, fontWeight: '600' },
});
