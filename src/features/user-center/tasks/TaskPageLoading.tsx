import { StyleSheet, View } from 'react-native';
import { LateSpinner } from '@/ui/controls/LateSpinner';

export function TaskPageLoading() {
  return (
    <View style={styles.area}>
      <LateSpinner size="large" />
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1, justifyContent: 'center' } });
