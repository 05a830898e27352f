import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { runUserScopedResets } from '@/platform/session/userScopedStores';
import { useActionSheetStore } from './actionSheet/useActionSheetStore';
import { useDialogStore } from './dialog/useDialogStore';
import { useImageGallery } from './gallery/useImageGallery';
import { usePageSheetStore } from './pageSheet/usePageSheetStore';
import { useReportDialogStore } from './report/useReportDialogStore';
import { useFullscreenTextEditorStore } from './textEditor/useFullscreenTextEditorStore';

const STORES = [
  useActionSheetStore,
  useDialogStore,
  useImageGallery,
  usePageSheetStore,
  useReportDialogStore,
  useFullscreenTextEditorStore,
];
const listOpen = () => STORES.filter((store) => store.getState().visible);

test('closes open overlays at sign-out and answers the callers that wait for a result', async () => {
  const answers: unknown[] = [];
  const answer = (given: unknown) => void answers.push(given);
  const onCancel = () => answer('cancelled');
  const sheet = { title: '声音', content: () => null };
  useActionSheetStore.getState().show({ options: [], onCancel });
  useDialogStore.getState().showDialog({ onCancel });
  useImageGallery.getState().open({ imageUrls: ['/a.png'] });
  for (const options of [sheet, sheet]) usePageSheetStore.getState().open(options).then(answer);
  useReportDialogStore.getState().showDialog('work_comment', '1');
  useFullscreenTextEditorStore.getState().open({ title: '台词', value: '' }).then(answer);

  runUserScopedResets(); // a guest signs in
  expect(listOpen()).toEqual(STORES);

  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });
  runUserScopedResets();
  expect(listOpen()).toEqual([]);
  await Promise.resolve();
  const dismissed = { ok: false, reason: 'cancel' };
  expect(answers).toEqual(['cancelled', 'cancelled', dismissed, dismissed, dismissed]);
});

test('a dialog with `outlivesSession` stays open at sign-out', () => {
  useDialogStore.getState().showDialog({ title: '需要更新', outlivesSession: true });
  runUserScopedResets();
  expect(listOpen()).toEqual([useDialogStore]);
});
