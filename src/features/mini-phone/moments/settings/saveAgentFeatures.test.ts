import { fakeServer } from '@/platform/server/fakeServer';
import { UserHabit } from '@/platform/user/habit/UserHabit';
import { apiAgentFeaturesGetSettings } from './api';
import { buildInitialFormState, saveAgentFeatures } from './saveAgentFeatures';

test('reads and saves settings even if the server omits the features that are off', async () => {
  UserHabit.hydrate({ userId: 1, userHabit: {} });
  fakeServer(() => ({ data: { setup_completed: true, inactive_days: 7 } }));
  const settings = await apiAgentFeaturesGetSettings();
  const form = buildInitialFormState(settings);
  expect(form).toEqual({ aiEnabled: false, lifeEnabled: false, intervalDays: null });
  expect(await saveAgentFeatures(form, settings)).toEqual(settings);
  expect(UserHabit.getSnapshot().ai_activity.enabled).toBe(false);
});
