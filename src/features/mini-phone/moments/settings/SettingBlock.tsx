import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { SwitchExt } from '@/ui/controls/SwitchExt';
import { useTheme } from '@/ui/theme/useTheme';

type SettingBlockProps = {
  title: string;
  titleHint?: string;
  description: string;
  enabled: boolean;
  onToggle: (value: boolean) => void;
  /** Further options, which only apply while the setting is on. */
  children?: ReactNode;
};

export function SettingBlock({
  title,
  titleHint,
  description,
  enabled,
  onToggle,
  children,
}: SettingBlockProps) {
  const { colors } = useTheme();
  return (
    <View
      style={[
        styles.block,
        { borderColor: colors.outlineLight, backgroundColor: colors.background },
      ]}
    >
      <View style={styles.head}>
        <View style={styles.titles}>
          <Text style={[styles.title, { color: colors.onSurface }]}>{title}</Text>
          {titleHint && (
            <Text style={[styles.hint, { color: colors.textTertiaryOnLight }]}>{titleHint}</Text>
          )}
        </View>
        <TrackReport name={`切换${title}`} event={TrackEventType.Click}>
          <SwitchExt accessibilityLabel={title} isOn={enabled} onPress={() => onToggle(!enabled)} />
        </TrackReport>
      </View>
      <Text style={[styles.description, { color: colors.textSecondaryOnLight }]}>
        {description}
      </Text>
      {enabled && children}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { padding: 14, borderWidth: StyleSheet.hairlineWidth, borderRadius: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: -8 },
  titles: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  hint: { fontSize: 12, lineHeight: 18 },
  description: { fontSize: 13, lineHeight: 20 },
});
