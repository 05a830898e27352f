import { StyleSheet, View } from 'react-native';
import { MiniPhoneHeaderBackButton } from '@/features/phone-navigator/MiniPhoneHeaderBackButton';
import { MiniPhoneNavigator } from '@/features/phone-navigator/MiniPhoneNavigator';
import { useMiniPhoneSkitUserId } from '@/features/phone-navigator/MiniPhoneSkitScope';
import { NicknameLine } from '@/features/sessions/NicknameLine';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { ChatNameBadge, SessionRelationship } from '@/shared/chat/records';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { BadgeDot } from '@/ui/display/BadgeDot';
import { displayNickname } from '@/ui/display/displayNickname';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { vs } from '@/ui/theme/visualScale';
import { RelationshipProgressBar } from '../relationship/RelationshipProgressBar';

type ChatHeaderProps = {
  sessionId: string;
  toUserId: string;
  title: string;
  badges?: ChatNameBadge[] | null;
  intimacyScore: number | null;
  relationship: SessionRelationship | null;
  hasUpgrade?: boolean;
};

export function ChatHeader({
  sessionId,
  toUserId,
  title,
  badges,
  intimacyScore,
  relationship,
  hasUpgrade,
}: ChatHeaderProps) {
  const skitUserId = useMiniPhoneSkitUserId();
  const openDetails = () =>
    MiniPhoneNavigator.openApp({
      appId: 'minichat',
      screen: 'chat-detail',
      skitUserId,
      params: { sessionId, toUserId },
    });
  return (
    <View style={styles.header}>
      <View style={styles.side}>
        <MiniPhoneHeaderBackButton />
      </View>
      <View style={styles.centre}>
        <NicknameLine layout="header" nickname={title} badges={badges} />
        <RelationshipProgressBar intimacyScore={intimacyScore} relationship={relationship} />
      </View>
      <View style={[styles.side, styles.right]}>
        <TrackReport
          name="打开聊天详情"
          event={TrackEventType.Click}
          extra={{ target_user_id: toUserId }}
        >
          <TouchableOpacityExt
            accessibilityLabel="打开聊天详情"
            onPress={openDetails}
            style={styles.details}
          >
            <Icon name="dots-vertical" size={vs(22)} color="#000000" />
            <BadgeDot visible={hasUpgrade} style={styles.dot} />
          </TouchableOpacityExt>
        </TrackReport>
      </View>
    </View>
  );
}

type LoadingChatHeaderProps = {
  sessionId: string;
  title?: string;
  badges?: ChatNameBadge[] | null;
};

/** The header of a loading chat. Until `title` is known, the session list provides the name. */
export function LoadingChatHeader({ sessionId, title, badges }: LoadingChatHeaderProps) {
  const listedSession = useChatListStore(({ sessions }) =>
    sessions.find((session) => session.sessionId === sessionId),
  );
  const name = title ?? (listedSession && displayNickname(listedSession.nickname));
  return (
    <View style={styles.header}>
      <View style={styles.side} />
      <View style={styles.centre}>
        {name && (
          <NicknameLine
            layout="header"
            nickname={name}
            badges={badges ?? listedSession?.nameBadges}
          />
        )}
      </View>
      <View style={styles.side} />
    </View>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    minHeight: 72,
    paddingTop: 4,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.outlineLight,
    backgroundColor: colors.chatHeaderBg,
  },
  side: { width: 52, paddingHorizontal: 4, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end', paddingRight: 4 },
  details: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  dot: { top: 8, right: 10 },
  /** Keeps the name level with the buttons, with or without the progress bar below it. */
  centre: { flex: 1, alignItems: 'center', gap: 2, paddingTop: 10 },
});
