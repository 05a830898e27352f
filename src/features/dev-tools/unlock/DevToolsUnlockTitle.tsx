import { StyleSheet, Text } from 'react-native';
import { DevToolsUnlockHotspot } from './DevToolsUnlockHotspot';

/** A page title that unlocks the developer tools after ten quick taps. */
export function DevToolsUnlockTitle({ title }: { title: string }) {
  return (
    <DevToolsUnlockHotspot>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
    </DevToolsUnlockHotspot>
  );
}

const styles = StyleSheet.create({
  title: {
    fontSize: 18,
    lineHeight: 24,
    fontWeight: '600',
    textAlign: 'center',
    color: '#000000',
  },
});
