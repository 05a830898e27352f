import { act, renderHook } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { closeFullScreenVideo, openFullScreenVideo } from '@/features/media/video/fullScreenVideo';
import { SpeechPlayback } from '@/features/voice/playback/SpeechPlayback';
import { fakeServer } from '@/platform/server/fakeServer';
import { UserHabit } from '@/platform/user/habit/UserHabit';
import { type ContentItem, ContentItemType, MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { message as toast } from '@/ui/overlays/toast/message';
import { useSkitSpeechPlayback } from './useSkitSpeechPlayback';

let mockIsInFront = true;
jest.mock('@/ui/hooks/useFocusedForeground', () => ({ useFocusedForeground: () => mockIsInFront }));

type Speech = Parameters<typeof SpeechPlayback.playCustom>[0];

/** The lines that the fake player has received. The test ends each one with `finish`. */
const spoken: string[] = [];
let sound: { speech: Speech; resolve: () => void; reject: (error: Error) => void } | null = null;

const finish = (how: 'end' | Error) =>
  act(async () => {
    const playing = sound;
    sound = null;
    if (how instanceof Error) return playing?.reject(how);
    playing?.speech.onEnded?.(2400);
    playing?.resolve();
  });

const say = (value: string, character?: string): ContentItem => ({
  type: character ? ContentItemType.Text : ContentItemType.Narrator,
  value,
  character,
});

const section = (id: number, ...contents: ContentItem[]): ChatMessage => ({
  displayRole: 'to',
  content: { ...MsgContentMaker.makeUserOrAgentByFront({ contents }), messageId: `backend:${id}` },
  createdAt: id,
  messageIdFromDb: id,
});

/** A character's name may end with a space, which keyboards add after a chosen word. */
const MANIFEST = { voiced_speakers: ['__NARRATOR__', '阿白 '] };
const OPENING = section(1, say('夜深了。'), say('你来了。', '阿白'), say('……', '路人'));
const REPLY = section(2, say('门开了。'), say('请进。', '阿白'));

type Props = Partial<Parameters<typeof useSkitSpeechPlayback>[0]>;

async function openStory(initialProps: Props = {}) {
  const base = { messages: [OPENING], sessionId: 's', manifest: MANIFEST };
  const { result, rerender, unmount } = await renderHook(
    (props: Props) => useSkitSpeechPlayback({ ...base, ...props }),
    { initialProps },
  );
  const press = (message: ChatMessage, contentIndex: number) => {
    const item = (message.content as { contents: ContentItem[] }).contents[contentIndex];
    if (!item) throw new Error('no such line');
    return act(async () => result.current.playContent({ message, contentIndex, item }));
  };
  return { result, show: (props: Props) => rerender(props), press, unmount };
}

beforeEach(() => {
  mockIsInFront = true;
  spoken.length = 0;
  sound = null;
  fakeServer(() => ({ data: { user_habit: {} } }));
  UserHabit.hydrate({ userId: '1', userHabit: { speech_autoplay_enabled: true } });
  jest.spyOn(SpeechPlayback, 'playCustom').mockImplementation(async (speech) => {
    const { body } = await speech.customSource.createNativeSource(new AbortController().signal);
    const { messageId, contentIndex } = JSON.parse(body);
    spoken.push(`${messageId}:${contentIndex}`);
    speech.onStarted?.();
    await new Promise<void>((resolve, reject) => {
      sound = { speech, resolve, reject };
    });
  });
  jest.spyOn(SpeechPlayback, 'stop').mockImplementation(() => sound?.resolve());
});

test('reads only new lines automatically, one after another', async () => {
  const earlier = section(0, say('昨夜。'));
  const { result, show } = await openStory({ isRestoring: true });
  await show({ messages: [OPENING, earlier], isRestoring: true });
  await show({ messages: [OPENING, earlier] });
  await show({ messages: [section(-1, say('从前。')), OPENING], isLoadingMoreHistory: true });
  expect(spoken).toEqual([]);

  await show({ messages: [OPENING, REPLY] });
  expect(spoken).toEqual(['2:0']);
  expect(result.current).toMatchObject({ activeJobId: 'skit-speech:2:0', activePhase: 'playing' });
  await finish('end');
  expect(result.current.durationByJobId.get('skit-speech:2:0')).toBe(2);
  expect(spoken).toEqual(['2:0', '2:1']);
  await finish(new Error('没有声音'));
  expect(result.current.activeJobId).toBeNull();
});

test('reads a reply that arrives together with older messages, but not the older messages', async () => {
  const { show } = await openStory();
  const older = section(-1, say('从前。'));
  await show({ messages: [older, OPENING, REPLY], isLoadingMoreHistory: true });
  await show({ messages: [section(-2, say('更早。')), older, OPENING, REPLY] });
  await finish('end');
  await finish('end');
  expect(spoken).toEqual(['2:0', '2:1']);
});

test('stops when the player leaves the story, and skips what arrives before they return', async () => {
  const { result, show } = await openStory();
  await show({ messages: [OPENING, REPLY] });
  mockIsInFront = false;
  await show({ messages: [OPENING, REPLY] });
  expect(result.current.activeJobId).toBeNull();
  await show({ messages: [OPENING, REPLY, section(3, say('雨停了。'))] });
  mockIsInFront = true;
  await show({ messages: [OPENING, REPLY, section(3, say('雨停了。'))] });
  expect(spoken).toEqual(['2:0']);
});

test('stops when a video opens, which has its own sound', async () => {
  const { result, show } = await openStory();
  await show({ messages: [OPENING, REPLY] });
  await act(async () => openFullScreenVideo({ uri: 'skit/a.mp4' }));
  expect(result.current.activeJobId).toBeNull();
  await act(async () => closeFullScreenVideo());
  expect(spoken).toEqual(['2:0']);
});

test('stops and turns autoplay off when the earphones are disconnected', async () => {
  fakeServer(() => ({ success: false })); // the setting can't be saved
  const { result, show } = await openStory();
  await show({ messages: [OPENING, REPLY] });
  await act(async () => void DeviceEventEmitter.emit('earphonesDisconnect'));
  await show({ messages: [OPENING, REPLY, section(3, say('雨停了。'))] });
  expect(result.current).toMatchObject({ autoplayEnabled: false, activeJobId: null });
  expect(spoken).toEqual(['2:0']);
});

test('stops reading a removed reply, and reads its new version', async () => {
  const { show } = await openStory();
  await show({ messages: [OPENING, REPLY] });
  await show({ messages: [OPENING] });
  await show({ messages: [OPENING, section(3, say('门没有开。'))] });
  expect(spoken).toEqual(['2:0', '3:0']);
});

test('skips the queued lines of a removed reply, and reads on after it', async () => {
  const { show } = await openStory();
  const [removed, last] = [section(3, say('雨停了。')), section(4, say('天亮了。'))];
  await show({ messages: [OPENING, REPLY, removed, last] });
  await show({ messages: [OPENING, REPLY, last] });
  await show({ messages: [OPENING, last] });
  expect(spoken).toEqual(['2:0', '4:0']);
});

test('with autoplay, a tap on a line reads on from there, and turning autoplay off stops the speech', async () => {
  const { result, press } = await openStory({ messages: [OPENING, REPLY] });
  await press(OPENING, 2);
  expect(spoken).toEqual([]);
  await press(OPENING, 1);
  await finish('end');
  await press(REPLY, 0);
  expect(spoken).toEqual(['1:1', '2:0', '2:1']);
  await act(async () => result.current.toggleAutoplay());
  expect(result.current).toMatchObject({ autoplayEnabled: false, activeJobId: null });
  expect(spoken).toHaveLength(3);
});

test('without autoplay, a tap reads one line or stops it, and a failure is shown', async () => {
  const error = jest.spyOn(toast, 'error').mockReturnValue();
  UserHabit.hydrate({ userId: '1', userHabit: {} });
  const { result, show, press } = await openStory();
  await show({ messages: [OPENING, REPLY] });
  await press(OPENING, 0);
  await press(REPLY, 1);
  expect(spoken).toEqual(['1:0', '2:1']);
  expect(result.current.activeJobId).toBe('skit-speech:2:1');
  await press(REPLY, 1);
  expect(result.current.activeJobId).toBeNull();
  await press(REPLY, 0);
  await finish(new Error('这句话没有配音'));
  expect(error.mock.calls).toEqual([['这句话没有配音']]);
  expect(spoken).toHaveLength(3);
});
