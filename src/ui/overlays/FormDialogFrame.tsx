import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { useTheme } from '@/ui/theme/useTheme';
import { DialogFrame } from './DialogFrame';

type FormDialogFrameProps = {
  isOpen: boolean;
  onDismiss: () => void;
  label: string;
  title?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  /** The buttons, aligned to the right. */
  actions: ReactNode;
  children: ReactNode;
};

/** A dialog with a form. Content that doesn't fit above the keyboard scrolls. */
export function FormDialogFrame({
  isOpen,
  onDismiss,
  label,
  title,
  titleStyle,
  style,
  bodyStyle,
  actions,
  children,
}: FormDialogFrameProps) {
  const { colors } = useTheme();
  return (
    <DialogFrame
      isOpen={isOpen}
      onDismiss={onDismiss}
      label={label}
      style={[
        styles.card,
        { borderColor: colors.outline, backgroundColor: colors.surfaceElevated },
        style,
      ]}
    >
      {title && (
        <Text
          accessibilityRole="header"
          style={[styles.title, { color: colors.onSurface }, titleStyle]}
        >
          {title}
        </Text>
      )}
      <ScrollViewExt nestedScrollEnabled style={[styles.body, bodyStyle]}>
        {children}
      </ScrollViewExt>
      <View style={styles.actions}>{actions}</View>
    </DialogFrame>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 24,
    paddingTop: 20,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 12,
  },
  title: {
    marginBottom: 16,
    paddingHorizontal: 20,
    fontSize: 18,
    lineHeight: 24,
    fontWeight: '600',
    textAlign: 'center',
  },
  body: { flexGrow: 0, flexShrink: 1, paddingHorizontal: 20 },
  actions: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: 4,
    paddingHorizontal: 12,
    paddingVertical: 12,
  },
});
