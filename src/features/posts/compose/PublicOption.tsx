import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ClickableInfoTooltip } from '@/ui/display/ClickableInfoTooltip';
import { useTheme } from '@/ui/theme/useTheme';

const LABEL = 'Make it public';

type PublicOptionProps = { isPublic: boolean; disabled: boolean; onToggle: () => void };

export function PublicOption({ isPublic, disabled, onToggle }: PublicOptionProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <TrackReport name="切换帖子公开状态" event={TrackEventType.Click}>
        <PressableExt
          accessibilityRole="checkbox"
          accessibilityLabel={LABEL}
          accessibilityState={{ checked: isPublic }}
          dismissKeyboard={false}
          disabled={disabled}
          onPress={onToggle}
          style={({ pressed }) => [styles.option, (pressed || disabled) && styles.faded]}
        >
          <Icon
            name={isPublic ? 'checkbox-marked' : 'checkbox-blank-outline'}
            size={20}
            color={isPublic ? colors.primary : colors.textTertiaryOnLight}
          />
          <Text style={[styles.label, { color: colors.textSecondaryOnLight }]}>{LABEL}</Text>
        </PressableExt>
      </TrackReport>
      <ClickableInfoTooltip
        text="If unchecked, only you can see it."
        iconName="help-circle-outline"
        iconColor={colors.textTertiaryOnLight}
        accessibilityLabel="About the public option"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  option: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  faded: { opacity: 0.6 },
  label: { fontSize: 13, lineHeight: 20 },
});
