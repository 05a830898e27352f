import { StyleSheet, Text, View } from 'react-native';
import { AgentMode } from '@/shared/chat/sessions';
import { Icon } from '@/ui/controls/Icon';
import { CURRENT_THEME } from '@/ui/theme/theme';

type EmptyChatListProps = { agentMode?: AgentMode; isSearching: boolean };

export function EmptyChatList({ agentMode, isSearching }: EmptyChatListProps) {
  if (isSearching) return <Text style={styles.text}>暂时没有找到相关会话</Text>;
  return (
    <View style={styles.guide}>
      <Icon name="chat-processing-outline" size={56} color={colors.primary} />
      <Text style={styles.text}>
        {agentMode === AgentMode.Skit ? '去「发现」进入剧本吧' : '点击右上角「+」或通讯录添加好友'}
      </Text>
    </View>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  guide: { alignItems: 'center', gap: 16, paddingTop: 80, paddingHorizontal: 32 },
  text: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: colors.textTertiaryOnLight },
});
