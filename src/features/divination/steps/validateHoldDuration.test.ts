import { validateHoldDuration } from './validateHoldDuration';

const rule = {
  minRequiredDuration: 7,
  minRequiredMessage: '太短',
  randomWarningMessage: '心绪仍在波动',
  cacheKey: 'EnterMindScreen',
};

test('rejects at most one hold per screen at random, and never a long one', async () => {
  const chance = jest.spyOn(Math, 'random').mockReturnValue(0.49);
  expect(await validateHoldDuration(6.9, rule)).toBe(false);
  expect(await validateHoldDuration(17.1, rule)).toBe(true);
  chance.mockReturnValue(0.5);
  expect(await validateHoldDuration(7, rule)).toBe(true);
  chance.mockReturnValue(0.49);
  expect(await validateHoldDuration(17, rule)).toBe(false);
  expect(await validateHoldDuration(7, rule)).toBe(true);
  expect(await validateHoldDuration(7, { ...rule, cacheKey: 'FocusMatterScreen' })).toBe(false);
});
