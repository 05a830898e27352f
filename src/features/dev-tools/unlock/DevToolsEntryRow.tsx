import { router } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useDevToolsUnlocked } from './useDevToolsUnlockStore';

/** The settings row that opens the developer tools. Hidden until they are unlocked. */
export function DevToolsEntryRow() {
  if (!useDevToolsUnlocked()) return null;
  return (
    <>
      <View style={styles.divider} />
      <PressableExt
        onPress={() => router.navigate('/dev-tools')}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <Text style={styles.label}>开发者工具</Text>
      </PressableExt>
    </>
  );
}

const styles = StyleSheet.create({
  divider: { height: StyleSheet.hairlineWidth, marginLeft: 16, backgroundColor: '#E5E5E5' },
  row: {
    minHeight: 54,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
  pressed: { backgroundColor: '#ECECEC' },
  label: { fontSize: 17, lineHeight: 24, color: '#000000' },
});
