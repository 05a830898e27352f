import { StyleSheet, Text } from 'react-native';

export function WechatMenuFooter({ label }: { label: string }) {
  return (
    <Text accessibilityRole="text" style={styles.caption}>
      {label}
    </Text>
  );
}

const styles = StyleSheet.create({
  caption: {
    paddingTop: 6,
    paddingHorizontal: 12,
    paddingBottom: 8,
    fontSize: 11,
    lineHeight: 15,
    textAlign: 'center',
    color: 'rgba(60, 60, 67, 0.45)',
    pointerEvents: 'none',
  },
});
