import * as tracking from '@/platform/analytics/track';
import { fakeServer } from '@/platform/server/fakeServer';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { apiUsersUpdate } from '@/platform/user/api';
import type { RegistInfoField } from '@/shared/account/registration';
import { createDefaultUserHabit } from '@/shared/generation/habit';
import { saveRegistInfo } from './saveRegistInfo';
import { useRegistrationStore } from './useRegistrationStore';

const user = { user_id: 1, user_habit: createDefaultUserHabit() };
const ANSWERS = { gender: 2, interests: '["love"]' };
const tracked = jest.spyOn(tracking, 'trackReport').mockReturnValue();

/** Answers the two requests of a save, which update the user and renew the session. */
function serve(update: object, renewal: object) {
  return fakeServer(({ url }) => (url === '/users/update' ? update : renewal));
}

const save = () =>
  saveRegistInfo(async (registInfo) => void (await apiUsersUpdate({ bodyParams: registInfo })));
const sessionMissing = (missRegistFields: RegistInfoField[]) => ({
  data: { token: 'new', user, missRegistFields },
});

beforeEach(async () => {
  tracked.mockClear();
  await UserAuthService.applySession({ token: 'old', user, missRegistFields: ['gender'] });
  useRegistrationStore.setState({ registInfo: ANSWERS, pendingRoute: '/ask' });
});

test('a save that completes the profile opens the pending page', async () => {
  const requests = serve({ data: user }, sessionMissing([]));
  expect(await save()).toBe('/ask');
  expect(JSON.parse(requests[0]?.data)).toEqual(ANSWERS);
  expect(useRegistrationStore.getState()).toMatchObject({ registInfo: {}, pendingRoute: null });
  expect(tracked).toHaveBeenCalledWith({ event: 'registration_complete' });
});

test('asks again for fields that are still missing and keeps the pending page', async () => {
  serve({ data: user }, sessionMissing(['gender']));
  expect(await save()).toBe('/(regist)/gender');
  expect(useRegistrationStore.getState()).toMatchObject({ registInfo: {}, pendingRoute: '/ask' });
  expect(tracked).not.toHaveBeenCalled();
});

test.each([
  ['the update fails', { success: false, error: '不行' }, sessionMissing([])],
  ["the session can't be renewed", { data: user }, { success: false, error: '不行' }],
  ['the session has expired', { data: user }, { status: 401 }],
])('keeps the answers if %s', async (_what, update, renewal) => {
  serve(update, renewal);
  await expect(save()).rejects.toThrow();
  expect(useRegistrationStore.getState()).toMatchObject({ registInfo: ANSWERS });
  expect(tracked).not.toHaveBeenCalled();
});
