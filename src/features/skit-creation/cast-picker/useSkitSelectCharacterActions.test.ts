import { act, renderHook } from '@testing-library/react-native';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { createSkitCharacterCard } from '@/shared/creation/skit/cards';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { SKIT_PLAYER_SELF_SLOT_ID } from '@/shared/creation/types';
import { sleep } from '@/shared/util/timing';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useSkitSelectCharacterActions } from './useSkitSelectCharacterActions';

const mockBack = jest.fn();
let mockIsFocused = true;
jest.mock('expo-router', () => ({
  router: { canGoBack: () => true, back: () => mockBack() },
  useNavigation: () => ({ isFocused: () => mockIsFocused }),
}));

const sourceOf = (id: string) => ({
  agent_user_id: id.replace('copy-of-', ''),
  card: createSkitCharacterCard({ nickname: `角色${id}`, introduction: '来自作品' }),
  is_owned_blueprint: false,
});
const characters = () => SkitDraftHelper.getProfile(useSkitCreateStore.getState().draft).characters;
const cast = () => characters().map(({ agent_user_id }) => agent_user_id);
const toast = () => useMessageStore.getState().messageInfo?.message;

/** Responds with the requested characters, except for those in `deletedIds`. */
const playServer = (deletedIds: string[] = []) =>
  fakeServer(({ data }) => {
    const { userIds } = JSON.parse(data) as { userIds: string[] };
    return { data: { items: userIds.filter((id) => !deletedIds.includes(id)).map(sourceOf) } };
  });

const fillCast = (...ids: string[]) =>
  useSkitCreateStore
    .getState()
    .patchDraft((draft) => ids.map(sourceOf).reduce(SkitDraftHelper.addCharacterFromAgent, draft));

const openPicker = (
  selectedIds: string[],
  replaceCharacterId?: string,
  replaceSkitNickname?: string,
) =>
  renderHook(() =>
    useSkitSelectCharacterActions({
      selectedIds,
      boundAgentIds: new Set(),
      replaceCharacterId,
      replaceSkitNickname,
    }),
  );

beforeEach(() => {
  useSkitCreateStore.getState().startNew({ forceEmpty: true });
  mockBack.mockClear();
  mockIsFocused = true;
});

test('a double tap adds the selected characters once, in order, and closes the picker', async () => {
  const requests = playServer();
  const { result } = await openPicker(['b', 'a']);
  await act(async () => {
    await Promise.all([result.current.handleConfirm(), result.current.handleConfirm()]);
    await result.current.handleConfirm();
  });
  expect(cast()).toEqual(['b', 'a']);
  expect(requests).toHaveLength(1);
  expect(mockBack).toHaveBeenCalledTimes(1);
});

test.each([
  ['a selected character no longer exists', 2, ['b'], '有角色已不存在，请重新选择'],
  ['the cast has no room for all selected characters', 9, [], '参演角色最多 10 位'],
])('adds no character when %s', async (_, memberCount, deletedIds, reason) => {
  const members = Array.from({ length: memberCount }, (_, index) => `member${index}`);
  fillCast(...members);
  playServer(deletedIds);
  const { result } = await openPicker(['a', 'b']);
  await act(() => result.current.handleConfirm());
  await act(() => sleep(5));
  expect(cast()).toEqual(members);
  expect(toast()).toBe(reason);
  expect(mockBack).not.toHaveBeenCalled();
});

test("adds no character twice, even if it comes from a chat as the user's copy", async () => {
  fillCast('a');
  playServer();
  const { result } = await openPicker(['copy-of-a']);
  await act(() => result.current.handleConfirm());
  await act(() => sleep(5));
  expect(cast()).toEqual(['a']);
  expect(toast()).toBe('所选角色均已在参演列表中');
  expect(mockBack).not.toHaveBeenCalled();
});

test('a late response neither closes another page nor changes another story', async () => {
  playServer();
  const { result } = await openPicker(['a']);
  await act(async () => {
    const confirmed = result.current.handleConfirm();
    mockIsFocused = false;
    await confirmed;
  });
  expect(cast()).toEqual(['a']);
  await act(async () => {
    const confirmed = result.current.handleConfirm();
    useSkitCreateStore.getState().startNew({ forceEmpty: true });
    await confirmed;
  });
  expect(cast()).toEqual([]);
  expect(mockBack).not.toHaveBeenCalled();
});

test('replaces a member after a confirmation, but keeps the old name', async () => {
  fillCast('old');
  playServer();
  const id = characters()[0]?.id;
  const { result } = await openPicker(['new'], id, '角色old');
  const answer = async (choice: 'onCancel' | 'onConfirm') =>
    act(async () => {
      const confirmed = result.current.handleConfirm();
      await sleep(20);
      const { options, hideDialog } = useDialogStore.getState();
      expect(options?.title).toBe('角色名不一致');
      options?.[choice]?.(true);
      hideDialog();
      await confirmed;
    });
  await answer('onCancel');
  expect(cast()).toEqual(['old']);
  await answer('onConfirm');
  expect(characters()).toMatchObject([
    { id, agent_user_id: 'new', card: { userFields: { nickname: '角色old' } } },
  ]);
});

test('a character that replaces the user becomes the player', async () => {
  fillCast('npc');
  playServer();
  const { result } = await openPicker(['star'], SKIT_PLAYER_SELF_SLOT_ID);
  await act(() => result.current.handleConfirm());
  expect(characters()[0]).toMatchObject({ type: 'player', agent_user_id: 'star' });
  expect(cast()).toEqual(['star', 'npc']);
});
