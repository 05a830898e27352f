import { Stack } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MiniPhoneInAppScope } from '@/features/phone-navigator/MiniPhoneInAppScope';

export function MinichatLayout() {
  const { top } = useSafeAreaInsets();
  return (
    <MiniPhoneInAppScope>
      <View style={[styles.app, { paddingTop: top }]}>
        <Stack
          screenOptions={{ headerShown: false, contentStyle: { backgroundColor: '#EDEDED' } }}
        />
      </View>
    </MiniPhoneInAppScope>
  );
}

const styles = StyleSheet.create({ app: { flex: 1 } });
