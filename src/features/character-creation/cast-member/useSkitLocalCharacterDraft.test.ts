import { act, renderHook } from '@testing-library/react-native';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { createSkitCharacterCard } from '@/shared/creation/skit/cards';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { SkitDraft } from '@/shared/creation/types';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { sleep } from '@/shared/util/timing';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useSkitLocalCharacterDraft } from './useSkitLocalCharacterDraft';

const mockBack = jest.fn();
jest.mock('expo-router', () => ({
  router: { canGoBack: () => true, back: () => mockBack() },
  useNavigation: () => ({
    isFocused: () => true,
    getState: () => ({ routes: [] }),
    setParams: () => {},
  }),
  useRoute: () => ({ key: 'editor' }),
  useFocusEffect: jest.requireActual<typeof import('react')>('react').useEffect,
}));

const skitStore = useSkitCreateStore;
const addMember = (nickname: string, characterId: string) => (draft: SkitDraft) =>
  SkitDraftHelper.addTempCharacter(draft, {
    characterId,
    card: createSkitCharacterCard({ nickname }),
  }).draft;
const cast = () =>
  SkitDraftHelper.getProfile(skitStore.getState().draft).characters.map(
    ({ id, card, agent_user_id }) => [id, card.userFields.nickname, agent_user_id],
  );
const openMember = (id: string, isNewSlot = false) =>
  renderHook(() => useSkitLocalCharacterDraft(id, { isNewSlot }));
const toast = () => useMessageStore.getState().messageInfo?.message;

/**
 * Fakes a server that creates and publishes a character and returns its card. Requests to the
 * `failing` paths fail.
 */
function playServer(failing: string[] = []) {
  return fakeServer(({ url = '' }) => {
    if (failing.some((path) => url.includes(path))) return { success: false, error: '稍后再试' };
    if (url.includes('createBlueprint')) return { data: { creatingUserId: 'a7' } };
    if (url.includes('getCastSource')) {
      const card = createSkitCharacterCard({ nickname: '阿星' });
      return { data: { items: [{ agent_user_id: 'a7', card, is_owned_blueprint: true }] } };
    }
    return { data: { items: [], draft: { mode: 'character' } } };
  });
}

beforeEach(() => {
  skitStore.getState().startNew({ forceEmpty: true });
  mockBack.mockClear();
});

test('adds a new member to the cast only when saved, once and under an unused name', async () => {
  skitStore.getState().patchDraft(addMember('新角色', 'first'));
  const { result, unmount } = await openMember('second', true);
  await act(async () => result.current.patchDraft({ userFields: { introduction: '守夜人' } }));
  await unmount();
  expect(cast()).toHaveLength(1);

  const again = await openMember('third', true);
  expect(again.result.current.effectiveDraft.userFields.introduction).toBe('守夜人');
  await act(async () => {
    again.result.current.handleTempSaveOnly();
    again.result.current.handleTempSaveOnly();
  });
  expect(cast().map(([id]) => id)).toEqual(['first', 'third']);
  expect(new Set(cast().map(([, name]) => name)).size).toBe(2);
  expect(mockBack).toHaveBeenCalledTimes(1);

  const next = await openMember('fourth', true);
  expect(next.result.current.effectiveDraft.userFields.introduction).toBe('');
});

test('saving a member into the story leaves nothing unsaved, and later changes can be discarded', async () => {
  skitStore.getState().patchDraft(addMember('阿星', 'other'));
  const first = await openMember('slot', true);
  // The story's card will differ from this draft: the name is taken, so the story changes it, and
  // cards can't store a relationship.
  await act(async () =>
    first.result.current.patchDraft({
      userFields: { nickname: '阿星', introduction: '守夜人' },
      relationship: { description: '邻居' },
    }),
  );
  await act(async () => first.result.current.handleTempSaveOnly());
  await first.unmount();

  const second = await openMember('slot');
  expect(second.result.current.unsaved.offer).toBeNull();
  const { nickname, introduction } = second.result.current.effectiveDraft.userFields;
  expect(cast()).toContainEqual(['slot', nickname, undefined]);
  await act(async () => second.result.current.patchDraft({ userFields: { introduction: '' } }));
  await second.unmount();

  const { result } = await openMember('slot');
  expect(result.current.unsaved.offer).toBe('discardUnsaved');
  await act(async () => result.current.unsaved.discardUnsaved());
  expect(result.current).toMatchObject({
    unsaved: { offer: 'restoreDiscarded' },
    effectiveDraft: { userFields: { introduction }, relationship: { description: '邻居' } },
  });
  await act(async () => result.current.unsaved.restoreDiscarded());
  expect(result.current.effectiveDraft.userFields.introduction).toBe('');
});

test('a full cast accepts a replacement, but no new member', async () => {
  for (let index = 0; index < 10; index += 1) {
    skitStore.getState().patchDraft(addMember('客人', `guest${index}`));
  }
  expect((await openMember('new', true)).result.current.canEdit).toBe(false);
  expect((await openMember('guest1', true)).result.current.canEdit).toBe(true);
});

test('a new character that replaces a bound member starts without a binding', async () => {
  const card = createSkitCharacterCard({ nickname: '旧人' });
  skitStore.getState().patchDraft(addMember('旧人', 'slot'));
  skitStore
    .getState()
    .patchDraft((draft) =>
      SkitDraftHelper.bindAgentUserId(draft, 'slot', { agent_user_id: 'old', card }),
    );
  const { result } = await openMember('slot', true);
  expect(result.current.isBoundCastSlot).toBe(false);
  await act(async () => result.current.handleTempSaveOnly());
  expect(cast()).toEqual([['slot', '新角色', undefined]]);
});

test('a failed publish keeps the card in the story, and the retry uses the same work', async () => {
  skitStore.getState().patchDraft(addMember('阿星', 'slot'));
  const { result } = await openMember('slot');
  await act(async () =>
    result.current.patchDraft({ userFields: { portrait_url: 'p' }, profile: { 年龄: '27' } }),
  );
  const firstRequests = playServer(['/creation/publish']);
  await act(() => result.current.handleSaveToLibrary());
  await act(() => sleep(5));
  expect(toast()).toBe('稍后再试');
  expect(mockBack).not.toHaveBeenCalled();

  const retryRequests = playServer();
  await act(() => result.current.handleSaveToLibrary());
  const created = [...firstRequests, ...retryRequests].filter(({ url }) =>
    url?.includes('createBlueprint'),
  );
  expect(created).toHaveLength(1);
  expect(cast()).toEqual([['slot', '阿星', 'a7']]);
  await act(() => sleep(5));
  expect(toast()).toBe('已发布且生效可用');
  expect(mockBack).toHaveBeenCalledTimes(1);
});

test('a published member stays locked until its cast slot is updated, unless it was replaced', async () => {
  skitStore.getState().patchDraft(addMember('阿星', 'slot'));
  const { result } = await openMember('slot');
  await act(async () =>
    result.current.patchDraft({ userFields: { portrait_url: 'p' }, profile: { 年龄: '27' } }),
  );
  let source = new PromiseDefer<object>();
  fakeServer(({ url = '' }) =>
    url.includes('getCastSource')
      ? source.promise
      : { data: { creatingUserId: 'a8', items: [], draft: { mode: 'character' } } },
  );
  await act(async () => void result.current.handleSaveToLibrary());
  await act(() => sleep(5));
  expect(result.current.busy).toBe(true);
  await act(async () => source.resolve({ success: false, error: '稍后再试' }));
  expect(result.current.busy).toBe(false);

  source = new PromiseDefer<object>();
  await act(async () => void result.current.handleSaveToLibrary());
  await act(() => sleep(5));
  const replacement = await openMember('slot', true);
  await act(async () => replacement.result.current.handleTempSaveOnly());
  const card = createSkitCharacterCard({ nickname: '阿星' });
  await act(async () => source.resolve({ data: { items: [{ agent_user_id: 'a8', card }] } }));
  expect(cast()).toEqual([['slot', '新角色', undefined]]);
  expect(replacement.result.current.effectiveDraft.userFields.nickname).toBe('新角色');
});

test.each([
  [
    'stays replaced by a library character',
    (draft: SkitDraft) => {
      const chosen = { agent_user_id: 'b1', card: createSkitCharacterCard({ nickname: '小满' }) };
      return SkitDraftHelper.replaceCharacterFromAgent(draft, 'slot', chosen);
    },
    [['slot', '阿星', 'b1']],
  ],
  ['stays removed', (draft: SkitDraft) => SkitDraftHelper.removeCharacter(draft, 'slot'), []],
])('a member %s if its publish succeeds later', async (_, change, expectedCast) => {
  skitStore.getState().patchDraft(addMember('阿星', 'slot'));
  const { result } = await openMember('slot');
  await act(async () =>
    result.current.patchDraft({ userFields: { portrait_url: 'p' }, profile: { 年龄: '27' } }),
  );
  playServer();
  await act(async () => {
    const saved = result.current.handleSaveToLibrary();
    skitStore.getState().patchDraft(change);
    await saved;
  });
  expect(cast()).toEqual(expectedCast);
  await act(() => sleep(5));
  expect(toast()).toBe('已发布且生效可用');
});

test("a character created in the user's own slot becomes the player, under an unused name", async () => {
  skitStore.getState().patchDraft(addMember('阿星', 'other'));
  skitStore.getState().setSkitUserId('story');
  const { result } = await openMember('__player_self__', true);
  await act(async () =>
    result.current.patchDraft({
      userFields: { nickname: '阿星', portrait_url: 'p' },
      profile: { 年龄: '27' },
    }),
  );
  playServer(['/creation/publish']);
  const isStillWanted = result.current.captureWork();
  await act(() => result.current.handleSaveToLibrary());
  expect(isStillWanted()).toBe(true);
  // The story can be reloaded while its member is being edited.
  const { draft, loadForEdit } = skitStore.getState();
  await act(async () => loadForEdit({ draft, skitUserId: 'story' }));
  playServer();
  await act(() => result.current.handleSaveToLibrary());
  const [player, ...others] = SkitDraftHelper.getProfile(skitStore.getState().draft).characters;
  expect(player).toMatchObject({
    type: 'player',
    agent_user_id: 'a7',
    card: { userFields: { nickname: '阿星 2' } },
  });
  expect(player?.id).toHaveLength(8);
  expect(others).toHaveLength(1);
});
