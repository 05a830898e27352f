import { router } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ChatMessage } from '@/shared/chat/message-list';
import { UserAvatar } from '@/ui/media/UserAvatar';
import { CURRENT_THEME } from '@/ui/theme/theme';
import {
  CHAT_AVATAR_BUBBLE_GAP,
  CHAT_AVATAR_SIZE,
  CHAT_BUBBLE_PADDING_H,
  CHAT_BUBBLE_PADDING_V,
  CHAT_BUBBLE_RADIUS,
  CHAT_BUBBLE_WRAP_MAX_RATIO,
  CHAT_ROW_PADDING_H,
} from './constants';
import { SendStatus } from './SendStatus';

type ChatBubbleFrameProps = {
  message: ChatMessage;
  /** Null shows the first character of the nickname; undefined hides the avatar. */
  senderAvatarUri?: string | null;
  senderNickname?: string;
  toUserId: string;
  /** Whether the content, such as an image, is shown without a bubble. */
  isMediaOnly: boolean;
  children: ReactNode;
};

export function ChatBubbleFrame({
  message: { displayRole, isSending, sendError },
  senderAvatarUri,
  senderNickname,
  toUserId,
  isMediaOnly,
  children,
}: ChatBubbleFrameProps) {
  const isOwn = displayRole === 'from';
  const openProfile = () =>
    router.navigate({ pathname: '/user-profile', params: { userId: toUserId } });
  return (
    <View style={[styles.row, isOwn && styles.ownRow]}>
      {senderAvatarUri !== undefined && (
        <UserAvatar
          style={styles.avatar}
          size={CHAT_AVATAR_SIZE}
          nickname={senderNickname}
          avatarUrl={senderAvatarUri}
          accessibilityLabel={`查看${senderNickname ?? ''}资料`}
          onPress={isOwn || !toUserId ? undefined : openProfile}
        />
      )}
      <View style={styles.column}>
        {isMediaOnly ? (
          children
        ) : (
          <View style={[styles.bubble, isOwn ? styles.ownBubble : styles.otherBubble]}>
            <View style={[styles.tail, isOwn ? styles.ownTail : styles.otherTail]} />
            {children}
          </View>
        )}
        {isOwn && <SendStatus isSending={isSending} sendError={sendError} />}
      </View>
    </View>
  );
}

const { chatBubbleSelf, chatBubbleOther } = CURRENT_THEME.colors;
const TAIL_SIZE = 9;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: CHAT_AVATAR_BUBBLE_GAP,
    paddingHorizontal: CHAT_ROW_PADDING_H,
    paddingVertical: 4,
  },
  ownRow: { flexDirection: 'row-reverse' },
  avatar: { marginTop: 2 },
  column: { maxWidth: `${CHAT_BUBBLE_WRAP_MAX_RATIO * 100}%`, flexShrink: 1 },
  bubble: {
    paddingHorizontal: CHAT_BUBBLE_PADDING_H,
    paddingVertical: CHAT_BUBBLE_PADDING_V,
    borderRadius: CHAT_BUBBLE_RADIUS,
  },
  ownBubble: { backgroundColor: chatBubbleSelf },
  otherBubble: { backgroundColor: chatBubbleOther, boxShadow: '0 1px 2px rgba(0, 0, 0, 0.04)' },
  tail: {
    position: 'absolute',
    top: 20 - TAIL_SIZE / 2,
    width: TAIL_SIZE,
    height: TAIL_SIZE,
    borderRadius: 1.5,
    transform: [{ rotate: '45deg' }],
  },
  ownTail: { right: -TAIL_SIZE / 2 + 1, backgroundColor: chatBubbleSelf },
  otherTail: { left: -TAIL_SIZE / 2 + 1, backgroundColor: chatBubbleOther },
});
