import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, waitFor } from '@testing-library/react-native';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { PaperProvider } from 'react-native-paper';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { CHARACTER_DRAFT_EXAMPLE } from '@/shared/creation/helper-draft';
import { createSkitCharacterCard } from '@/shared/creation/skit/cards';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { BlueprintCharacterCreate } from './BlueprintCharacterCreate';

const makeSource = (agent_user_id: string, portrait_url: string) => ({
  agent_user_id,
  is_owned_blueprint: true,
  card: createSkitCharacterCard({ nickname: '阿星', portrait_url }),
});

test.each([
  ['gets the published text', false, 'own', 'new.webp'],
  ['stays replaced if the author chose another character during the publish', true, 'other', ''],
])('a cast member %s', async (_, isReplaced, boundId, portraitUrl) => {
  const skitStore = useSkitCreateStore.getState();
  const readMember = () =>
    SkitDraftHelper.getProfile(useSkitCreateStore.getState().draft).characters[0];
  skitStore.startNew({ forceEmpty: true });
  skitStore.patchDraft((skit) =>
    SkitDraftHelper.addCharacterFromAgent(skit, makeSource('own', 'old.webp')),
  );
  const slotId = String(readMember()?.id);
  const work = { draft: CHARACTER_DRAFT_EXAMPLE, targetUserId: 'own', hasLiveVersion: true };
  useCharacterCreateStore.getState().loadForEdit(work);
  const publishing = new PromiseDefer<object>();
  fakeServer(({ url = '' }) => {
    if (url.includes('/creation/publish')) return publishing.promise;
    if (url.includes('getCastSource')) return { data: { items: [makeSource('own', 'new.webp')] } };
    return { data: url.includes('Tag') ? [] : { draft: work.draft, has_local_draft: true } };
  });
  const goBackToSkit = jest.fn();
  await renderRouter({
    index: () => (
      <PaperProvider>
        <QueryClientProvider client={queryClient}>
          <BlueprintCharacterCreate characterId={slotId} skit={{ goBackToSkit }} />
        </QueryClientProvider>
      </PaperProvider>
    ),
  });
  await fireEvent.press(screen.getByText('编辑并发布'));
  if (isReplaced) {
    await act(async () =>
      skitStore.patchDraft((skit) =>
        SkitDraftHelper.replaceCharacterFromAgent(skit, slotId, makeSource('other', '')),
      ),
    );
  }
  await act(async () => publishing.resolve({}));
  await waitFor(() => expect(goBackToSkit).toHaveBeenCalled());
  expect(readMember()).toMatchObject({
    agent_user_id: boundId,
    card: { userFields: { portrait_url: portraitUrl } },
  });
});
