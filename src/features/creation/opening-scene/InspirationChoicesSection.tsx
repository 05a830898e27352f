import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { type AgentPrologue, SKIT_INSPIRATION_OPTION_MAX_LEN } from '@/shared/creation/types';
import { useTheme } from '@/ui/theme/useTheme';
import { StringListEditor } from './StringListEditor';

type ChoicesKey = keyof Pick<AgentPrologue, 'direction_choices' | 'dialogue_choices'>;

type InspirationChoicesSectionProps = {
  directionChoices?: readonly string[];
  dialogueChoices?: readonly string[];
  onChange: (key: ChoicesKey, choices: string[]) => void;
  disabled?: boolean;
};

/** Edits the suggestions that a player can pick instead of typing the first turn. */
export const InspirationChoicesSection = memo(function InspirationChoicesSection({
  directionChoices,
  dialogueChoices,
  onChange,
  disabled = false,
}: InspirationChoicesSectionProps) {
  const { colors } = useTheme();
  const lists = [
    {
      key: 'direction_choices',
      title: '剧情走向',
      values: directionChoices,
      placeholder: '例如：沈砚先养好伤，再等待复仇的机会',
    },
    {
      key: 'dialogue_choices',
      title: '对白',
      values: dialogueChoices,
      placeholder: '例如：(缓缓抬起头)何意味？',
    },
  ] as const;

  return (
    <FormSection title="灵感选项" titleMark={`（每项最多${SKIT_INSPIRATION_OPTION_MAX_LEN}字）`}>
      {lists.map(({ key, title, values, placeholder }) => (
        <View key={key} style={styles.list}>
          <Text style={[styles.title, { color: colors.textSecondaryOnLight }]}>{title}</Text>
          <StringListEditor
            values={values}
            onChange={(choices) => onChange(key, choices)}
            maxLength={SKIT_INSPIRATION_OPTION_MAX_LEN}
            placeholder={placeholder}
            accessibilityLabel={title}
            disabled={disabled}
          />
        </View>
      ))}
    </FormSection>
  );
});

const styles = StyleSheet.create({
  list: { gap: 8 },
  title: { fontSize: 15, lineHeight: 22 },
});
