import { StyleSheet, Text, View } from 'react-native';
import { useTrackReport } from '@/platform/analytics/useTrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { REPORT_REASON_LABELS, type ReportReason } from '@/shared/social/moderation';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

type ReportReasonRowProps = {
  reason: ReportReason;
  isSelected: boolean;
  onSelect: (reason: ReportReason) => void;
};

export function ReportReasonRow({ reason, isSelected, onSelect }: ReportReasonRowProps) {
  const trackReport = useTrackReport();
  const label = REPORT_REASON_LABELS[reason];
  return (
    <TouchableOpacityExt
      accessibilityRole="radio"
      accessibilityLabel={label}
      accessibilityState={{ selected: isSelected }}
      style={styles.row}
      onPress={() => {
        trackReport({ event: TrackEventType.Click, name: '选择举报原因', extra: { reason } });
        onSelect(reason);
      }}
    >
      <View style={[styles.box, isSelected && styles.selectedBox]}>
        {isSelected && <Icon name="check" size={16} color={colors.onPrimary} />}
      </View>
      <Text style={styles.label}>{label}</Text>
    </TouchableOpacityExt>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  box: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.outline,
  },
  selectedBox: { borderColor: colors.primary, backgroundColor: colors.primary },
  label: { fontSize: 15, color: colors.textPrimaryOnLight },
});
