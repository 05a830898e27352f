import { useQuery } from '@tanstack/react-query';
import { View } from 'react-native';
import { apiSkitsGetCastSource } from '@/features/creation/fork-settings/api';
import { AgentCastSnapshotView } from '@/features/creation-kit/cast-snapshot/AgentCastSnapshotView';
import { CreationFormHeader } from '@/features/creation-kit/form/CreationFormHeader';
import { creationFormSharedStyles } from '@/features/creation-kit/form/creationFormSharedStyles';
import { assertFound, isRefused } from '@/platform/server/ApiClientError';
import { SkitCharacterType } from '@/shared/chat/sessions';
import { resolveSkitCharacterDisplayName } from '@/shared/creation/skit/cast';
import type { SkitCharacterCard } from '@/shared/creation/types';
import { PageLoading } from '@/ui/chrome/PageLoading';

type CastSnapshotParams = { userId?: string; role?: string; characterType?: string };

/** Shows a character as it would appear in the cast of a story. */
export function AgentCastSnapshotScreen({ searchParams }: { searchParams: CastSnapshotParams }) {
  const { userId, role, characterType } = searchParams;
  const {
    data: card,
    error,
    refetch,
  } = useQuery({
    queryKey: ['cast-snapshot', userId],
    queryFn: () => loadCard(userId),
    // Discards the card when the page closes, so that the next visit doesn't begin with old data.
    gcTime: 0,
  });
  return (
    <View style={creationFormSharedStyles.root}>
      <CreationFormHeader title={resolveSkitCharacterDisplayName({ card })} />
      {card ? (
        <AgentCastSnapshotView
          card={card}
          role={role}
          characterType={parseCharacterType(characterType)}
        />
      ) : (
        <PageLoading
          error={error?.message}
          onRetry={isRefused(error) && error.kind !== 'failed' ? undefined : refetch}
          showBackButton={false}
        />
      )}
    </View>
  );
}

async function loadCard(userId: string | undefined): Promise<SkitCharacterCard> {
  assertFound(userId, '缺少角色参数');
  const { items } = await apiSkitsGetCastSource({ bodyParams: { userIds: [userId] } });
  const card = items[0]?.card;
  assertFound(card, '角色不存在');
  return card;
}

function parseCharacterType(text: string | undefined): SkitCharacterType | undefined {
  return Object.values(SkitCharacterType).find((type) => type === text);
}
