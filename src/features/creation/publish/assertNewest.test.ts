import { hasUnsavedChanges } from '@/features/creation-kit/stores/draftTexts';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { cancelDialog, confirmDialog } from '@/ui/overlays/dialog/answerDialog';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { readOpenWork } from './readOpenWork';
import { runSave } from './runSave';

const store = useCharacterCreateStore;
const withIntroduction = (introduction: string): CharacterDraft => ({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, introduction },
});
const type = (text: string) => store.getState().patchDraft(() => withIntroduction(text));
const shown = () => store.getState().draft.userFields.introduction;
const open = (targetUserId: string, text: string) =>
  store.getState().openForEdit({ draft: withIntroduction(text), targetUserId });
const question = () => {
  const { options } = useDialogStore.getState();
  return options?.title === '作品在别处更新过' ? options : null;
};

let serial = 0;
let workId: string;
let serverText: string;
/** How the server adapts a text that it receives. */
let adaptText: (text: string) => string;
/** The old text that the server still returns for a while. */
let staleText: string | undefined;
let readDelay: PromiseDefer<void> | undefined;
const toasts: string[] = [];

beforeEach(() => {
  serial += 1;
  workId = `${serial}`;
  serverText = '原来的';
  adaptText = (text) => text;
  staleText = undefined;
  readDelay = undefined;
  toasts.length = 0;
  useDialogStore.getState().hideDialog();
  jest
    .spyOn(useMessageStore.getState(), 'showMessage')
    .mockImplementation(({ message }) => void toasts.push(message));
  fakeServer(async ({ method, data }) => {
    if (method === 'post') serverText = adaptText(JSON.parse(data).draft.userFields.introduction);
    else await readDelay?.promise;
    return { data: { draft: withIntroduction(staleText ?? serverText) } };
  });
  open(workId, serverText);
});

const settle = () => new Promise((resolve) => setTimeout(resolve, 5));
async function save() {
  const saving = runSave(store, readOpenWork(store, store.getState()));
  await settle();
  return saving;
}
const SAVED = '草稿已保存，若要外部可见需先发布';
const readTexts = () => ({ server: serverText, editor: shown() });

test.each([
  ['the text of this device', confirmDialog, { server: '这里的', editor: '这里的' }, [SAVED]],
  ['the text of the other device', cancelDialog, { server: '别处的', editor: '别处的' }, []],
  [
    'neither, because another dialog opens',
    () => dialog.info({ title: '通知' }),
    { server: '别处的', editor: '这里的' },
    [],
  ],
])('asks before overwriting a newer text; chosen: %s', async (_, answer, texts, messages) => {
  type('这里的');
  serverText = '别处的';
  void save();
  await settle();
  expect(question()).not.toBeNull();
  expect(serverText).toBe('别处的');
  await answer(question() ?? {});
  await settle();
  expect(readTexts()).toEqual(texts);
  expect(toasts).toEqual(messages);
  if (shown() === '别处的') store.getState().restoreDiscarded();
  expect(shown()).toBe('这里的');
});

test.each([
  ['this device', confirmDialog, '这里的'],
  ['the other device', cancelDialog, '别处的'],
])(
  'leaves the text from %s on the server if the author chooses it while another work is open',
  async (_, answer, text) => {
    type('这里的');
    serverText = '别处的';
    void save();
    await settle();
    open('other', '另一个作品');
    type('另一个作品，没存');
    await answer(question() ?? {});
    await settle();
    expect(readTexts()).toEqual({ server: text, editor: '另一个作品，没存' });
    open(workId, serverText);
    expect(shown()).toBe('这里的');
  },
);

test('asks on reopening if the author left the work before the other text was found', async () => {
  type('这里的');
  serverText = '别处的';
  readDelay = new PromiseDefer();
  void save();
  await settle();
  open('other', '另一个作品');
  readDelay.resolve();
  await settle();
  expect(serverText).toBe('别处的');
  expect(question()).toBeNull();
  expect(open(workId, serverText)).toBe(true);
  expect(shown()).toBe('这里的');
});

test('loads the newer text instead of overwriting it if the editor has no changes', async () => {
  serverText = '别处的';
  await save();
  expect(readTexts()).toEqual({ server: '别处的', editor: '别处的' });
  expect(toasts).toEqual(['已换成别处保存的新内容']);
});

test('keeps the saved text while the server still returns the previous text', async () => {
  staleText = serverText;
  type('新写的');
  await save();
  await settle();
  expect(readTexts()).toEqual({ server: '新写的', editor: '新写的' });
  expect(hasUnsavedChanges(store.getState())).toBe(false);
  expect(open(workId, staleText)).toBe(false);
  expect(shown()).toBe('新写的');
});

test("accepts the server's version of a saved text without asking or interrupting the typing", async () => {
  adaptText = (text) => text.slice(0, 3);
  const { opening } = store.getState();
  type('一二三四');
  await save();
  await settle();
  expect(shown()).toBe('一二三');
  expect(hasUnsavedChanges(store.getState())).toBe(false);

  type('五六七八');
  const saving = save();
  type('接着写');
  await saving;
  await settle();
  expect(shown()).toBe('接着写');
  expect(store.getState().opening).toBe(opening);
  jest.useFakeTimers({ now: Date.now() + 60 * 60_000 });
  expect(serverText).toBe('五六七');
  expect(open(workId, serverText)).toBe(false);
});
