import { StyleSheet, Text } from 'react-native';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { useTheme } from '@/ui/theme/useTheme';
import { settingRowStyles } from './settingRowStyles';

type SettingLinkRowProps = {
  label: string;
  value?: string;
  last?: boolean;
  /** Further taps are ignored until the returned promise settles. */
  onPress?: () => unknown;
  danger?: boolean;
};

const DANGER_COLOR = '#FF6B73';

export function SettingLinkRow({
  label,
  value,
  last = false,
  onPress,
  danger = false,
}: SettingLinkRowProps) {
  const { colors } = useTheme();
  const guard = usePressGuard();
  return (
    <PressableExt
      accessibilityLabel={label}
      onPress={onPress && (() => void guard(onPress))}
      style={[
        settingRowStyles.row,
        !last && [settingRowStyles.divider, { borderBottomColor: colors.divider }],
      ]}
    >
      <Text
        numberOfLines={1}
        style={[settingRowStyles.label, { color: danger ? DANGER_COLOR : colors.onSurface }]}
      >
        {label}
      </Text>
      <Text numberOfLines={1} style={[styles.value, { color: colors.textMuted }]}>
        {value}
      </Text>
      <Icon
        name="chevron-right"
        size={20}
        color={colors.textMuted}
        style={settingRowStyles.chevron}
      />
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  value: { flex: 1, fontSize: 13, lineHeight: 20, textAlign: 'right' },
});
