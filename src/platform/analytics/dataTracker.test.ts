import * as crashReporting from '@/platform/crash/crashReporting';
import { fakeServer } from '@/platform/server/fakeServer';
import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';
import { dataTracker } from './dataTracker';
import { getSessionId, renewSession } from './ids';
import { initDataTracker } from './initDataTracker';
import { track, trackReport } from './track';
import type { AnalyticsTrackRequest } from './types';

const captureException = jest.spyOn(crashReporting, 'captureException');
let uploads: AnalyticsTrackRequest[];
let status: number;

const settle = () => jest.advanceTimersByTimeAsync(0);
const names = () => uploads.map(({ events }) => events.map(({ name }) => name).join(''));

async function report(...eventNames: string[]) {
  for (const name of eventNames) trackReport({ event: 'click', name });
  await settle();
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation();
  uploads = [];
  status = 200;
  fakeServer(({ data }) => {
    uploads.push(JSON.parse(data));
    return { status };
  });
  track.cleanup();
});

test('ignores events until the tracker is set up', async () => {
  const exposure = { event: 'expose', dedupeKey: '搜索' } as const;
  await report('a');
  expect(await dataTracker.trackExposeOnce(exposure)).toBe(false);
  initDataTracker();
  expect(await dataTracker.trackExposeOnce(exposure)).toBe(true);
  expect(await dataTracker.trackExposeOnce(exposure)).toBe(false);
  await track.flush();
  expect(uploads).toMatchObject([{ events: [{ event: 'expose', name: null, value: null }] }]);
});

test('sends events 5 s after the first one, or at once when there are 20', async () => {
  await report('a');
  await jest.advanceTimersByTimeAsync(4900);
  await report('b');
  expect(uploads).toEqual([]);
  await jest.advanceTimersByTimeAsync(100);
  expect(names()).toEqual(['ab']);

  await report(...'0123456789012345678');
  expect(uploads).toHaveLength(1);
  await report('9');
  expect(names()).toEqual(['ab', '01234567890123456789']);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(uploads).toHaveLength(2);
});

test('resends failed events after newer ones, and sends only one crash report', async () => {
  status = 500;
  await report('a');
  const flushed = track.flush();
  await report('b');
  await flushed;
  await track.flush();
  status = 200;
  await track.flush();
  expect(names()).toEqual(['a', 'ba', 'ba']);
  expect(captureException).toHaveBeenCalledTimes(1);
});

test("doesn't resend events that were refused because the session has ended", async () => {
  status = 401;
  await report('a');
  await track.flush();
  await report('b');
  await track.flush();
  expect(names()).toEqual(['a', 'b']);
});

test('keeps events in order while every sink is off', async () => {
  track.config({ sinks: { internal: false } });
  await report('a');
  await track.flush();
  await report('b');
  track.config({ sinks: { internal: true } });
  await track.flush();
  expect(names()).toEqual(['ab']);
});

test('sends a batch with the ids of its first event', async () => {
  const oldSession = getSessionId();
  trackReport({ event: 'click', value: 0 });
  await settle();
  renewSession();
  await report('b');
  await track.flush();
  expect(uploads).toMatchObject([
    {
      context: {
        app_id: 'app-lumo',
        tracker_session_id: oldSession,
        anonymous_id: await AppStorage.getItem(STORAGE_KEYS.ANALYTICS_ANONYMOUS_ID),
        client_platform: 'android',
        source: 'client',
      },
      events: [{ value: '0' }, { name: 'b' }],
    },
  ]);
});
