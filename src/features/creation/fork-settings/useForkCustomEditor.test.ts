import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useForkStore } from '@/features/creation-kit/stores/useForkStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { ContactRelationship, type RelationshipStageThresholds } from '@/shared/chat/relationship';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { toForkSettings } from '@/shared/creation/fork-settings';
import type { CharacterDraft } from '@/shared/creation/types';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { confirmDialog } from '@/ui/overlays/dialog/answerDialog';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useForkCustomEditor } from './useForkCustomEditor';

jest.mock('expo-router', () => ({
  useNavigation: () => ({ isFocused: () => true }),
  useFocusEffect: jest.requireActual<typeof import('react')>('react').useEffect,
}));

/** The names of the copies on the server, by id. */
let names: Record<string, string>;
let stage: string;
let thresholds: RelationshipStageThresholds;
let lifeLine: string;
let background: string;
const readCopy = (forkUserId: string): CharacterDraft => {
  const { userFields, relationship, profile } = CHARACTER_DRAFT_DEFAULT;
  return {
    ...CHARACTER_DRAFT_DEFAULT,
    userFields: {
      ...userFields,
      nickname: names[forkUserId] ?? '',
      ...(background && { chat_backgrounds: [background] }),
    },
    relationship: { ...relationship, stage, thresholds },
    profile: { ...profile, 当前生活线: lifeLine },
  };
};
let isDown: boolean;
const slow = new Map<string, PromiseDefer<void>>();

beforeEach(() => {
  names = { 1: '阿初', 2: '小满', 3: '方阿婆', 5: '小宁' };
  ({ stage, thresholds } = CHARACTER_DRAFT_DEFAULT.relationship);
  [lifeLine, background] = ['', ''];
  isDown = false;
  slow.clear();
  fakeServer(async ({ method, params, data }) => {
    const { forkUserId } = params;
    await slow.get(forkUserId)?.promise;
    if (isDown) return { status: 500 };
    if (method === 'post') {
      const { userFields, relationship, profile } = JSON.parse(data).settings;
      names[forkUserId] = userFields.nickname;
      ({ stage, thresholds } = relationship);
      lifeLine = profile.当前生活线.trim();
      background = userFields.chat_backgrounds?.[0] ?? '';
    }
    return { data: { settings: toForkSettings(readCopy(forkUserId)), nickname: '' } };
  });
});

const name = () => useForkStore.getState().draft.userFields.nickname;
const openPage = async (forkUserId: string) => {
  const page = await renderHook(() => useForkCustomEditor({ forkUserId, onClose: () => {} }));
  if (!slow.has(forkUserId)) await waitFor(() => expect(page.result.current.loading).toBe(false));
  return page;
};

test('asks before overwriting settings that another device has saved', async () => {
  const { result } = await openPage('1');
  await act(async () => result.current.patchDraft({ userFields: { nickname: '这里的' } }));
  [names[1], stage] = ['别处的', '暧昧'];
  await act(async () => void result.current.handleSaveSettings());
  await waitFor(() => expect(useDialogStore.getState().options?.title).toBe('作品在别处更新过'));
  expect(names[1]).toBe('别处的');
  await act(async () => confirmDialog(useDialogStore.getState().options ?? {}));
  await waitFor(() => expect(useDialogStore.getState().options?.title).toBe('设定已保存'));
  expect(names[1]).toBe('这里的');
});

test('keeps what the server has changed on its own while the settings were edited', async () => {
  lifeLine = '在学游泳\n';
  const { result } = await openPage('3');
  const edit = (nickname: string, ...stages: string[]) => {
    const thresholds = ContactRelationship.buildThresholdsFromStageOrder(stages);
    const relationship = { thresholds, stage: stages[1] };
    return act(async () => result.current.patchDraft({ userFields: { nickname }, relationship }));
  };
  const save = () => act(async () => void result.current.handleSaveSettings());
  await edit('外婆', '陌生人', '朋友', '家人');
  await save();
  await waitFor(() => expect([names[3], lifeLine]).toEqual(['外婆', '在学游泳']));
  await waitFor(() => expect(result.current.saving).toBe(false));

  await edit('阿婆', '陌生人', '好友', '亲人');
  [stage, lifeLine, background] = ['家人', '学会了游泳', 'home.webp'];
  await save();
  await waitFor(() => expect([names[3], stage, lifeLine]).toEqual(['阿婆', '亲人', '学会了游泳']));
  expect(background).toBe('home.webp');
});

test('keeps a background that was chosen after the settings had been reset', async () => {
  [lifeLine, background] = ['在学游泳', 'old.webp'];
  const { result } = await openPage('8');
  const draft = CHARACTER_DRAFT_DEFAULT;
  await act(async () => useForkStore.getState().loadForkReset({ draft, forkUserId: '8' }));
  background = 'home.webp';
  await act(async () => void result.current.handleSaveSettings());
  await waitFor(() => expect([lifeLine, background]).toEqual(['', 'home.webp']));
});

test('saves the settings as they were when the button was tapped', async () => {
  const { result } = await openPage('5');
  const rename = (nickname: string) =>
    act(async () => result.current.patchDraft({ userFields: { nickname } }));
  await rename('阿宁');
  const response = new PromiseDefer<void>();
  slow.set('5', response);
  await act(async () => void result.current.handleSaveSettings());
  await rename('');
  await act(async () => response.resolve());
  await waitFor(() => expect(names[5]).toBe('阿宁'));
  expect(name()).toBe('');
});

test('keeps the selected stage if the server returns an earlier text of this device', async () => {
  const { result } = await openPage('4');
  const select = (stage: string) =>
    act(async () => result.current.patchDraft({ relationship: { stage } }));
  await select('恋人');
  const { draft: sent, startSaving, receiveSaved } = useForkStore.getState();
  await act(async () => void startSaving(sent)); // the response is lost
  await select('朋友');
  await act(async () => void receiveSaved('4', sent));
  expect(result.current.effectiveDraft.relationship.stage).toBe('朋友');
  await act(async () => {
    startSaving(result.current.effectiveDraft)();
    receiveSaved('4', sent);
  });
  expect(result.current.effectiveDraft.relationship.stage).toBe('朋友');
});

test('recognises an earlier text of this device, even if the friend has changed since', async () => {
  const { result } = await openPage('7');
  const rename = (nickname: string) =>
    act(async () => result.current.patchDraft({ userFields: { nickname } }));
  await rename('阿月');
  const { draft: sent, startSaving, receiveSaved } = useForkStore.getState();
  await act(async () => void startSaving(sent)); // the response is lost
  await rename('月月');
  [names[7], stage, lifeLine] = ['阿月', '恋人', '学会了游泳'];
  await act(async () => expect(receiveSaved('7', readCopy('7'))).toBeNull());
  expect(result.current.effectiveDraft.relationship.stage).toBe('恋人');
});

test('keeps a stage that was selected after the previous one had been removed', async () => {
  const { result } = await openPage('6');
  const thresholds = ContactRelationship.buildThresholdsFromStageOrder(['陌生人', '暧昧', '恋人']);
  await act(async () => result.current.patchDraft({ relationship: { thresholds, stage: '暧昧' } }));
  stage = '陌生人';
  await act(async () => void result.current.handleSaveSettings());
  await waitFor(() => expect(stage).toBe('暧昧'));
});

test('does not apply a late response to the copy that was opened next', async () => {
  const response = new PromiseDefer<void>();
  slow.set('1', response);
  const { unmount } = await openPage('1');
  await unmount();
  const { result } = await openPage('2');
  await act(async () => response.resolve());
  expect([name(), result.current.loading]).toEqual(['小满', false]);
});

test('opens a copy with its unsaved text while the server is down', async () => {
  const { result, unmount } = await openPage('2');
  await act(async () => result.current.patchDraft({ userFields: { nickname: '没存的' } }));
  await unmount();
  isDown = true;
  const again = await openPage('2');
  expect(again.result.current).toMatchObject({ hasFailed: false, nickname: '没存的' });
});
