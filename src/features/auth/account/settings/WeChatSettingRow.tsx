import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { isTrimmedEmpty } from '@/shared/util/text';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { UnreadCountBadge } from '@/ui/display/UnreadCountBadge';
import { COLORS, styles } from '../accountStyles';

type WeChatSettingRowProps = {
  label: string;
  value?: string | null;
  /** Shown instead of `value`. */
  valueNode?: ReactNode;
  /** Without it, the row can't be tapped. */
  onPress?: () => void;
  /** The row opens a page and shows no value. */
  navOnly?: boolean;
  labelWide?: boolean;
  tall?: boolean;
  badgeCount?: number;
  isLast?: boolean;
};

export function WeChatSettingRow({
  label,
  value,
  valueNode,
  onPress,
  navOnly = false,
  labelWide = false,
  tall = false,
  badgeCount = 0,
  isLast = false,
}: WeChatSettingRowProps) {
  const content = (
    <>
      <Text
        numberOfLines={1}
        style={[styles.label, labelWide && styles.wideLabel, navOnly && styles.navLabel]}
      >
        {label}
      </Text>
      {!navOnly && (
        <View style={styles.valueArea}>{valueNode ?? <SettingValue value={value} />}</View>
      )}
      <UnreadCountBadge count={badgeCount} />
    </>
  );
  return (
    <>
      {onPress ? (
        <TrackReport name={`设置项:${label}`} event={TrackEventType.Click}>
          <PressableExt
            onPress={onPress}
            style={({ pressed }) => [
              styles.row,
              tall && styles.tallRow,
              pressed && styles.rowPressed,
            ]}
          >
            {content}
            <Icon name="chevron-right" size={22} color={COLORS.chevron} style={styles.chevron} />
          </PressableExt>
        </TrackReport>
      ) : (
        <View style={[styles.row, tall && styles.tallRow]}>{content}</View>
      )}
      {!isLast && <View style={styles.divider} />}
    </>
  );
}

export function SettingValue({ value }: { value: string | null | undefined }) {
  return (
    <Text numberOfLines={1} style={styles.value}>
      {isTrimmedEmpty(value) ? '未设置' : value}
    </Text>
  );
}
