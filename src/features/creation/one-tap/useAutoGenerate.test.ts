import { act, renderHook } from '@testing-library/react-native';
import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { AgentMode } from '@/shared/chat/sessions';
import type { CharacterDraftUserFields } from '@/shared/creation/types';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { cancelDialog, confirmDialog } from '@/ui/overlays/dialog/answerDialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { getCreationAutoGenerateCopy } from './getCreationAutoGenerateCopy';
import { useAutoGenerate } from './useAutoGenerate';

const mockPage = { isFocused: true };
jest.mock('expo-router', () => ({
  router: {},
  useNavigation: () => ({ isFocused: () => mockPage.isFocused }),
}));

const store = useCharacterCreateStore;
const setup = {
  userFields: { nickname: '阿星', gender: 1, introduction: '灯塔守夜人' },
  relationship: { stage: '陌生人', description: '', thresholds: {} },
  profile: { 年龄: '27', 性格描述: '', 表达风格: '', 外貌特征: '' },
};
const onSuccess = jest.fn();

function edit(userFields: Partial<CharacterDraftUserFields>) {
  store.getState().patchDraft((draft) => ({
    ...draft,
    userFields: { ...draft.userFields, ...userFields },
  }));
}

const IDEA = ' 海边 ';
const idea = () => store.getState().ideas[CreationAutoGenerateEntry.Generate];

async function startRun(entry: CreationAutoGenerateEntry = CreationAutoGenerateEntry.Generate) {
  store.getState().writeIdea(entry, IDEA);
  const response = new PromiseDefer<object>();
  const requests = fakeServer(({ url }) => (url?.includes('FromIdea') ? response.promise : {}));
  const mode = AgentMode.Character;
  const copy = getCreationAutoGenerateCopy({ isModify: false, mode, entry });
  const { result } = await renderHook(() => useAutoGenerate({ mode, entry, copy, onSuccess }));
  const submit = () =>
    act(async () => void result.current.submit({ ideaText: IDEA, basedOnExisting: true }));
  await submit();
  return {
    result,
    submit,
    reply: (envelope: object = { data: setup }) => act(async () => response.resolve(envelope)),
    sent: () =>
      requests
        .filter(({ url }) => url?.includes('FromIdea'))
        .map(({ data }) => (typeof data === 'string' ? JSON.parse(data) : data)),
  };
}

const answer = (choose: typeof cancelDialog | typeof confirmDialog) =>
  act(async () => {
    const { options } = useDialogStore.getState();
    if (options) void choose(options);
  });
const nickname = () => store.getState().draft.userFields.nickname;
const question = () =>
  useDialogStore.getState().visible && useDialogStore.getState().options?.title;

beforeEach(() => {
  store.getState().startNew({ forceEmpty: true });
  mockPage.isFocused = true;
  onSuccess.mockClear();
});

test('generates once for two taps, and keeps an image that was added in the meantime', async () => {
  const { result, submit, reply, sent } = await startRun();
  await submit();
  expect(result.current.isRunning).toBe(true);
  edit({ portrait_url: 'https://cdn/new.png' });
  await reply();
  expect(sent()).toEqual([{ mode: 'character', idea_text: '海边' }]);
  expect(store.getState().draft.userFields).toMatchObject({
    nickname: '阿星',
    portrait_url: 'https://cdn/new.png',
  });
  expect(result.current.isRunning).toBe(false);
  expect(onSuccess).toHaveBeenCalledTimes(1);
});

test.each([
  ['agrees', confirmDialog, '阿星'],
  ['refuses', cancelDialog, '我写的'],
] as const)(
  'asks before overwriting text that was typed in the meantime; the user %s',
  async (_, choose, expectedName) => {
    const { reply } = await startRun();
    edit({ nickname: '我写的' });
    await reply();
    expect(question()).toBe('覆盖当前设定？');
    expect(nickname()).toBe('我写的');
    await answer(choose);
    expect(nickname()).toBe(expectedName);
  },
);

test('still offers the result if the user discards the unsaved text in the meantime', async () => {
  edit({ nickname: '旧名' });
  const { reply } = await startRun();
  await answer(confirmDialog);
  store.getState().discardUnsaved();
  await reply();
  expect(nickname()).toBe('');
  await answer(confirmDialog);
  expect(nickname()).toBe('阿星');
});

test('applies the result without navigating if the user has left the page', async () => {
  const { reply } = await startRun();
  mockPage.isFocused = false;
  await reply();
  expect(nickname()).toBe('阿星');
  expect(onSuccess).not.toHaveBeenCalled();
});

test.each([
  ['another work', () => store.getState().startNew({ forceEmpty: true }), undefined, undefined],
  [
    'the work and its idea after an incomplete response',
    () => {},
    { data: { userFields: setup.userFields } },
    IDEA,
  ],
])('does not change %s', async (_, meanwhile, envelope, ideaLeft) => {
  const { reply } = await startRun();
  meanwhile();
  await reply(envelope);
  expect([nickname(), idea()]).toEqual(['', ideaLeft]);
  expect(onSuccess).not.toHaveBeenCalled();
});

test('sends an existing draft after a confirmation, and marks imported settings', async () => {
  edit({ nickname: '旧名', portrait_url: 'p' });
  const { sent } = await startRun(CreationAutoGenerateEntry.Import);
  expect(question()).toBe('基于已有设定导入？');
  expect(sent()).toEqual([]);
  await answer(confirmDialog);
  expect(sent()).toEqual([
    expect.objectContaining({
      based_on_existing: true,
      source: 'third_party_settings',
      existing_draft: expect.objectContaining({
        userFields: { nickname: '旧名', gender: 0, introduction: '' },
      }),
    }),
  ]);
});
