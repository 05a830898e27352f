import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ClickableInfoTooltip } from '@/ui/display/ClickableInfoTooltip';
import { creationFormSharedStyles } from './creationFormSharedStyles';

type FormSectionProps = {
  title: string;
  /** A short muted remark after the title. */
  titleMark?: string;
  required?: boolean;
  /** An explanation that opens from an icon. */
  tipText?: string;
  /** Shown at the right end of the title row. */
  trailing?: ReactNode;
  children: ReactNode;
};

export function FormSection({
  title,
  titleMark,
  required = false,
  tipText,
  trailing,
  children,
}: FormSectionProps) {
  return (
    <View style={creationFormSharedStyles.section}>
      <View style={creationFormSharedStyles.sectionTitleRow}>
        <Text
          accessibilityRole="header"
          style={[creationFormSharedStyles.sectionTitle, styles.title]}
        >
          {title}
          {titleMark && <Text style={creationFormSharedStyles.optionalMark}> {titleMark}</Text>}
          {required && <Text style={creationFormSharedStyles.requiredMark}> (*必填)</Text>}
        </Text>
        {tipText && (
          <ClickableInfoTooltip
            text={tipText}
            placement="top"
            accessibilityLabel={`${title}填写说明`}
            triggerStyle={styles.tip}
          />
        )}
        {trailing && <View style={styles.trailing}>{trailing}</View>}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { flexShrink: 1 },
  // The icon's touch area is taller than the title. The negative margin keeps it from pushing the
  // content down.
  tip: { marginVertical: -3, marginLeft: -4 },
  trailing: { marginLeft: 'auto' },
});
