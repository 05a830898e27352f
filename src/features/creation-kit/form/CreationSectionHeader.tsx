import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ClickableInfoTooltip } from '@/ui/display/ClickableInfoTooltip';
import { useTheme } from '@/ui/theme/useTheme';
import { creationFormSharedStyles } from './creationFormSharedStyles';

type SectionAction = { label: string; onPress: () => void; disabled?: boolean };

type CreationSectionHeaderProps = {
  title: string;
  selectedCount: number;
  onClear: () => void;
  disabled?: boolean;
  tipText: string;
  required?: boolean;
  titleMark?: string;
  actions: SectionAction[];
};

/** The header of a section in which the user picks items. */
export function CreationSectionHeader({
  title,
  selectedCount,
  onClear,
  disabled = false,
  tipText,
  required = false,
  titleMark,
  actions,
}: CreationSectionHeaderProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <View style={styles.titleCluster}>
        <Text accessibilityRole="header" style={creationFormSharedStyles.sectionTitle}>
          {`${title}（${selectedCount}）`}
        </Text>
        <View style={styles.marks}>
          {titleMark && <Text style={creationFormSharedStyles.optionalMark}>{titleMark}</Text>}
          {required && <Text style={creationFormSharedStyles.requiredMark}>(*必填)</Text>}
          <ClickableInfoTooltip
            text={tipText}
            placement="top"
            accessibilityLabel={`${title}说明`}
            iconColor={colors.textMuted}
          />
        </View>
      </View>
      {actions.map((action) => (
        <HeaderAction
          key={action.label}
          {...action}
          disabled={disabled || action.disabled}
          trackName={action.label}
          color={colors.primary}
        />
      ))}
      <HeaderAction
        label="清空"
        trackName={`清空${title}`}
        disabled={disabled || selectedCount === 0}
        onPress={onClear}
        color={colors.textSecondaryOnLight}
      />
    </View>
  );
}

function HeaderAction({
  label,
  trackName,
  disabled,
  onPress,
  color,
}: SectionAction & { trackName: string; color: string }) {
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <PressableExt
        accessibilityLabel={trackName}
        disabled={disabled}
        onPress={onPress}
        style={({ pressed }) => [
          styles.action,
          pressed && styles.pressed,
          disabled && styles.disabled,
        ]}
      >
        <Text style={[styles.actionText, { color }]}>{label}</Text>
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  // If the marks don't fit next to the title, they wrap to the next line together.
  titleCluster: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 4,
  },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  action: { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  actionText: { fontSize: 15, lineHeight: 22 },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.4 },
});
