import { StyleSheet, Text, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ColorTone } from '@/shared/color-tone';
import { SystemBars } from '@/ui/chrome/SystemBars';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { FullscreenLayer } from '@/ui/overlays/FullscreenLayer';
import { useCloseWithPage } from '@/ui/overlays/useCloseWithPage';
import { CURRENT_THEME } from '@/ui/theme/theme';

type TransferDetailSheetProps = {
  visible: boolean;
  amount: string;
  remark: string;
  time: string;
  onClose: () => void;
};

export function TransferDetailSheet({
  visible,
  amount,
  remark,
  time,
  onClose,
}: TransferDetailSheetProps) {
  const { top } = useSafeAreaInsets();
  useCloseWithPage(onClose);
  return (
    <TrackReport name="转账详情弹框" event={TrackEventType.Expose} enabled={visible}>
      <ThemeProvider theme={CURRENT_THEME}>
        <FullscreenLayer
          visible={visible}
          onBack={onClose}
          style={[styles.page, { paddingTop: top + 8 }]}
        >
          <SystemBars tone={ColorTone.Dark} />
          <View style={styles.header}>
            <TrackReport name="关闭转账详情" event={TrackEventType.Click}>
              <PressableExt
                style={styles.headerButton}
                accessibilityLabel="关闭转账详情"
                onPress={onClose}
              >
                <Icon family="line" name="arrow-left" size={16} />
              </PressableExt>
            </TrackReport>
            <View style={styles.headerButton}>
              <Icon name="dots-horizontal" size={22} />
            </View>
          </View>
          <View style={styles.summary}>
            <View style={styles.badge}>
              <Icon name="check" size={32} color="#FFFFFF" />
            </View>
            <Text style={styles.status}>已收钱</Text>
            <View style={styles.amountRow}>
              <Text style={styles.currency}>¥</Text>
              <Text style={styles.amount} numberOfLines={1} adjustsFontSizeToFit>
                {amount}
              </Text>
            </View>
          </View>
          <View style={styles.details}>
            <DetailRow label="转账说明" value={remark} />
            <DetailRow label="转账时间" value={time} />
            <DetailRow label="收款时间" value={time} />
          </View>
        </FullscreenLayer>
      </ThemeProvider>
    </TrackReport>
  );
}

function DetailRow({ label, value }: { label: string; value: string }) {
  return (
    <View style={styles.detailRow}>
      <Text style={styles.detailLabel}>{label}</Text>
      <Text style={styles.detailValue} numberOfLines={4}>
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: '#FFFFFF' },
  header: { height: 44, flexDirection: 'row', justifyContent: 'space-between' },
  headerButton: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  summary: { alignItems: 'center', paddingTop: 32, paddingBottom: 36, paddingHorizontal: 24 },
  badge: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 32,
    backgroundColor: CURRENT_THEME.colors.primary,
  },
  status: { marginTop: 20, fontSize: 17, lineHeight: 24, color: '#000000' },
  amountRow: { flexDirection: 'row', alignItems: 'baseline', marginTop: 8 },
  currency: { fontSize: 36, fontWeight: '600', color: '#000000' },
  amount: { flexShrink: 1, fontSize: 60, color: '#000000' },
  details: {
    marginHorizontal: 24,
    paddingTop: 20,
    gap: 14,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: CURRENT_THEME.colors.divider,
  },
  detailRow: { flexDirection: 'row' },
  detailLabel: { width: 80, fontSize: 15, lineHeight: 21, color: '#888888' },
  detailValue: { flex: 1, fontSize: 15, lineHeight: 21, textAlign: 'right', color: '#000000' },
});
