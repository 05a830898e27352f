import { hasUnsavedChanges } from '@/features/creation-kit/stores/createDraftShelf';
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

/** Each outcome lists the text on the server, the text in the editor and the messages shown. */
test.each([
  ['the text of this device', ['这里的', '这里的', SAVED]],
  ['the text of the other device', ['别处的', '别处的']],
  ['neither, because another dialog opens', ['别处的', '这里的']],
])('asks before overwriting a newer text; with %s chosen: %j', async (choice, outcome) => {
  type('这里的');
  serverText = '别处的';
  void save();
  await settle();
  const dialogOptions = question();
  expect([serverText, dialogOptions !== null]).toEqual(['别处的', true]);
  if (choice.includes('this')) await confirmDialog(dialogOptions ?? {});
  else if (choice.includes('other device')) cancelDialog(dialogOptions ?? {});
  else dialog.info({ title: '通知' });
  await settle();
  expect([serverText, shown(), ...toasts]).toEqual(outcome);
  if (shown() === '别处的') store.getState().restoreDiscarded();
  expect(shown()).toBe('这里的');
});

test.each([
  ['this device', '这里的'],
  ['the other device', '别处的'],
])(
  'leaves the text from %s on the server if the author chooses it while another work is open',
  async (choice, text) => {
    type('这里的');
    serverText = '别处的';
    void save();
    await settle();
    open('other', '另一个作品');
    type('另一个作品，没存');
    if (choice === 'this device') await confirmDialog(question() ?? {});
    else cancelDialog(question() ?? {});
    await settle();
    expect([serverText, shown()]).toEqual([text, '另一个作品，没存']);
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
  expect([serverText, question()]).toEqual(['别处的', null]);
  expect(open(workId, serverText)).toBe(true);
  expect(shown()).toBe('这里的');
});

test('loads the newer text instead of overwriting it if the editor has no changes', async () => {
  serverText = '别处的';
  await save();
  expect([serverText, shown(), ...toasts]).toEqual(['别处的', '别处的', '已换成别处保存的新内容']);
});

test('keeps the saved text while the server still returns the previous text', async () => {
  staleText = serverText;
  type('新写的');
  await save();
  await settle();
  expect([serverText, shown(), hasUnsavedChanges(store.getState())]).toEqual([
    '新写的',
    '新写的',
    false,
  ]);
  expect([open(workId, staleText), shown()]).toEqual([false, '新写的']);
});

test("accepts the server's version of a saved text without asking or interrupting the typing", async () => {
  adaptText = (text) => text.slice(0, 3);
  const { opening } = store.getState();
  type('一二三四');
  await save();
  await settle();
  expect([shown(), hasUnsavedChanges(store.getState())]).toEqual(['一二三', false]);

  type('五六七八');
  const saving = save();
  type('接着写');
  await saving;
  await settle();
  expect([shown(), store.getState().opening]).toEqual(['接着写', opening]);
  jest.useFakeTimers({ now: Date.now() + 60 * 60_000 });
  expect([serverText, open(workId, serverText)]).toEqual(['五六七', false]);
});
