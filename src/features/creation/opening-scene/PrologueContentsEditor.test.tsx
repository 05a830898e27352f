import { fireEvent, userEvent } from '@testing-library/react-native';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { useState } from 'react';
import { PaperProvider } from 'react-native-paper';
import { useCreationImagePickStore } from '@/features/creation-image/pick/useCreationImagePickStore';
import { CaptureWorkProvider } from '@/features/creation-kit/session/CaptureWorkProvider';
import type { ContentItem } from '@/shared/chat/message-content';
import { ActionSheetHost } from '@/ui/overlays/actionSheet/ActionSheetHost';
import { PrologueContentsEditor } from './PrologueContentsEditor';

const NARRATION: ContentItem = { type: 'narrator', value: '雪停了。' };
const STICKER: ContentItem = { type: 'sticker', value: '7' };
const TRANSFER: ContentItem = { type: 'transfer', value: { amount: 0 }, character: '沈砚' };
const PICTURE: ContentItem = { type: 'image', value: '' };

let stored: ContentItem[];
let work: string;
const captureWork = () => {
  const captured = work;
  return () => work === captured;
};

async function renderEditor(contents: ContentItem[]) {
  stored = contents;
  await renderRouter({
    index: function Form() {
      const [shown, setShown] = useState(contents);
      const applyContents = (next: ContentItem[]) => {
        stored = next;
        setShown(next);
      };
      return (
        <PaperProvider>
          <CaptureWorkProvider captureWork={captureWork}>
            <PrologueContentsEditor
              contents={shown}
              onChange={applyContents}
              speakerNames={['沈砚']}
              getAiSourceDraft={() => ({ userFields: {} })}
            />
          </CaptureWorkProvider>
          <ActionSheetHost />
        </PaperProvider>
      );
    },
  });
}

const press = (label: string) => userEvent.press(screen.getByLabelText(label));

beforeEach(() => {
  work = 'first';
});

test("keeps items that can't be edited while the shots around them change", async () => {
  await renderEditor([NARRATION, STICKER]);
  await press('发言者 旁白');
  await press('沈砚');
  await press('添加镜头');
  expect(stored).toEqual([
    { type: 'text', value: '雪停了。', character: '沈砚' },
    STICKER,
    { type: 'narrator', value: '' },
  ]);
});

test('does not change the text of the amount field while the user types', async () => {
  await renderEditor([TRANSFER]);
  const amount = () => screen.getByLabelText('转账金额');
  for (const typed of ['1', '12', '12.', '12.0', '12.05']) {
    await fireEvent.changeText(amount(), typed);
    expect(amount()).not.toHaveProp('value', expect.anything());
  }
  expect(stored).toEqual([{ ...TRANSFER, value: { amount: 12.05 } }]);
  await fireEvent.changeText(amount(), '十二');
  await fireEvent(amount(), 'blur');
  expect(amount()).toHaveProp('value', '');
});

test('adds a picked image to its shot, unless another work was opened in the meantime', async () => {
  await renderEditor([PICTURE]);
  const finishPick = async (image_url: string) => {
    const { publishResult, pickId } = useCreationImagePickStore.getState();
    await act(async () => void publishResult({ image_url, avatar_url: image_url }, pickId));
  };
  await press('上传图片');
  await finishPick('snow.jpg');
  const contentsWithImage = [{ type: 'image', value: 'snow.jpg', character: '沈砚' }];
  expect(stored).toEqual(contentsWithImage);

  await press('上传图片');
  work = 'second';
  await finishPick('late.jpg');
  expect(stored).toEqual(contentsWithImage);
});
