import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Pressable, Text, View } from 'react-native';
import { TrackReport } from './TrackReport';
import { track } from './track';
import { getTrackRoutePath, TrackPathRootProvider } from './trackPath';
import type { AnalyticsEvent } from './types';

let events: AnalyticsEvent[];

async function readEvents() {
  await act(async () => {});
  await track.flush();
  return events.map(({ event, path_id }) => `${event} ${path_id}`);
}

beforeEach(() => {
  events = [];
  const send = async (batch: AnalyticsEvent[]) => void events.push(...batch);
  track({}, { report: [{ id: 'internal', send }] });
  track.cleanup();
});

test("reports a control's first exposure and every tap, and still calls its `onPress`", async () => {
  const onPress = jest.fn();
  const page = (value: number) => (
    <TrackPathRootProvider name="/discovery">
      <TrackReport name="工具栏" event="expose">
        <TrackReport name="搜索" event={['expose', 'click']} value={value}>
          <Pressable onPress={onPress}>
            <Text>搜索</Text>
          </Pressable>
        </TrackReport>
      </TrackReport>
    </TrackPathRootProvider>
  );
  const view = await render(page(1));
  await view.rerender(page(2));
  await fireEvent.press(screen.getByText('搜索'));
  await fireEvent.press(screen.getByText('搜索'));
  expect(await readEvents()).toEqual([
    'expose /discovery->工具栏->搜索',
    'expose /discovery->工具栏',
    'click /discovery->工具栏->搜索',
    'click /discovery->工具栏->搜索',
  ]);
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('reports each of several rows with the same name once, and a disabled row only after it is enabled', async () => {
  const row = (exposeKey: string, enabled = true) => (
    <TrackReport key={exposeKey} name="作品" event="expose" exposeKey={exposeKey} enabled={enabled}>
      <Text>作品</Text>
    </TrackReport>
  );
  const view = await render(<View>{[row('1'), row('2'), row('3', false)]}</View>);
  expect(await readEvents()).toHaveLength(2);
  await view.rerender(<Text>另一页</Text>);
  await view.rerender(<View>{[row('1'), row('2'), row('3')]}</View>);
  expect(await readEvents()).toHaveLength(3);
});

test.each([
  ['index', '/'],
  ['(tabs)', '/'],
  ['(tabs)/user-center', '/user-center'],
  ['mini-phone/apps/minichat', '/mini-phone/apps/minichat'],
])('maps the route %s to the path %s', (routeName, path) => {
  expect(getTrackRoutePath(routeName)).toBe(path);
});
