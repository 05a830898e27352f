import { renderHook } from '@testing-library/react-native';
import * as foreground from '@/platform/device/foreground';
import { FN_NOOP } from '@/shared/util/timing';
import { getSessionId } from './ids';
import { track } from './track';
import type { AnalyticsEvent } from './types';
import { useInitializeDataTracker } from './useInitializeDataTracker';

jest.mock('expo-router', () => ({ usePathname: () => mockPath }));

let events: string[];
let mockPath: string;
let setForeground: (isForeground: boolean) => void;

async function readNewEvents() {
  await jest.advanceTimersByTimeAsync(0);
  await track.flush();
  return events.splice(0);
}

beforeEach(() => {
  jest.useFakeTimers();
  events = [];
  mockPath = '/discovery';
  jest.spyOn(foreground, 'onForegroundChange').mockImplementation((listener) => {
    setForeground = listener;
    return FN_NOOP;
  });
  const send = async (batch: AnalyticsEvent[]) =>
    void events.push(...batch.map(({ event, name }) => (name ? `${event} ${name}` : event)));
  track({}, { report: [{ id: 'internal', send }] });
  track.cleanup();
});

test('reports the first start, page views and each later start', async () => {
  const app = await renderHook(useInitializeDataTracker);
  expect(await readNewEvents()).toEqual([
    'route_view /discovery',
    'app_first_open',
    'app_open',
    'session_start',
  ]);
  mockPath = '/messages';
  await app.rerender(undefined);
  expect(await readNewEvents()).toEqual(['route_view_end /discovery', 'route_view /messages']);

  await app.unmount();
  await renderHook(useInitializeDataTracker);
  expect(await readNewEvents()).toEqual(['route_view /messages', 'app_open', 'session_start']);
});

test('starts a new session after half an hour in the background', async () => {
  await renderHook(useInitializeDataTracker);
  await readNewEvents();
  const session = getSessionId();
  setForeground(false);
  await jest.advanceTimersByTimeAsync(1_799_000);
  setForeground(true);
  expect(await readNewEvents()).toEqual(['app_open']);
  expect(getSessionId()).toBe(session);

  setForeground(false);
  await jest.advanceTimersByTimeAsync(1_800_000);
  setForeground(true);
  expect(await readNewEvents()).toEqual(['session_start', 'app_open']);
  expect(getSessionId()).not.toBe(session);
});
