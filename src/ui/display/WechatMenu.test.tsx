import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { PaperProvider } from 'react-native-paper';
import { track } from '@/platform/analytics/track';
import { TrackPathRootProvider } from '@/platform/analytics/trackPath';
import type { AnalyticsEvent } from '@/platform/analytics/types';
import { WechatMenu, type WechatMenuProps } from './WechatMenu';
import { WechatMenuItem } from './WechatMenuItem';

test('reports taps on enabled items to analytics, with the path of their page and menu', async () => {
  const events: AnalyticsEvent[] = [];
  const send = async (batch: AnalyticsEvent[]) => void events.push(...batch);
  track({}, { report: [{ id: 'internal', send }] });
  const remove = jest.fn();
  const archive = jest.fn();

  await render(
    <PaperProvider>
      <TrackPathRootProvider name="/works">
        <WechatMenu visible onDismiss={() => {}} anchor={<Text>更多</Text>}>
          <WechatMenuItem title="删除" onPress={remove} />
          <WechatMenuItem title="归档" onPress={archive} disabled />
        </WechatMenu>
      </TrackPathRootProvider>
    </PaperProvider>,
  );
  await fireEvent.press(screen.getByText('删除', { includeHiddenElements: true }));
  await fireEvent.press(screen.getByText('归档', { includeHiddenElements: true }));
  await act(() => track.flush());

  expect(remove).toHaveBeenCalledTimes(1);
  expect(archive).not.toHaveBeenCalled();
  expect(events.map(({ event, path_id }) => `${event} ${path_id}`)).toEqual([
    'expose /works->弹出菜单',
    'click /works->弹出菜单->菜单项:删除',
  ]);
});

test('ignores the second tap of a double tap and keeps its position while closing', async () => {
  jest.useFakeTimers();
  const onDismiss = jest.fn();
  const menu = (props: Pick<WechatMenuProps, 'visible' | 'anchor'>) => (
    <PaperProvider>
      <WechatMenu {...props} onDismiss={onDismiss} />
    </PaperProvider>
  );
  await render(menu({ visible: true, anchor: { x: 30, y: 90 } }));
  const tapOutside = () => fireEvent.press(screen.getByRole('button', { name: '关闭菜单' }));
  await tapOutside();
  expect(onDismiss).not.toHaveBeenCalled();
  await act(async () => jest.advanceTimersByTime(400));
  await tapOutside();
  expect(onDismiss).toHaveBeenCalledTimes(1);

  await screen.rerender(menu({ visible: false, anchor: { x: 0, y: 0 } }));
  expect(screen.getByTestId('wechat-menu', { includeHiddenElements: true })).toHaveStyle({
    transform: [{ translateX: 30 }, { translateY: 90 }],
  });
});
