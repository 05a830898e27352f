import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { PaperProvider } from 'react-native-paper';
import { message } from '@/ui/overlays/toast/message';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { BreathingCircleButton, type BreathingCircleButtonProps } from './BreathingCircleButton';

jest.mock('react-native-reanimated', () => {
  const { View } = jest.requireActual('react-native');
  const returnInput = (value: unknown) => value;
  return {
    __esModule: true,
    default: { View },
    Easing: { inOut: returnInput },
    useAnimatedStyle: () => ({}),
    useSharedValue: (value: unknown) => ({ value }),
    withDelay: (_delay: number, value: unknown) => value,
    withRepeat: returnInput,
    withSpring: returnInput,
    withTiming: returnInput,
  };
});

jest.mock('@/platform/device/keepScreenOn', () => ({ keepScreenOn: () => () => {} }));
const mockPlayer = {
  play: jest.fn(),
  pause: jest.fn(),
  seekTo: jest.fn(async () => {}),
  addListener: () => ({ remove: () => {} }),
};
jest.mock('expo-audio', () => ({ useAudioPlayer: () => mockPlayer }));

const onPressOut = jest.fn();

function show(props: BreathingCircleButtonProps = {}) {
  return render(
    <PaperProvider>
      <BreathingCircleButton
        bgmSource={1}
        tooltipText="闭眼呼吸"
        onPressOut={onPressOut}
        {...props}
      />
    </PaperProvider>,
  );
}

const button = () => screen.getByRole('button');
const tooltip = () => screen.queryByText('闭眼呼吸', { includeHiddenElements: true });

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  message.warning('请至少按住 7 秒', { duration: -1, dedupe: false });
  await jest.advanceTimersByTimeAsync(1);
});

test('a hold hides the toast, plays the music and reports the exact hold time', async () => {
  await show();
  const pressed = button();
  await fireEvent(pressed, 'pressIn');
  expect(useMessageStore.getState().visible).toBe(false);
  expect(tooltip()).toBeTruthy();
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);

  await act(async () => jest.advanceTimersByTime(7300));
  await fireEvent(pressed, 'pressOut');
  expect(onPressOut.mock.calls).toEqual([[7.3]]);
  expect(tooltip()).toBeNull();
  expect(mockPlayer.seekTo).toHaveBeenCalledWith(0);
});

test('a press that `onPressIn` refuses starts nothing and reports nothing on release', async () => {
  await show({ onPressIn: () => false });
  await fireEvent(button(), 'pressIn');
  expect(useMessageStore.getState().visible).toBe(true);
  expect(tooltip()).toBeNull();
  await fireEvent(button(), 'pressOut');
  expect(mockPlayer.play).not.toHaveBeenCalled();
  expect(onPressOut).not.toHaveBeenCalled();
});

test('leaving the page during a hold stops the music and reports nothing', async () => {
  const { unmount } = await show();
  await fireEvent(button(), 'pressIn');
  await unmount();
  expect(mockPlayer.pause).toHaveBeenCalled();
  expect(onPressOut).not.toHaveBeenCalled();
});
