import { act, renderHook } from '@testing-library/react-native';
import { hasUnsavedChanges } from '@/features/creation-kit/stores/draftTexts';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { ContentItemType } from '@/shared/chat/message-content';
import { draftWithCast, npc } from '@/shared/creation/skit/test-cast';
import type { SkitDraft } from '@/shared/creation/types';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useSkitCreatePublish } from './useSkitCreatePublish';

let mockPages: string[] = [];
const mockRouterCalls: unknown[][] = [];
jest.mock('expo-router', () => {
  const navigation = {
    isFocused: () => mockPages.at(-1) === 'skit-create-step3',
    getState: () => ({ routes: mockPages.map((name) => ({ key: name, name })) }),
  };
  const record =
    (name: string) =>
    (...args: unknown[]) =>
      void mockRouterCalls.push([name, ...args]);
  return {
    router: {
      dismiss: record('dismiss'),
      replace: record('replace'),
      navigate: record('navigate'),
    },
    useNavigation: () => navigation,
    useRoute: () => ({ key: 'skit-create-step3' }),
  };
});

const untitled = draftWithCast(npc('阿初'));
const story: SkitDraft = {
  ...untitled,
  userFields: { ...untitled.userFields, nickname: '雨夜', intro_images: ['cover.jpg'] },
  prologue: { ...untitled.prologue, contents: [{ type: ContentItemType.Text, value: '雨下了。' }] },
};
const toasts: string[] = [];
const isUnsaved = () => hasUnsavedChanges(useSkitCreateStore.getState());

/** Starts to publish a new story. The returned `finish` lets the server respond. */
async function publish(...pages: string[]) {
  mockPages = pages;
  const response = new PromiseDefer<object>();
  const requests = fakeServer(({ url }) =>
    url?.includes('publish') ? response.promise : { data: { creatingUserId: '7', items: [] } },
  );
  useSkitCreateStore.getState().startNew({ forceEmpty: true });
  useSkitCreateStore.getState().patchDraft(() => story);
  const { result, unmount } = await renderHook(useSkitCreatePublish);
  await act(async () => {
    void result.current();
    void result.current();
  });
  const finish = () => act(async () => response.resolve({ data: { submitted_for_review: false } }));
  return { requests, finish, unmount };
}

beforeEach(() => {
  mockRouterCalls.length = 0;
  toasts.length = 0;
  jest.spyOn(useMessageStore.getState(), 'showMessage').mockImplementation(({ type, message }) => {
    if (type !== 'loading') toasts.push(message);
  });
});

const openingCall = ['navigate', { pathname: '/work-overview', params: { userId: '7' } }];

test.each([
  [['(tabs)', 'work-overview', 'skit-create-step2', 'skit-create-step3'], [['dismiss', 3]]],
  // After a reload, the stack may contain only the editor, which must not stay open with an empty
  // story.
  [['skit-create-step3'], [['replace', '/(tabs)/discovery']]],
  [
    ['skit-create-step2', 'skit-create-step3'],
    [
      ['dismiss', 1],
      ['replace', '/(tabs)/discovery'],
    ],
  ],
])('shows the published story instead of the pages %j', async (pages, closingCalls) => {
  const { requests, finish, unmount } = await publish(...pages);
  await finish();
  expect(requests.filter(({ method }) => method === 'post')).toHaveLength(2);
  expect(mockRouterCalls).toEqual([...closingCalls, openingCall]);
  expect(useSkitCreateStore.getState().draft).toBe(story);
  mockPages = [];
  await unmount();
  expect(useSkitCreateStore.getState().skitUserId).toBeNull();
});

test('only shows a message and keeps the story open if the user has returned to the first step', async () => {
  const { finish, unmount } = await publish('(tabs)', 'skit-create-step2', 'skit-create-step3');
  mockPages.pop();
  await unmount();
  await finish();
  expect(toasts).toEqual(['已发布且生效可用']);
  expect(mockRouterCalls).toEqual([]);
  expect(useSkitCreateStore.getState()).toMatchObject({ skitUserId: '7', draft: story });
  expect(isUnsaved()).toBe(false);
});

test("keeps the author's instructions for the AI after publishing the story", async () => {
  const { finish, unmount } = await publish('(tabs)', 'skit-create-step3');
  const { workKey, openForEdit, writeIdea } = useSkitCreateStore.getState();
  writeIdea('generate', '再加一章');
  await finish();
  mockPages = [];
  await unmount();
  expect(useSkitCreateStore.getState().workKey).not.toBe(workKey);
  openForEdit({ draft: story, skitUserId: '7' });
  expect(useSkitCreateStore.getState().workKey).toBe(workKey);
});
