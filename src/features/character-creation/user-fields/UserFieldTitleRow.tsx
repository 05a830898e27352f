import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { ClickableInfoTooltip } from '@/ui/display/ClickableInfoTooltip';

type UserFieldTitleRowProps = {
  label: string;
  required?: boolean;
  hint?: string;
  titleMark?: string;
  trailing?: ReactNode;
};

export function UserFieldTitleRow({
  label,
  required = false,
  hint,
  titleMark,
  trailing,
}: UserFieldTitleRowProps) {
  return (
    <View style={styles.row}>
      <View style={styles.cluster}>
        <Text style={creationFormSharedStyles.sectionTitle}>{label}</Text>
        {titleMark && <Text style={creationFormSharedStyles.optionalMark}>{titleMark}</Text>}
        {required && <Text style={creationFormSharedStyles.requiredMark}>(*必填)</Text>}
        {hint && (
          <ClickableInfoTooltip
            text={hint}
            placement="top"
            accessibilityLabel={`${label}填写说明`}
          />
        )}
      </View>
      {trailing}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  cluster: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
});
