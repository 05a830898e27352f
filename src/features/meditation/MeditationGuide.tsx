import { StyleSheet, Text, View } from 'react-native';
import { sharedConfig } from '@/shared/config/settings';
import { useTheme } from '@/ui/theme/useTheme';

const STEPS = [
  'Take a deep breath and relax.',
  'Focus on your breath and let your thoughts go.',
  'Press and hold the button to begin.',
];

export function MeditationGuide() {
  const { colors } = useTheme();
  return (
    <View style={styles.guide}>
      <Text accessibilityRole="header" style={[styles.title, { color: colors.textPrimaryOnLight }]}>
        Meditate to gain energy
      </Text>
      {STEPS.map((step) => (
        <Text key={step} style={[styles.step, { color: colors.textSecondaryOnLight }]}>
          {step}
        </Text>
      ))}
      <Text style={[styles.hint, { color: colors.textTertiaryOnLight }]}>
        {`After ${sharedConfig.meditation.dailyLimit} meditations a day you gain less energy.`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  guide: { alignItems: 'center' },
  title: { marginBottom: 12, fontSize: 24, lineHeight: 32, fontWeight: '600', textAlign: 'center' },
  step: { fontSize: 15, lineHeight: 24, textAlign: 'center' },
  hint: { marginTop: 8, fontSize: 12, lineHeight: 18, fontStyle: 'italic', textAlign: 'center' },
});
