import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { CaptureWorkProvider } from '@/features/creation-kit/session/CaptureWorkProvider';
import { openMediaPicker } from '@/features/media/picker/openMediaPicker';
import { fakeServer } from '@/platform/server/fakeServer';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { useStickerUpload } from './useStickerUpload';

jest.mock('@/features/media/picker/openMediaPicker');

let opening = 0;
const captureWork = () => {
  const captured = opening;
  return () => captured === opening;
};
const wrapper = ({ children }: { children: ReactNode }) => (
  <CaptureWorkProvider captureWork={captureWork}>{children}</CaptureWorkProvider>
);

test('adds an imported sticker only to its character, and not after a cancellation', async () => {
  jest.useFakeTimers();
  jest.mocked(openMediaPicker).mockResolvedValue({ imageItems: [{ media_url: 'a.png' }] });
  const extracted = { description: null, tags: ['一', '二', '三', '四', '五'] };
  const sticker = { data: { media_id: 1, description: '撒娇' } };
  const late = new PromiseDefer<object>();
  const answers = [{ data: {} }, late.promise, { status: 504 }, sticker];
  fakeServer(({ url }) =>
    url?.endsWith('importSticker') ? (answers.shift() ?? {}) : { data: { extracted } },
  );
  const onImported = jest.fn();
  const { result } = await renderHook(
    () => useStickerUpload({ reloadTags: () => {}, onImported }),
    { wrapper },
  );
  const importSticker = () => act(async () => result.current.importSticker());

  await act(async () => result.current.start());
  const understood = { description: '', tagNames: ['一', '二', '三', '四'] };
  await waitFor(() => expect(result.current.form).toMatchObject(understood));
  await act(async () => result.current.change({ description: '撒娇' }));

  await importSticker();
  await waitFor(() => expect(result.current).toMatchObject({ isOpen: true, isWorking: false }));

  await importSticker();
  opening += 1;
  await act(async () => late.resolve(sticker));
  await waitFor(() => expect(result.current.isWorking).toBe(false));
  expect(onImported).not.toHaveBeenCalled();

  await importSticker(); // its first response gets lost
  await waitFor(() => expect(result.current.isOpen).toBe(false));
  expect(onImported).toHaveBeenCalledTimes(1);

  const cancelled = new PromiseDefer<object>();
  answers.push(cancelled.promise);
  await act(async () => result.current.start());
  await act(async () => result.current.change({ description: '撒娇' }));
  await importSticker();
  await act(async () => result.current.cancel());
  await act(async () => cancelled.resolve(sticker));
  expect(result.current.isWorking).toBe(false);
  expect(onImported).toHaveBeenCalledTimes(1);
});
