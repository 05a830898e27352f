import { StyleSheet, Text, View } from 'react-native';

export function ChatUserCommandPart({ text }: { text: string }) {
  return (
    <View style={styles.box}>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: '#F0C97E',
    backgroundColor: '#FFF5DF',
  },
  text: { fontSize: 15, lineHeight: 21, color: '#7A4B00' },
});
