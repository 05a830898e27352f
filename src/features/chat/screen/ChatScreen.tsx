import { ChatConversation } from './ChatConversation';

type ChatScreenProps = { searchParams: { sessionId?: string; toUserId?: string } };

export function ChatScreen({ searchParams: { sessionId, toUserId } }: ChatScreenProps) {
  if (!sessionId || !toUserId) throw new Error('sessionId and toUserId are required');
  return <ChatConversation key={sessionId} sessionId={sessionId} toUserId={toUserId} />;
}
