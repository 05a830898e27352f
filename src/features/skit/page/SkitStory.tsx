import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ConversationLoading } from '@/features/conversation/notices/ConversationLoading';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import { SkitStage } from './SkitStage';
import { useSkitSession } from './useSkitSession';

type SkitStoryProps = { sessionId: string; toUserId: string };

export function SkitStory({ sessionId, toUserId }: SkitStoryProps) {
  const session = useSkitSession(sessionId);
  const { sessionInfo, sessionReady, isRestoring } = session;
  const { top } = useSafeAreaInsets();

  if (!sessionInfo || !sessionReady || isRestoring) {
    return (
      <ConversationLoading
        session={session}
        failureText="剧情没能打开，请稍后再试"
        backButtonColor={SKIT_COLORS.textPrimary}
        topInset={top}
      />
    );
  }
  return <SkitStage session={session} sessionInfo={sessionInfo} toUserId={toUserId} />;
}
