import { useQuery } from '@tanstack/react-query';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { apiChatGetBlueprintAgentList } from './api';

export function DiscoveryScreen() {
  const works = useQuery({ queryKey: ['works'], queryFn: apiChatGetBlueprintAgentList });
  return (
    <View style={styles.page}>
      {works.isPending ? <ActivityIndicator /> : <Text style={styles.hint}>暂无内容</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#fff' },
  hint: { fontSize: 14, color: '#999' },
});
