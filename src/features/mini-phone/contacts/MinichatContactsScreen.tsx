import { StyleSheet, Text, View } from 'react-native';
import { useMiniPhoneInAppBack } from '@/features/phone-navigator/useMiniPhoneInAppBack';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { PaginatedList } from '@/ui/list/PaginatedList';
import { useTheme } from '@/ui/theme/useTheme';
import { ContactListItem } from './ContactListItem';
import { ContactRowSeparator } from './ContactRow';
import { DiscoverFriendsEntry } from './DiscoverFriendsEntry';
import { useContacts } from './useContacts';

export function MinichatContactsScreen() {
  const { colors } = useTheme();
  const goBack = useMiniPhoneInAppBack();
  const pagination = useContacts();
  return (
    <View style={[styles.page, { backgroundColor: colors.chatListBg }]}>
      <ScreenHeader title="通讯录" onBackPress={goBack} />
      <PaginatedList
        pagination={pagination}
        keyExtractor={(contact) => String(contact.contact_user_id)}
        renderItem={(contact) => <ContactListItem item={contact} />}
        emptyIcon="account-multiple-outline"
        emptyText="还没有好友，去发现好友看看吧"
        listProps={{
          ItemSeparatorComponent: ContactRowSeparator,
          ListHeaderComponent: (
            <>
              <DiscoverFriendsEntry />
              <Text style={[styles.caption, { color: colors.textSecondaryOnLight }]}>联系人</Text>
            </>
          ),
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  caption: { paddingHorizontal: 16, paddingVertical: 8, fontSize: 13, lineHeight: 18 },
});
