import { act, renderHook } from '@testing-library/react-native';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useCharacterCreateStore } from '@/features/creation-kit/stores/useCharacterCreateStore';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { AppStorage } from '@/platform/storage/AppStorage';
import { keepSoon } from '@/platform/storage/keepForUser';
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

/** A form whose name field holds a text back, as it does until it is left. */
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
beforeEach(() => store.getState().reset());

test('typed text is in the draft for each action, and after the page is left', async () => {
  const { result, unmount } = await openForm('小满');
  expect(result.current.form.flushDraft().userFields.nickname).toBe('小满');

  await act(async () => holder.patchDraft({ userFields: { nickname: '' } }));
  await unmount();
  expect(nickname()).toBe('小满');
});

test('the device has half a name, and nobody takes the lines of another meanwhile', async () => {
  useGlobalAuthStore.getState().setAuth({ token: '1', user: { user_id: 1 } });
  const listKept = async () => {
    await jest.advanceTimersByTimeAsync(2000);
    const texts = (await AppStorage.getAllKeys()).map((key) => AppStorage.getItem(key));
    return (await Promise.all(texts)).map((text) => unpackTexts(text ?? ''));
  };
  const halfNamed = { draft: { userFields: { nickname: '阿' } } };
  store.getState().startNew({ afresh: true }); // beside another one that is as empty
  await openForm('阿');
  keepSoon();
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

test('nothing is written into another work that has taken the place', async () => {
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

test('the opening follows a name that is cleared before the next one is typed', async () => {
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

test('an opening of its own ends the following, and keeps what else the draft has by then', async () => {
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
