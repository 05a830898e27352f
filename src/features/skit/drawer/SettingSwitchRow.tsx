import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { SwitchExt, type SwitchLook } from '@/ui/controls/SwitchExt';
import { useTheme } from '@/ui/theme/useTheme';
import { settingRowStyles } from './settingRowStyles';

type SettingSwitchRowProps = {
  label: string;
  value: boolean;
  /** Requests a change. The parent updates `value`. */
  onValueChange: (value: boolean) => void;
  last?: boolean;
  /** The name used in analytics. Without it, the switch isn't tracked. */
  trackName?: string;
};

const SWITCH_LOOK: SwitchLook = {
  on: { track: '#E8E8EA', thumb: '#FFFFFF' },
  off: { track: 'rgba(255,255,255,0.18)', thumb: '#A4A4A8' },
  scale: 0.64,
};

export function SettingSwitchRow({
  label,
  value,
  onValueChange,
  last = false,
  trackName,
}: SettingSwitchRowProps) {
  const { colors } = useTheme();
  return (
    <View
      style={[
        settingRowStyles.row,
        !last && [settingRowStyles.divider, { borderBottomColor: colors.divider }],
      ]}
    >
      <Text style={[settingRowStyles.label, styles.label, { color: colors.onSurface }]}>
        {label}
      </Text>
      <TrackReport
        name={trackName ?? label}
        enabled={trackName !== undefined}
        event={[TrackEventType.Expose, TrackEventType.Click]}
      >
        <SwitchExt
          accessibilityLabel={label}
          isOn={value}
          onPress={() => onValueChange(!value)}
          look={SWITCH_LOOK}
        />
      </TrackReport>
    </View>
  );
}

const styles = StyleSheet.create({ label: { flex: 1 } });
