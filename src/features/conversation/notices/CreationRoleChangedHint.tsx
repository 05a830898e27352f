import { StyleSheet, Text, View } from 'react-native';

/**
 * Marks where the author switched to creating another character, in the chat with the creation
 * helper.
 */
export function CreationRoleChangedHint({ targetNickname }: { targetNickname?: string }) {
  const role = targetNickname ? `为「${targetNickname}」` : '';
  return (
    <View style={styles.hint}>
      <View style={styles.divider}>
        <View style={styles.line} />
        <View style={styles.dot} />
        <View style={styles.line} />
      </View>
      <Text style={styles.caption}>正在创作的角色已切换{role}。聊天上下文将全新开始。</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  hint: { width: '100%', maxWidth: 320, alignSelf: 'center', gap: 8, paddingVertical: 8 },
  divider: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  line: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: '#D8D8D8' },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: '#D8D8D8' },
  caption: { fontSize: 12, lineHeight: 18, textAlign: 'center', color: '#888888' },
});
