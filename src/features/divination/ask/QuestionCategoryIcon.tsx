import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { QuestionCategory } from '@/shared/divination/vocabulary';

const QUESTION_CATEGORY_ICONS: Record<QuestionCategory, string> = {
  LOVE: '💖',
  CAREER: '💼',
  HEALTH: '\u2764\uFE0F\u200D\u{1FA79}',
  ACADEMY: '📚',
  FINANCE: '💰',
  SPIRITUAL_EXPLORE: '\u{1F9D8}\u200D\u2640\uFE0F',
  RELATIONSHIP: '🤝',
  PERSONAL_GROWTH: '🌱',
  SPECIAL_EVENT: '🎯',
  OTHER: '✨',
};

type QuestionCategoryIconProps = {
  questionCategory?: QuestionCategory | null;
  textStyle?: StyleProp<TextStyle>;
};

export function QuestionCategoryIcon({ questionCategory, textStyle }: QuestionCategoryIconProps) {
  return (
    <Text style={[styles.icon, textStyle]}>
      {QUESTION_CATEGORY_ICONS[questionCategory || QuestionCategory.OTHER]}
    </Text>
  );
}

const styles = StyleSheet.create({ icon: { fontSize: 22, lineHeight: 26 } });
