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
const introduce = (introduction: string): CharacterDraft => ({
  ...CHARACTER_DRAFT_DEFAULT,
  userFields: { ...CHARACTER_DRAFT_DEFAULT.userFields, introduction },
});
const type = (text: string) => store.getState().patchDraft(() => introduce(text));
const shown = () => store.getState().draft.userFields.introduction;
const open = (targetUserId: string, text: string) =>
  store.getState().openForEdit({ draft: introduce(text), targetUserId });
const question = () => {
  const { options } = useDialogStore.getState();
  return options?.title === '作品在别处更新过' ? options : null;
};

let serial = 0;
let workId: string;
/** What the server holds of the work, and what it makes of a text. */
let held: string;
let accept: (text: string) => string;
/** What it still shows for a while. */
let stale: string | undefined;
let reading: PromiseDefer<void> | undefined;
const toasts: string[] = [];

beforeEach(() => {
  serial += 1;
  workId = `${serial}`;
  held = '原来的';
  accept = (text) => text;
  stale = undefined;
  reading = undefined;
  toasts.length = 0;
  useDialogStore.getState().hideDialog();
  jest
    .spyOn(useMessageStore.getState(), 'showMessage')
    .mockImplementation(({ message }) => void toasts.push(message));
  fakeServer(async ({ method, data }) => {
    if (method === 'post') held = accept(JSON.parse(data).draft.userFields.introduction);
    else await reading?.promise;
    return { data: { draft: introduce(stale ?? held) } };
  });
  open(workId, held);
});

const settle = () => new Promise((resolve) => setTimeout(resolve, 5));
async function press() {
  const saving = runSave(store, readOpenWork(store, store.getState()));
  await settle();
  return saving;
}
const SAVED = '草稿已保存，若要外部可见需先发布';

/** The text that stays on the server, the one in the editor, and what is told. */
test.each([
  ['the text of this device', ['这里的', '这里的', SAVED]],
  ['the text of the other one', ['别处的', '别处的']],
  ['none, because another dialog comes', ['别处的', '这里的']],
])('who saves over another device is asked; with %s chosen: %j', async (choice, outcome) => {
  type('这里的');
  held = '别处的';
  void press();
  await settle();
  const asked = question();
  expect([held, asked !== null]).toEqual(['别处的', true]);
  if (choice.includes('this')) await confirmDialog(asked ?? {});
  else if (choice.includes('other one')) cancelDialog(asked ?? {});
  else dialog.info({ title: '通知' });
  await settle();
  expect([held, shown(), ...toasts]).toEqual(outcome);
  if (shown() === '别处的') store.getState().restoreDiscarded();
  expect(shown()).toBe('这里的');
});

test.each([
  ['here', '这里的'],
  ['there', '别处的'],
])(
  'a choice for the text from %s concerns its work, whichever is open by then',
  async (choice, text) => {
    type('这里的');
    held = '别处的';
    void press();
    await settle();
    open('other', '另一个作品');
    type('另一个作品，没存');
    if (choice === 'here') await confirmDialog(question() ?? {});
    else cancelDialog(question() ?? {});
    await settle();
    expect([held, shown()]).toEqual([text, '另一个作品，没存']);
    open(workId, held);
    expect(shown()).toBe('这里的');
  },
);

test('who has left the work before the server tells of the other text is asked on coming back', async () => {
  type('这里的');
  held = '别处的';
  reading = new PromiseDefer();
  void press();
  await settle();
  open('other', '另一个作品');
  reading.resolve();
  await settle();
  expect([held, question()]).toEqual(['别处的', null]);
  expect(open(workId, held)).toBe(true);
  expect(shown()).toBe('这里的');
});

test('an editor without changes takes the newer text, which no press ends', async () => {
  held = '别处的';
  await press();
  expect([held, shown(), ...toasts]).toEqual(['别处的', '别处的', '已换成别处保存的新内容']);
});

test('a server that still shows the text from before a save takes nothing back', async () => {
  stale = held;
  type('新写的');
  await press();
  await settle();
  expect([held, shown(), hasUnsavedChanges(store.getState())]).toEqual(['新写的', '新写的', false]);
  expect([open(workId, stale), shown()]).toEqual([false, '新写的']);
});

test('what the server makes of a text is saved: nobody is asked, and whoever types goes on', async () => {
  accept = (text) => text.slice(0, 3);
  const { opening } = store.getState();
  type('一二三四');
  await press();
  await settle();
  expect([shown(), hasUnsavedChanges(store.getState())]).toEqual(['一二三', false]);

  type('五六七八');
  const saving = press();
  type('接着写');
  await saving;
  await settle();
  expect([shown(), store.getState().opening]).toEqual(['接着写', opening]);
  jest.useFakeTimers({ now: Date.now() + 60 * 60_000 });
  expect([held, open(workId, held)]).toEqual(['五六七', false]);
});
