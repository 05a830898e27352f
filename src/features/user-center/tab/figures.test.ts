import type { CurrentUser } from '@/shared/account/session';
import { UserEarningsStatus } from '@/shared/energy/earnings';
import { formatEarningsFigure, formatEnergyFigure } from './figures';

const user = { user_id: 'u1', energy: 0.1, energy_pack: 0.2, earnings: 12.5 } as CurrentUser;

test.each([
  [123456789.000001, user, '123456789.000001'],
  [0, user, '0'],
  [-1, user, '0.3'],
  [-1, undefined, '—'],
])('with the stored total %s and the user %j, shows %s', (total, loadedUser, figure) => {
  expect(formatEnergyFigure(total, loadedUser)).toBe(figure);
});

test.each([
  [7, UserEarningsStatus.Normal, user, '7.00'],
  [7, null, user, '12.50'],
  [-1, null, undefined, '—'],
])('formats the stored earnings %s with the status %s', (earnings, status, loadedUser, figure) => {
  expect(formatEarningsFigure({ earnings, earnings_status: status }, loadedUser)).toBe(figure);
});
