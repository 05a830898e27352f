import { act, renderHook } from '@testing-library/react-native';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { scheduleSave } from '@/platform/storage/keepForUser';
import { unpackTexts } from '@/platform/storage/packTexts';
import { ChatMessageType, ContentItemType } from '@/shared/chat/message-content';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { mergeCreationDraftPatch } from '@/shared/creation/draft-patch';
import type { CharacterDraft } from '@/shared/creation/types';
import { useCharacterForm } from './useCharacterForm';
import { useDraftChanges } from './useDraftChanges';

jest.mock('expo-router', () => ({
  useFocusEffect: jest.requireActual<typeof import('react')>('react').useEffect,
}));

const store = useCharacterCreateStore;
const holder = {
  getDraft: () => store.getState().draft,
  captureWork: () => captureOpening(store),
  patchDraft: (patch: object) =>
    store
      .getState()
      .patchDraft((draft) => mergeCreationDraftPatch({}, draft, patch) as CharacterDraft),
};
const nickname = () => store.getState().draft.userFields.nickname;

/** Opens a form whose name field still buffers the typed text. */
async function openForm(typed: string) {
  const hook = await renderHook(() => {
    const form = useCharacterForm(holder);
    return { form, changes: useDraftChanges(form) };
  });
  hook.result.current.form.registerField((draft) => ({
    ...draft,
    userFields: { ...draft.userFields, nickname: typed },
  }));
  return hook;
}

beforeAll(() => void jest.useFakeTimers());
beforeEach(() => store.setState(store.getInitialState()));

test('writes typed text into the draft on every flush and when the page closes', async () => {
  const { result, unmount } = await openForm('小满');
  expect(result.current.form.flushDraft().userFields.nickname).toBe('小满');

  await act(async () => holder.patchDraft({ userFields: { nickname: '' } }));
  await unmount();
  expect(nickname()).toBe('小满');
});

test("stores a half-typed name on the device without changing who speaks the opening's lines", async () => {
  useGlobalAuthStore.getState().setAuth({ token: '1', user: { user_id: 1 } });
  const listKept = async () => {
    await jest.advanceTimersByTimeAsync(2000);
    const texts = (await AppStorage.getAllKeys()).map((key) => AppStorage.getItem(key));
    return (await Promise.all(texts)).map((text) => unpackTexts(text ?? ''));
  };
  const halfNamed = { draft: { userFields: { nickname: '阿' } } };
  store.getState().startNew({ forceEmpty: true }); // adds a second empty work
  await openForm('阿');
  scheduleSave();
  expect(await listKept()).toMatchObject([halfNamed]);

  const type = ChatMessageType.UserOrAgentMessage;
  const contents = ['阿岚', '阿'].map((character) => ({
    type: ContentItemType.Text,
    value: '嗯',
    character,
  }));
  holder.patchDraft({ userFields: { nickname: '阿岚' }, prologue: { type, contents } });
  const { draft } = store.getState();
  expect(await listKept()).toMatchObject([halfNamed]);
  expect(store.getState().draft).toBe(draft);
});

test("doesn't write into another work that has replaced the open one", async () => {
  const { result, unmount } = await openForm('小满');
  const { form, changes } = result.current;
  const other = structuredClone(CHARACTER_DRAFT_DEFAULT);
  other.userFields.nickname = '阿星';
  store.setState({ draft: other, opening: -1 });
  form.flushDraft();
  changes.setTagIds(['7']);
  await unmount();
  expect(store.getState().draft).toEqual(other);
});

test('renames the speaker in the opening, even if the old name is cleared first', async () => {
  const { form, changes } = (await openForm('')).result.current;
  const line = { type: ContentItemType.Text, value: '你来啦' };
  await act(async () => {
    form.patchDraft({ userFields: { nickname: '小满' } });
    changes.setStoryContents([{ ...line, character: '小满' }]);
    form.patchDraft({ userFields: { nickname: '' } });
    form.patchDraft({ userFields: { nickname: '阿星' } });
  });
  expect(store.getState().draft.prologue?.contents).toEqual([{ ...line, character: '阿星' }]);
});

test("a separate opening for chats no longer follows the story's, and earlier changes are kept", async () => {
  const { changes } = (await openForm('')).result.current;
  const contents = [{ type: ContentItemType.Text, value: '你来啦' }];
  await act(async () => {
    changes.setChoices('dialogue_choices', ['嗯']);
    changes.setStoryContents(contents);
    changes.setMinichatContents(contents);
  });
  const type = ChatMessageType.UserOrAgentMessage;
  expect(store.getState().draft).toMatchObject({
    prologue: { type, contents, dialogue_choices: ['嗯'] },
    minichat_prologue: { type, contents },
    follow_prologue: false,
  });
  await act(async () => changes.toggleFollow());
  expect(store.getState().draft.follow_prologue).toBe(true);
});
