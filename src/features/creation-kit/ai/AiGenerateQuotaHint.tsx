import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { useTheme } from '@/ui/theme/useTheme';
import { formatAiGenerateQuotaPlainText } from './formatAiGenerateQuotaPlainText';
import { useGenerateQuota } from './useGenerateQuota';

type AiGenerateQuotaHintProps = { kind?: AiGenerateMediaKind; style?: StyleProp<TextStyle> };

/** Shows how many free uses of one kind of generation are left this month. */
export function AiGenerateQuotaHint({
  kind = AiGenerateMediaKind.Text,
  style,
}: AiGenerateQuotaHintProps) {
  const { colors } = useTheme();
  return (
    <Text textBreakStrategy="balanced" style={[styles.hint, { color: colors.textMuted }, style]}>
      {formatAiGenerateQuotaPlainText(useGenerateQuota(kind), kind)}
    </Text>
  );
}

const styles = StyleSheet.create({ hint: { flexShrink: 1, fontSize: 12, lineHeight: 18 } });
