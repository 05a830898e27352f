import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent } from '@testing-library/react-native';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { PaperProvider } from 'react-native-paper';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { queryClient } from '@/platform/server/queryClient';
import { CHARACTER_DRAFT_EXAMPLE } from '@/shared/creation/helper-draft';
import { Icon } from '@/ui/controls/Icon';
import { BlueprintCharacterCreate } from '../screen/BlueprintCharacterCreate';

jest.mock('@/ui/controls/Icon', () => {
  const actual = jest.requireActual('@/ui/controls/Icon');
  return { ...actual, Icon: jest.fn(actual.Icon) };
});

const mockedIcon = jest.mocked(Icon);

test.each(['昵称', '年龄'])("typing into %s doesn't re-render any other section", async (name) => {
  fakeServer(({ url }) => ({ data: url?.includes('Tag') ? [] : {} }));
  useCharacterCreateStore.getState().seedAsNew(CHARACTER_DRAFT_EXAMPLE);
  await renderRouter({
    index: () => (
      <PaperProvider>
        <QueryClientProvider client={queryClient}>
          <BlueprintCharacterCreate />
        </QueryClientProvider>
      </PaperProvider>
    ),
  });
  await act(async () => {});
  mockedIcon.mockClear();
  await fireEvent.changeText(screen.getByLabelText(name), '2');
  expect(mockedIcon.mock.calls.map(([props]) => props.name)).toEqual([]);
});
