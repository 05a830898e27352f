import { Activity, type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AgentMode } from '@/shared/chat/sessions';
import { MinichatContactsScreen } from '../contacts/MinichatContactsScreen';
import { ConfessionForumScreen } from '../moments/feed/ConfessionForumScreen';
import { ChatListScreen } from '../session-list/ChatListScreen';
import { MinichatTabBar } from './MinichatTabBar';

type MinichatHomeProps = { searchParams: { tab?: string; userId?: string } };

export function MinichatHome({ searchParams: { tab, userId } }: MinichatHomeProps) {
  const isContacts = tab === 'contacts';
  const isMoments = tab === 'moments';
  return (
    <View style={styles.home}>
      <View style={styles.home}>
        <TabPage isCurrent={!isContacts && !isMoments}>
          <ChatListScreen agentMode={AgentMode.Character} headerTitle="微聊" showPlusMenu={false} />
        </TabPage>
        <TabPage isCurrent={isContacts}>
          <MinichatContactsScreen />
        </TabPage>
        <TabPage isCurrent={isMoments}>
          <ConfessionForumScreen searchParams={{ userId }} />
        </TabPage>
      </View>
      <MinichatTabBar currentTab={tab || 'chat'} />
    </View>
  );
}

/**
 * Renders a tab from its first visit on. A hidden tab keeps its rows and scroll position, but its
 * effects are paused.
 */
function TabPage({ isCurrent, children }: { isCurrent: boolean; children: ReactNode }) {
  const isVisited = useRef(false);
  isVisited.current ||= isCurrent;
  if (!isVisited.current) return null;
  return (
    <Activity mode={isCurrent ? 'visible' : 'hidden'}>
      <View style={styles.home}>{children}</View>
    </Activity>
  );
}

const styles = StyleSheet.create({ home: { flex: 1 } });
