import { StyleSheet, Text, View } from 'react-native';
import { ColorTone } from '@/shared/color-tone';
import { ActivityIndicatorExt } from '@/ui/controls/ActivityIndicatorExt';

type ChatTranslationProps = { text?: string; loading?: boolean; tone?: ColorTone };

export function ChatTranslation({
  text,
  loading = false,
  tone = ColorTone.Light,
}: ChatTranslationProps) {
  if (!loading && !text) return null;
  const styles = getChatTranslationStyles(tone);
  return (
    <View style={styles.block}>
      <View style={styles.divider} />
      {loading ? (
        <View style={styles.loadingRow}>
          <ActivityIndicatorExt size="small" color={getChatTranslationLoadingColor(tone)} />
          <Text style={styles.loadingText}>翻译中</Text>
        </View>
      ) : (
        <Text style={styles.text}>{text}</Text>
      )}
    </View>
  );
}

const LOADING_COLORS = { light: '#7B8794', dark: 'rgba(255, 255, 255, 0.55)' } as const;

export function getChatTranslationLoadingColor(tone: ColorTone): string {
  return tone === ColorTone.Dark ? LOADING_COLORS.dark : LOADING_COLORS.light;
}

const lightStyles = StyleSheet.create({
  block: { marginTop: 10 },
  divider: { height: 1, marginBottom: 8, backgroundColor: 'rgba(0, 0, 0, 0.10)' },
  text: { fontSize: 15, lineHeight: 21, color: '#000000' },
  loadingRow: { minHeight: 21, flexDirection: 'row', alignItems: 'center', gap: 6 },
  loadingText: { fontSize: 14, lineHeight: 21, color: LOADING_COLORS.light },
});

const darkStyles = StyleSheet.create({
  block: { marginTop: 8 },
  divider: {
    height: StyleSheet.hairlineWidth,
    marginBottom: 6,
    backgroundColor: 'rgba(255, 255, 255, 0.18)',
  },
  text: { fontSize: 13, lineHeight: 18, color: 'rgba(255, 255, 255, 0.78)' },
  loadingRow: { minHeight: 18, flexDirection: 'row', alignItems: 'center', gap: 6 },
  loadingText: { fontSize: 13, lineHeight: 18, color: LOADING_COLORS.dark },
});

export function getChatTranslationStyles(tone: ColorTone) {
  return tone === ColorTone.Dark ? darkStyles : lightStyles;
}
