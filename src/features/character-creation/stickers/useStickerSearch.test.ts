import { act, renderHook } from '@testing-library/react-native';
import type { StickerLibraryItem } from '@/shared/creation/stickers';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { apiCreationSearchStickerLibrary } from './api';
import { useStickerSearch } from './useStickerSearch';

jest.mock('./api');

const sticker = (description: string) => ({ media_id: 1, description, source_url: 'a.png' });

test('ignores stale search results, and clears the results when a search fails', async () => {
  jest.useFakeTimers(); // stops the delayed search, which could otherwise start on a slow machine
  const answers: PromiseDefer<{ items: StickerLibraryItem[] }>[] = [];
  jest.mocked(apiCreationSearchStickerLibrary).mockImplementation(() => {
    const response = new PromiseDefer<{ items: StickerLibraryItem[] }>();
    answers.push(response);
    return response.promise;
  });
  const { result } = await renderHook(() => useStickerSearch(true));
  await act(async () => result.current.setTagId('7'));
  expect(answers).toHaveLength(2);

  await act(async () => answers[0]?.resolve({ items: [sticker('旧')] }));
  expect(result.current).toMatchObject({ items: undefined, isSearching: true });
  await act(async () => answers[1]?.resolve({ items: [sticker('新')] }));
  expect(result.current).toMatchObject({ items: [sticker('新')], isSearching: false });

  await act(async () => void result.current.search());
  await act(async () => answers[2]?.reject(new Error('断网')));
  expect(result.current).toMatchObject({ items: undefined, isSearching: false });
});
