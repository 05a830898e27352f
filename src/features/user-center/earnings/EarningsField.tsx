import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { useTheme } from '@/ui/theme/useTheme';

/** A single-line input of the earnings pages, labelled by its placeholder. */
export function EarningsField(props: ComponentProps<typeof TextInputExt.Native>) {
  const { colors } = useTheme();
  return (
    <TextInputExt.Native
      accessibilityLabel={props.placeholder}
      {...props}
      style={[styles.field, { backgroundColor: colors.surfaceMuted }, props.style]}
    />
  );
}

const styles = StyleSheet.create({
  field: {
    height: 44,
    paddingVertical: 0,
    paddingHorizontal: 16,
    borderRadius: 22,
    fontSize: 15,
  },
});
