import { StyleSheet, Text, View } from 'react-native';
import { SwitchExt } from '@/ui/controls/SwitchExt';
import { useTheme } from '@/ui/theme/useTheme';

type VideoToggleRowProps = {
  title: string;
  subtitle: string;
  value: boolean;
  onChange: (value: boolean) => void;
};

export const renderVideoToggleRow = (row: VideoToggleRowProps) => <VideoToggleRow {...row} />;

function VideoToggleRow({ title, subtitle, value, onChange }: VideoToggleRowProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={[styles.title, { color: colors.onSurface }]}>{title}</Text>
        <Text numberOfLines={2} style={[styles.subtitle, { color: colors.textSecondaryOnLight }]}>
          {subtitle}
        </Text>
      </View>
      <SwitchExt isOn={value} accessibilityLabel={title} onPress={() => onChange(!value)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingVertical: 8,
    paddingHorizontal: 16,
  },
  texts: { flex: 1 },
  title: { fontSize: 15, lineHeight: 22, fontWeight: '600' },
  subtitle: { fontSize: 13, lineHeight: 20 },
});
