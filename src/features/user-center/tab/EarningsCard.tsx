import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { openOfficialCreatorEarningsHelp } from '@/platform/navigation/officialPages';
import { TrackEventType } from '@/shared/analytics/events';
import { EnergyPoolType } from '@/shared/energy/log-types';
import { Icon } from '@/ui/controls/Icon';
import { ClickableInfoTooltip } from '@/ui/display/ClickableInfoTooltip';
import { PillButton } from '../PillButton';
import { UserCenterCard } from '../UserCenterCard';
import { USER_CENTER_COLORS } from '../userCenterColors';
import { balanceCardStyles } from './balanceCardStyles';
import { PanelLink } from './PanelLink';

const openRecords = () =>
  router.navigate({ pathname: '/energy-records', params: { pool: EnergyPoolType.Earnings } });

const EARNINGS_ACTIONS = [
  {
    label: '换能量',
    trackName: '个人中心换能量',
    outlined: false,
    open: () => router.navigate('/user-earnings'),
  },
  {
    label: '提现',
    trackName: '个人中心提现',
    outlined: true,
    open: () => router.navigate('/user-earnings-withdraw'),
  },
];

export function EarningsCard({ figure }: { figure: string }) {
  return (
    <UserCenterCard
      title={
        <View style={styles.title}>
          <PanelLink
            label="我的收益"
            accessibilityLabel="我的收益，查看记录"
            trackName="个人中心收益标题"
            textStyle={balanceCardStyles.heading}
            onPress={openRecords}
          />
          <ClickableInfoTooltip
            iconSize={16}
            iconColor={USER_CENTER_COLORS.textSecondary}
            placement="bottom"
            accessibilityLabel="我的收益说明"
            text="别人使用您公开作品时，会相应给您分成。用于兑换能量，也可提现为人民币。"
          />
        </View>
      }
    >
      <View style={styles.row}>
        <View style={balanceCardStyles.balance}>
          <Icon family="ionicons" name="cash-outline" size={22} color="#D4A017" />
          <Text adjustsFontSizeToFit numberOfLines={1} style={balanceCardStyles.figure}>
            {figure}
          </Text>
        </View>
        <View style={styles.actions}>
          {EARNINGS_ACTIONS.map(({ label, trackName, outlined, open }) => (
            <TrackReport
              key={label}
              name={trackName}
              event={[TrackEventType.Expose, TrackEventType.Click]}
            >
              <PillButton label={label} outlined={outlined} onPress={open} />
            </TrackReport>
          ))}
        </View>
      </View>
      <View style={balanceCardStyles.links}>
        <PanelLink label="收益记录" trackName="个人中心收益记录" onPress={openRecords} />
        <PanelLink
          label="收益规则说明"
          trackName="个人中心收益规则说明"
          onPress={openOfficialCreatorEarningsHelp}
        />
      </View>
    </UserCenterCard>
  );
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  /** If the amount is long, the buttons wrap below it. */
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 },
  actions: { flexDirection: 'row', gap: 8, marginLeft: 'auto' },
});
