import { track } from '@/platform/analytics/track';
import type { AnalyticsEvent } from '@/platform/analytics/types';
import * as crashReporting from '@/platform/crash/crashReporting';
import * as device from '@/platform/device/updateRuntime';
import { confirmAndApplyOtaUpdate, fetchOtaUpdate, noteOtaLaunchHealth } from './ota';
import { getOtaRequestHeaders, readLocalOtaIdentity, shouldSkipOtaTarget } from './otaIdentity';
import { toOtaTrackContext } from './otaReports';
import type { UpdateRuntime } from './UpdateRuntime';

const running = {
  id: 'aaaaaaaa-1111-2222-3333-444444444444',
  channel: 'pre',
  extra: { ota_seq: 7 },
  isEmbedded: false,
  isEmergencyLaunch: false,
};
const newestUpdate = { latestOtaUpdateId: 'bbbbbbbb-1111-2222-3333-444444444444' };
const never = () => new Promise<never>(() => {});

const restart = jest.fn(async () => {});
const captureException = jest.spyOn(crashReporting, 'captureException');
let events: AnalyticsEvent[];

function setRuntime(runtime: Partial<UpdateRuntime>) {
  const check = async () => ({ isAvailable: true });
  const fake = { running, check, download: async () => true, restart, ...runtime };
  jest.replaceProperty(device, 'updateRuntime', fake);
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation();
  restart.mockReset();
  captureException.mockClear();
  track.cleanup();
  events = [];
  const send = async (batch: AnalyticsEvent[]) => void events.push(...batch);
  track({}, { report: [{ id: 'internal', send }] });
});

test('reports nothing if the build has no over-the-air updates', async () => {
  jest.replaceProperty(device, 'updateRuntime', null);
  expect(getOtaRequestHeaders()).toEqual({});
  expect(await fetchOtaUpdate()).toEqual({
    ready: false,
    errorMessage: '当前环境不支持热更新',
  });
  await expect(confirmAndApplyOtaUpdate()).rejects.toThrow('当前环境不支持热更新');
  expect(captureException).not.toHaveBeenCalled();
});

const refuse = (reason: string) => ({ check: async () => ({ isAvailable: false, reason }) });
const fail = (message: string) => ({ check: () => Promise.reject(new Error(message)) });

test.each<[string, Partial<UpdateRuntime>, RegExp, string, string]>([
  [
    'has failed to start before',
    refuse('updatePreviouslyFailed'),
    /^热更新曾启动失败/,
    'previously_failed',
    'error',
  ],
  [
    'is older than the package',
    refuse('updateRejectedBySelectionPolicy'),
    /^当前安装包已包含/,
    'policy_rejected',
    'warning',
  ],
  [
    "doesn't exist",
    { ...refuse('noUpdateAvailableOnServer'), download: async () => false },
    /^暂无可用热更新/,
    'no_update',
    'warning',
  ],
  ['loads too slowly', { download: never }, /^下载热更新超时/, 'fetch_timeout', 'error'],
  ["can't be checked for", fail('Server unreachable'), /^Server unreachable$/, 'error', 'error'],
  ['fails without a message', fail(''), /^热更新失败，请稍后重试$/, 'error', 'error'],
])('reports an update that %s', async (_, runtime, text, reason, level) => {
  setRuntime(runtime);
  const result = fetchOtaUpdate();
  await jest.advanceTimersByTimeAsync(90_000);
  expect(await result).toEqual({ ready: false, errorMessage: expect.stringMatching(text) });
  await track.flush();
  expect(events).toMatchObject([
    { event: 'ota_update_apply_fail', extra: { fail_reason: reason, local_update_id: 'aaaaaaaa' } },
  ]);
  expect(captureException.mock.lastCall?.[1]).toMatchObject({ level });
});

test('sends the ids of failed and refused updates to the server, oldest first', async () => {
  setRuntime({ running: { ...running, isEmergencyLaunch: true } });
  noteOtaLaunchHealth();
  setRuntime(refuse('updatePreviouslyFailed'));
  await fetchOtaUpdate(toOtaTrackContext(readLocalOtaIdentity(), newestUpdate));
  expect(shouldSkipOtaTarget(newestUpdate.latestOtaUpdateId)).toBe(true);
  expect(getOtaRequestHeaders()).toEqual({
    'x-ota-update-id': running.id,
    'x-ota-channel': 'pre',
    'x-ota-skipped-update-id': `${running.id},${newestUpdate.latestOtaUpdateId}`,
  });
});

test('restarts the app even if the recheck times out, after sending the events', async () => {
  setRuntime({ check: jest.fn(async () => ({ isAvailable: true })).mockImplementationOnce(never) });
  restart.mockImplementation(async () => {
    expect(events.map(({ name }) => name)).toEqual([
      '热更新失败',
      '热更新包就绪',
      '热更新即将重启',
    ]);
  });
  const applied = confirmAndApplyOtaUpdate(toOtaTrackContext(readLocalOtaIdentity(), newestUpdate));
  await jest.advanceTimersByTimeAsync(5000);
  await applied;
  expect(restart).toHaveBeenCalledTimes(1);
});

test("delays the restart by two seconds at most if the events can't be sent", async () => {
  setRuntime({});
  track({}, { report: [{ id: 'internal', send: never }] });
  confirmAndApplyOtaUpdate(toOtaTrackContext(readLocalOtaIdentity()));
  await jest.advanceTimersByTimeAsync(1900);
  expect(restart).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(200);
  expect(restart).toHaveBeenCalled();
});
