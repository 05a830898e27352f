import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { SkitStage } from './SkitStage';
import { useSkitSession } from './useSkitSession';

type SkitStoryProps = { sessionId: string; toUserId: string };

export function SkitStory({ sessionId, toUserId }: SkitStoryProps) {
  const session = useSkitSession(sessionId);
  const { sessionInfo, sessionReady, isRestoring, loading } = session;
  const { top } = useSafeAreaInsets();

  if (!sessionInfo || !sessionReady || isRestoring) {
    const hasFailed = !sessionInfo && !loading;
    return (
      <PageLoading
        error={hasFailed ? '剧情没能打开，请稍后再试' : null}
        backButtonColor={SKIT_COLORS.textPrimary}
        backButtonTopInset={top}
      />
    );
  }
  return <SkitStage session={session} sessionInfo={sessionInfo} toUserId={toUserId} />;
}
