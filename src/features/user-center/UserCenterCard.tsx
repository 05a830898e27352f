import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { USER_CENTER_COLORS } from './userCenterColors';

type UserCenterCardProps = {
  /** A string is shown as a heading, any other node as it is. */
  title: ReactNode;
  /** Shown to the right of the title. */
  right?: ReactNode;
  children?: ReactNode;
};

export function UserCenterCard({ title, right, children }: UserCenterCardProps) {
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        {typeof title === 'string' ? (
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        ) : (
          title
        )}
        {right}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 12,
    backgroundColor: USER_CENTER_COLORS.surface,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 32,
  },
  title: {
    flexShrink: 1,
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    color: USER_CENTER_COLORS.textStrong,
  },
});
