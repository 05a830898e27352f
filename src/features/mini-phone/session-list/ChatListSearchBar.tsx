import { StyleSheet, View } from 'react-native';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { T } from '@/shared/i18n/translate';
import { Icon } from '@/ui/controls/Icon';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { CURRENT_THEME } from '@/ui/theme/theme';

export function ChatListSearchBar() {
  const { searchKeyword, setSearchKeyword } = useChatListStore();
  return (
    <View style={styles.area}>
      <View style={styles.field}>
        <Icon name="magnify" size={20} color={colors.textTertiaryOnLight} />
        <TextInputExt.Native
          style={styles.input}
          accessibilityLabel={T('搜索')}
          placeholder={T('搜索')}
          value={searchKeyword}
          onChangeText={setSearchKeyword}
          returnKeyType="search"
        />
      </View>
    </View>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  area: { paddingHorizontal: 16, paddingBottom: 8, backgroundColor: colors.chatListBg },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 44,
    paddingHorizontal: 16,
    borderRadius: 22,
    backgroundColor: colors.surface,
  },
  input: {
    flex: 1,
    height: 44,
    paddingVertical: 0,
    fontSize: 15,
    color: colors.textPrimaryOnLight,
  },
});
