import { render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import type { HostInstance } from 'react-native';
import { PaperProvider } from 'react-native-paper';
import { AppStorage } from '@/platform/storage/AppStorage';
import { useDialogStore } from '../dialog/useDialogStore';
import { press, pressBackKey, settle } from '../renderOverlayHosts';
import { placeTourCard } from './placeTourCard';
import { TourHost } from './TourHost';
import { tour } from './tour';

const insets = { top: 24, bottom: 20, left: 0, right: 0 };
const screenSize = { width: 360, height: 740 };

test.each([
  // side, target x and y, the card's side, left, top and arrow
  ['bottom', 100, 60, 'bottom', 16, 118, 94],
  ['bottom', 320, 60, 'bottom', 44, 118, 264],
  ['top', 0, 600, 'top', 16, 432, 16],
  ['top', 100, 60, 'bottom', 16, 118, 94],
  ['bottom', 100, 660, 'top', 16, 492, 94],
  ['left', 100, 300, 'bottom', 16, 358, 94],
] as const)(
  'places a card with the preferred side %s for a target at %i,%i',
  (side, x, y, placed, left, top, arrowOffset) => {
    const target = { x, y, width: 40, height: 40 };
    const card = placeTourCard({ target, side, cardHeight: 150, screen: screenSize, insets });
    expect(card).toEqual({ side: placed, left, top, arrowOffset });
  },
);

const step = (description: string, more = {}) => ({
  target: createRef<HostInstance>(),
  description,
  side: 'bottom' as const,
  padding: 4,
  ...more,
});

async function start(openDrawer = jest.fn(), closeDrawer = jest.fn()) {
  const steps = [
    step('打开设置', { onTargetPress: openDrawer }),
    step('内容尺度', { onLeave: closeDrawer }),
    step('切换模式'),
  ];
  let stop = () => {};
  await settle(() => {
    stop = tour.start({ id: 'test', steps });
  });
  return { openDrawer, closeDrawer, stop };
}

describe('a tour without visible targets', () => {
  beforeEach(async () => {
    jest.useFakeTimers();
    await AppStorage.clear();
    await render(
      <PaperProvider>
        <TourHost />
      </PaperProvider>,
    );
  });

  test('waits until an open dialog closes', async () => {
    await settle(() => useDialogStore.setState({ visible: true }));
    await start();
    expect(screen.queryByText('打开设置')).toBeNull();
    await settle(() => useDialogStore.setState({ visible: false }));
    expect(screen.getByText('打开设置')).toBeOnTheScreen();
  });

  test('goes forward and back, and starts again on later visits until it is completed', async () => {
    const { openDrawer, closeDrawer } = await start();
    await press('知道了');
    expect(openDrawer).toHaveBeenCalledTimes(1);
    await press('上一步');
    expect(closeDrawer).toHaveBeenCalledTimes(1);
    await press('知道了');
    await press('知道了');
    await pressBackKey();
    expect(screen.queryByText('切换模式')).toBeNull();

    await start();
    for (const text of ['打开设置', '内容尺度', '切换模式']) {
      expect(screen.getByText(text)).toBeOnTheScreen();
      await press('知道了');
    }
    await start();
    expect(screen.queryByText('打开设置')).toBeNull();
  });

  test('ends when its page closes, even while the action of a step is still running', async () => {
    let finish = () => {};
    const work = new Promise<void>((resolve) => {
      finish = resolve;
    });
    const { openDrawer, stop } = await start(jest.fn(() => work));
    await press('知道了');
    expect(openDrawer).toHaveBeenCalledTimes(1);
    await settle(stop);
    await settle(finish);
    expect(screen.queryByText('内容尺度')).toBeNull();
  });
});
