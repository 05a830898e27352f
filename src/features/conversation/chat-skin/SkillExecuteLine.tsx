import { StyleSheet, Text, View } from 'react-native';

export function SkillExecuteLine({ skillId }: { skillId: string }) {
  return (
    <View style={styles.line}>
      <Text style={styles.tag}>执行技能</Text>
      <Text style={styles.skill}>{skillId}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  tag: {
    overflow: 'hidden',
    paddingHorizontal: 5,
    paddingVertical: 2,
    borderRadius: 3,
    fontSize: 10,
    fontWeight: '600',
    color: '#576B95',
    backgroundColor: '#E8ECF2',
  },
  skill: { flexShrink: 1, fontSize: 12, lineHeight: 18, color: '#888888' },
});
