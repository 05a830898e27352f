import { act } from '@testing-library/react-native';
import { ContentScale } from '@/shared/chat/sessions';
import { cancelDialog, confirmDialog } from '@/ui/overlays/dialog/answerDialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { requestContentScaleChange } from './contentScale';

const { Teen16, Restricted } = ContentScale;

test('asks users to confirm their age before the adult level, but not when they switch back', async () => {
  const onChange = jest.fn();
  const requestChange = (from: ContentScale, to: ContentScale, saving = false) =>
    requestContentScaleChange({ selectedScale: from, content_scale: to, onChange, saving });
  const answer = (respond: typeof cancelDialog | typeof confirmDialog) =>
    act(async () => {
      const { options } = useDialogStore.getState();
      if (!options) throw new Error('nothing was asked');
      await respond(options);
    });

  requestChange(Teen16, Restricted, true);
  requestChange(Restricted, Restricted);
  expect(useDialogStore.getState().options).toBeNull();

  requestChange(Teen16, Restricted);
  await answer(cancelDialog);
  expect(onChange).not.toHaveBeenCalled();
  requestChange(Teen16, Restricted);
  await answer(confirmDialog);
  requestChange(Restricted, Teen16);
  expect(onChange.mock.calls).toEqual([[Restricted], [Teen16]]);
});
