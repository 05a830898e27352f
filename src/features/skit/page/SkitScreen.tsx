import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { SkitStory } from './SkitStory';

type SkitScreenProps = { searchParams: { sessionId?: string; toUserId?: string } };

export function SkitScreen({ searchParams: { sessionId, toUserId } }: SkitScreenProps) {
  const { top } = useSafeAreaInsets();
  if (!sessionId || !toUserId) {
    return (
      <PageLoading
        error="缺少会话参数，请从会话列表或作品介绍页进入"
        backButtonColor={SKIT_COLORS.textPrimary}
        backButtonTopInset={top}
      />
    );
  }
  return <SkitStory key={sessionId} sessionId={sessionId} toUserId={toUserId} />;
}
