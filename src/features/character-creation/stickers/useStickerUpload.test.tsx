import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { NoteWorkProvider } from '@/features/creation-kit/session/NoteWorkProvider';
import { openMediaPicker } from '@/features/media/picker/openMediaPicker';
import { ApiClientError } from '@/platform/server/ApiClientError';
import type { ImportedSticker } from '@/shared/creation/stickers';
import { sleep } from '@/shared/util/timing';
import { apiCreationImportSticker, apiCreationUnderstandSticker } from './api';
import { useStickerUpload } from './useStickerUpload';

jest.mock('./api');
jest.mock('@/features/media/picker/openMediaPicker');

let opening = 0;
const noteWork = () => {
  const noted = opening;
  return () => noted === opening;
};
const wrapper = ({ children }: { children: ReactNode }) => (
  <NoteWorkProvider noteWork={noteWork}>{children}</NoteWorkProvider>
);

test('an imported sticker reaches only the character that it was imported for', async () => {
  jest.mocked(openMediaPicker).mockResolvedValue({ imageItems: [{ media_url: 'a.png' }] });
  const extracted = { description: '撒娇', tags: ['一', '二', '三', '四', '五'] };
  jest.mocked(apiCreationUnderstandSticker).mockResolvedValue({ extracted });
  let answer = (_: Partial<ImportedSticker>) => {};
  jest
    .mocked(apiCreationImportSticker)
    .mockImplementation(
      () => new Promise((resolve) => (answer = (sticker) => resolve(sticker as ImportedSticker))),
    );
  const onImported = jest.fn();
  const { result } = await renderHook(
    () => useStickerUpload({ reloadTags: () => {}, onImported }),
    { wrapper },
  );
  const importSticker = () => act(async () => result.current.importSticker());

  await act(async () => result.current.start());
  expect(result.current.form.tagNames).toEqual(['一', '二', '三', '四']);

  await importSticker();
  await act(async () => answer({}));
  expect(result.current).toMatchObject({ isOpen: true, isWorking: false });

  await importSticker();
  opening += 1;
  await act(async () => answer({ media_id: 1, description: '撒娇' }));
  expect(onImported).not.toHaveBeenCalled();

  jest.mocked(apiCreationImportSticker).mockRejectedValueOnce(new ApiClientError('lost'));
  await importSticker();
  await act(() => sleep(5)); // it is sent again
  await act(async () => answer({ media_id: 1, description: '撒娇' }));
  expect(onImported).toHaveBeenCalledTimes(1);
  expect(result.current.isOpen).toBe(false);
});
