import {
  getSessionMessages,
  setSessionMessages,
} from '@/features/conversation/sync/sessionMessages';
import { useChatListStore } from '@/features/sessions/stores/useChatListStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { runUserScopedResets } from '@/platform/session/userScopedStores';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import {
  ContentItemType,
  MsgContentMaker,
  type SkitSectionMedia,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import type { SkitMediaGenerateRequest } from '@/shared/chat/skit-records';
import { useActionSheetStore } from '@/ui/overlays/actionSheet/useActionSheetStore';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { usePageSheetStore } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { message as toast } from '@/ui/overlays/toast/message';
import { createSectionMediaActions } from './createSectionMediaActions';
import { promptDrafts } from './prompt/promptDrafts';
import { SkitSectionMediaClient } from './SkitSectionMediaClient';

const makeItem = (media_id: string | undefined, more: Partial<SkitSectionMedia> = {}) =>
  ({
    media_id,
    type: 'image',
    status: 'succeeded',
    value: 'a.webp',
    created_at_ms: 1,
    prompt: '雨夜',
    refer_image_urls: ['r.webp'],
    ...more,
  }) satisfies SkitSectionMedia;
const failed = makeItem('f', { status: 'failed', value: '', error_message: '画面不合适' });

const section = (section_medias: SkitSectionMedia[]): ChatMessage => ({
  displayRole: 'to',
  content: {
    ...MsgContentMaker.makeUserOrAgentByLLM({
      contents: [{ type: ContentItemType.Narrator, value: '雨停了。' }],
    }),
    section_medias,
  },
  createdAt: 5,
  messageIdFromDb: 'db-7',
});
const open = (medias: SkitSectionMedia[]) => {
  stored = medias;
  setSessionMessages('s', [section(medias)]);
};
const shown = () =>
  getSessionMessages('s').flatMap(({ content }) =>
    'section_medias' in content ? (content.section_medias ?? []) : [],
  );
const listStatuses = () => shown().map(({ media_id, status }) => `${media_id} ${status}`);
const message = () => getSessionMessages('s')[0] ?? section([]);

/** The items of the section on the server. */
let stored: SkitSectionMedia[];
/** Whether the section has been replaced on the server, which also deletes its items. */
let isSectionReplaced: boolean;
/**
 * The faults of the next requests, by path. "lost" and "late" requests are processed, at once or
 * after 20 seconds, but get no response. A "bare" response lacks the requested item.
 */
let faults: Record<string, ('lost' | 'late' | 'dropped' | 'refused' | 'bare')[]>;
let requests: ReturnType<typeof fakeServer>;
const listGenerateRequests = (): SkitMediaGenerateRequest[] =>
  requests.filter(({ url }) => url === '/skit-media/generate').map(({ data }) => JSON.parse(data));

const change = (id: string, item: SkitSectionMedia | null) => {
  const others = stored.filter(({ media_id }) => media_id !== id);
  stored = item ? [...others, item] : others;
};
const answerFor = (id: string) => {
  const item = stored.find(({ media_id }) => media_id === id);
  return { status: item?.status, task_id: item?.task_id, kind: item?.type, section_medias: stored };
};
const processRequest = (url: string, data: SkitMediaGenerateRequest, taskMediaId: string) => {
  switch (url) {
    case '/skit-media/generate': {
      const { media_id, kind, prompt = '' } = data;
      change(
        media_id,
        makeItem(media_id, { type: kind, status: 'pending', value: '', task_id: 't', prompt }),
      );
      return answerFor(media_id);
    }
    case '/skit-media/getTask':
      return answerFor(taskMediaId);
    case '/skit-media/deleteMedia':
      change(data.media_id, null);
      return { section_medias: stored };
    default:
      if (isSectionReplaced) return { items: [] };
      return { items: [{ ...section(stored), from_user_id: 2, created_at: 5, updated_at: 5 }] };
  }
};

let toasts: string[];
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const actions = createSectionMediaActions(() => ({ sessionId: 's' }), new AbortController().signal);
/** Taps a row in an item's menu. Returns the keys of all rows. */
const choose = (item: SkitSectionMedia, key: string) => {
  actions.openItemActions(item, message());
  const rows = useActionSheetStore.getState().config?.options ?? [];
  rows.find((row) => row.key === key)?.onPress?.();
  return rows.map((row) => row.key);
};

beforeEach(async () => {
  jest.useFakeTimers();
  runUserScopedResets();
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });
  await AppStorage.setItem(STORAGE_KEYS.SKIT_SECTION_MEDIA_GENERATE_INTRO_ACKED, 'true');
  toasts = [];
  for (const kind of ['error', 'info', 'success'] as const) {
    jest.spyOn(toast, kind).mockImplementation((...[text]) => void toasts.push(text));
  }
  faults = {};
  isSectionReplaced = false;
  requests = fakeServer(({ url = '', data, params }) => {
    const fault = faults[url]?.shift();
    if (fault === 'refused') return { success: false, error: '能量不足' };
    if (fault === 'dropped') return { status: 500 };
    if (fault === 'bare') return { data: { status: 'pending', task_id: 't', section_medias: [] } };
    if (fault === 'late') setTimeout(processRequest, 20_000, url, JSON.parse(data));
    if (fault === 'late') return { status: 504 };
    const response = processRequest(url, data && JSON.parse(data), params?.media_id);
    return fault === 'lost' ? { status: 500 } : { data: response };
  });
});
afterEach(() => jest.useRealTimers());

const finishAll = () => {
  stored = stored.map((item) =>
    item.status === 'pending' ? { ...item, status: 'succeeded', value: 'new.webp' } : item,
  );
};

test('generates one image for a double tap, and a video at the same time', async () => {
  open([]);
  void actions.generate('image', message());
  void actions.generate('image', message());
  void actions.generate('video', message());
  await pass(1);
  expect(listGenerateRequests().map(({ kind }) => kind)).toEqual(['image', 'video']);
  expect(toasts).toContain('请等待当前任务完成');
  expect(shown()).toMatchObject([{ status: 'pending' }, { status: 'pending' }]);
  // A poll that started before the tap returns the section without the new items.
  const before = getSessionMessages('s');
  setSessionMessages('s', [section([])]);
  await actions.generate('image', message());
  expect(listGenerateRequests()).toHaveLength(2);
  setSessionMessages('s', before);
  finishAll();
  await pass(10);
  expect(toasts.slice(-2)).toEqual(['图片已生成', '视频已生成']);
  expect(shown()).toMatchObject([{ value: 'new.webp' }, { value: 'new.webp' }]);
});

test.each([
  ['lost', 1],
  ['late', 25],
] as const)('after the fault "%s", generates no second image', async (fault, seconds) => {
  open([]);
  faults = { '/skit-media/generate': [fault], '/skit-media/getTask': ['dropped'] };
  void actions.generate('image', message());
  await pass(seconds);
  await actions.generate('image', message());
  expect(toasts.splice(0)).toEqual(['请等待当前任务完成']);
  finishAll();
  setSessionMessages('s', (rows) => rows.filter(() => false)); // the section is no longer loaded
  await pass(10);
  expect(listGenerateRequests()).toHaveLength(1);
  expect(toasts).toEqual(['图片已生成']);
});

test.each([
  ['refused', 1],
  ['bare', 1],
  ['dropped', 61],
] as const)(
  'after the fault "%s", removes a new item and restores a failed one',
  async (fault, seconds) => {
    open([makeItem('a'), failed, makeItem('b')]);
    faults = { '/skit-media/generate': [fault, fault] };
    void actions.generate('video', message());
    choose(failed, 'retry');
    expect(listStatuses()).toContain('f pending');
    await pass(seconds);
    expect(listGenerateRequests().map(({ media_id }) => media_id)).toContain('f');
    expect(shown()).toEqual([makeItem('a'), failed, makeItem('b')]);
    expect(toasts).toHaveLength(3);
  },
);

test('waits for each pending item only once, and stops at sign-out', async () => {
  const pending = { status: 'pending', value: '', task_id: 't' } as const;
  open([
    makeItem('p', pending),
    makeItem('v', { ...pending, type: 'video' }),
    makeItem(undefined, pending),
  ]);
  // The request for this item got no response and was never processed.
  setSessionMessages('s', [
    section([...stored, makeItem('x', { ...pending, task_id: undefined })]),
  ]);
  const resume = () => SkitSectionMediaClient.resumeFromMessages('s', getSessionMessages('s'));
  const first = resume();
  expect(await resume()).toEqual([]);
  await pass(1);
  expect(listStatuses()).toEqual(['p pending', 'v pending', 'undefined pending']);
  finishAll();
  await pass(5);
  expect(await first).toMatchObject([{ kind: 'image' }, { kind: 'video' }]);

  open([makeItem('p', pending)]);
  const ended = expect(resume()).rejects.toMatchObject({ signedOut: true });
  await pass(1);
  runUserScopedResets();
  const { length } = requests;
  await pass(20);
  await ended;
  expect(requests).toHaveLength(length);
});

test.each([
  ['retold', () => (isSectionReplaced = true)],
  ['deleted with its story', () => useChatListStore.getState().removeSession({ sessionId: 's' })],
  [
    'deleted with its story on another device',
    () => (faults['/chat/getMessages'] = ['refused', 'refused']),
  ],
])('shows no messages about items of a section that was %s', async (_, deleteSection) => {
  open([makeItem('v', { status: 'pending', value: '', task_id: 't', type: 'video' })]);
  const resumed = SkitSectionMediaClient.resumeFromMessages('s', getSessionMessages('s'));
  void actions.generate('image', message());
  await pass(1);
  faults = { '/skit-media/getTask': ['refused', 'refused'] };
  deleteSection();
  await pass(10);
  expect(await resumed).toEqual([]);
  expect(toasts).toEqual([]);
});

test('restores a deleted item in its place, but only if the server has kept it', async () => {
  const old = makeItem(undefined, { value: 'old.webp' });
  open([makeItem('a'), makeItem('b'), old]);
  faults = { '/skit-media/deleteMedia': ['refused', 'lost'] };
  expect(choose(old, 'delete')).toEqual(['regenerate', 'modify_prompt']);
  choose(makeItem('a'), 'delete');
  expect(shown()).toEqual([makeItem('b'), old]);
  await pass(1);
  expect(shown()).toEqual([makeItem('a'), makeItem('b'), old]);
  expect(toasts).toEqual(['能量不足']);
  choose(makeItem('a'), 'delete');
  await pass(1);
  expect(shown()).toEqual([makeItem('b'), old]);
  expect(toasts).toHaveLength(1);
});

test('keeps an edited prompt until the server accepts it, and keeps later changes', async () => {
  open([makeItem('a')]);
  faults = { '/skit-media/generate': ['refused'] };
  const submit = async (changedPrompt = '雨夜里的红伞', images: string[] = []) => {
    choose(makeItem('a'), 'modify_prompt');
    usePageSheetStore.getState().resolve({ prompt: '雨夜里的红伞', refer_image_urls: [] });
    promptDrafts.write('a', { text: changedPrompt, images });
    await pass(1);
    return promptDrafts.read('a').text;
  };
  expect(await submit()).toBe('雨夜里的红伞');
  expect(await submit()).toBe('');
  finishAll();
  await pass(10);
  expect(await submit('远处的灯塔')).toBe('远处的灯塔');
  finishAll();
  await pass(10);
  expect(await submit(undefined, ['r.webp'])).toBe('雨夜里的红伞');
});

test('asks the user to accept the cost only before the first image on a device', async () => {
  await AppStorage.removeItem(STORAGE_KEYS.SKIT_SECTION_MEDIA_GENERATE_INTRO_ACKED);
  open([]);
  void actions.generate('image', message());
  await pass(0);
  useDialogStore.getState().options?.onCancel?.(true);
  await pass(0);
  expect(listGenerateRequests()).toEqual([]);
  void actions.generate('image', message());
  await pass(0);
  useDialogStore.getState().options?.onConfirm?.();
  useDialogStore.getState().hideDialog();
  await pass(1);
  finishAll();
  await pass(5);
  void actions.generate('image', message());
  await pass(0);
  expect(useDialogStore.getState().visible).toBe(false);
  expect(listGenerateRequests()).toHaveLength(2);
});
