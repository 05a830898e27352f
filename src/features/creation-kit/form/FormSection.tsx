import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { creationFormSharedStyles } from './creationFormSharedStyles';

type FormSectionProps = {
  title: string;
  /** Publishing asks for it. */
  required?: boolean;
  children: ReactNode;
};

export function FormSection({ title, required = false, children }: FormSectionProps) {
  return (
    <View style={creationFormSharedStyles.section}>
      <View style={creationFormSharedStyles.sectionTitleRow}>
        <Text accessibilityRole="header" style={creationFormSharedStyles.sectionTitle}>
          {title}
          {required && <Text style={creationFormSharedStyles.requiredMark}> (*必填)</Text>}
        </Text>
      </View>
      {children}
    </View>
  );
}
