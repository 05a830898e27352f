import { useNavigation } from 'expo-router';
import { useCallback } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { useIsMiniPhoneInApp } from '@/features/phone-navigator/MiniPhoneInAppScope';
import { useMiniPhoneSkitUserId } from '@/features/phone-navigator/MiniPhoneSkitScope';
import { useMiniPhoneInAppBack } from '@/features/phone-navigator/useMiniPhoneInAppBack';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ChatSessionListItem } from '@/shared/chat/records';
import { AgentMode } from '@/shared/chat/sessions';
import { sharedConfig } from '@/shared/config/settings';
import { T } from '@/shared/i18n/translate';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { SearchBar } from '@/ui/controls/SearchBar';
import { PaginatedList } from '@/ui/list/PaginatedList';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { ChatListItem } from './ChatListItem';
import { ChatListPlusMenu } from './ChatListPlusMenu';
import { EmptyChatList } from './EmptyChatList';
import { openBoundMinichat, openSession } from './openSession';
import { SystemMessageListEntry } from './SystemMessageListEntry';
import { searchSessions } from './searchSessions';
import { useSessionList } from './useSessionList';

/** By default, a browser scrolls along when an opened row moves to the top of the list. */
const NO_SCROLL_ANCHORING = Platform.select({ web: { overflowAnchor: 'none' } }) as
  | ViewStyle
  | undefined;

type ChatListScreenProps = {
  /** Lists only sessions of this kind, or of every kind if undefined. */
  agentMode?: AgentMode;
  headerTitle?: string;
  showPlusMenu?: boolean;
  showSearchBar?: boolean;
};

export function ChatListScreen({
  agentMode,
  headerTitle = sharedConfig.appTitle,
  showPlusMenu = true,
  showSearchBar = true,
}: ChatListScreenProps) {
  const { rows, ...paging } = useSessionList(agentMode);
  const keyword = useChatListStore((state) => (showSearchBar ? state.searchKeyword : ''));
  const isSearching = keyword.trim() !== '';
  const found = searchSessions(rows, keyword);
  const hasFailed = paging.hasFailed || paging.retryMore !== undefined;
  const skitUserId = useMiniPhoneSkitUserId();
  const isInPhone = useIsMiniPhoneInApp();
  const goBackInPhone = useMiniPhoneInAppBack();
  const navigation = useNavigation();
  const open = useCallback(
    (item: ChatSessionListItem) => {
      // Ignores the second tap of a double tap, because the first one has moved the rows.
      if (navigation.isFocused()) openSession(item, skitUserId);
    },
    [navigation, skitUserId],
  );

  const listsStories = agentMode !== AgentMode.Character;
  return (
    <TrackReport name="会话列表" event={TrackEventType.Expose}>
      <View style={styles.page}>
        <ScreenHeader
          title={headerTitle}
          showBackButton={isInPhone}
          onBackPress={goBackInPhone}
          right={showPlusMenu && <ChatListPlusMenu agentMode={agentMode} />}
        />
        {showSearchBar && (
          <View style={styles.search}>
            <SearchBar
              placeholder={T('搜索')}
              value={keyword}
              onChangeText={useChatListStore.getState().setSearchKeyword}
              style={styles.field}
            />
          </View>
        )}
        <PaginatedList
          pagination={{ ...paging, data: found, hasFailed }}
          keyExtractor={(item) => item.sessionId}
          renderItem={(item) => (
            <ChatListItem
              item={item}
              onPress={open}
              onMinichatPress={listsStories ? openBoundMinichat : undefined}
            />
          )}
          emptyComponent={
            hasFailed ? undefined : (
              <EmptyChatList agentMode={agentMode} isSearching={isSearching} />
            )
          }
          listProps={{
            style: NO_SCROLL_ANCHORING,
            ListHeaderComponent: listsStories ? <SystemMessageListEntry /> : undefined,
          }}
        />
      </View>
    </TrackReport>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  search: { paddingHorizontal: 16, paddingBottom: 8, backgroundColor: colors.chatListBg },
  field: { backgroundColor: colors.surface },
});
