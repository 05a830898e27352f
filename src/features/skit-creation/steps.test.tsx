import { QueryClientProvider } from '@tanstack/react-query';
import { Stack, useLocalSearchParams } from 'expo-router';
import { act, renderRouter, screen, testRouter } from 'expo-router/testing-library';
import { PaperProvider } from 'react-native-paper';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { openSkitStep3, returnToSkitStep2 } from './saving/skitEditorPages';
import { SkitCreateStep2Screen } from './step2/SkitCreateStep2Screen';
import { SkitCreateStep3Screen } from './step3/SkitCreateStep3Screen';

const store = useSkitCreateStore;
const PAGES = {
  _layout: () => (
    <PaperProvider>
      <QueryClientProvider client={queryClient}>
        <Stack screenOptions={{ headerShown: false }} />
      </QueryClientProvider>
    </PaperProvider>
  ),
  index: () => null,
  'skit-create-step2': () => <SkitCreateStep2Screen searchParams={useLocalSearchParams()} />,
  'skit-create-step3': () => <SkitCreateStep3Screen searchParams={useLocalSearchParams()} />,
};

const toLastStepAndBack = async () => {
  await act(async () => openSkitStep3());
  expect(screen).toHavePathname('/skit-create-step3');
  await act(async () => returnToSkitStep2());
};

beforeEach(async () => {
  const { draft } = store.getState();
  fakeServer(({ url }) => ({ data: url?.endsWith('getDraft') ? { draft } : [] }));
  await renderRouter(PAGES, { initialUrl: '/' });
});

test('keeps the id of the story in the URL after returning from the last step', async () => {
  const { draft, openForEdit } = store.getState();
  openForEdit({ draft, skitUserId: '7' });
  await testRouter.push('/skit-create-step2?workId=7');
  await toLastStepAndBack();
  expect(screen).toHavePathnameWithParams('/skit-create-step2?workId=7');
});
