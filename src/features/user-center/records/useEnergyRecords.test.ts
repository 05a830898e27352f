import { act, renderHook, waitFor } from '@testing-library/react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import { useEnergyRecords } from './useEnergyRecords';

test('requests the entries of the chosen tab, also for later pages and after a refresh', async () => {
  const requests = fakeServer(() => ({ data: { items: [{ created_at: 7 }], pageSize: 1 } }));
  const { result } = await renderHook(() => useEnergyRecords('earnings'));
  const settle = () => waitFor(() => expect(result.current.pagination.loading).toBe(false));
  await settle();
  await act(async () => result.current.selectTab('earnings_withdraw'));
  await settle();
  await act(async () => result.current.pagination.loadMore());
  await settle();
  await act(async () => result.current.pagination.refresh());
  await settle();

  const filter = { energy_type: 'earnings', log_type: 'earnings_withdraw' };
  expect(requests.map(({ params }) => params)).toEqual([
    { energy_type: 'earnings' },
    filter,
    { ...filter, cursor: 7 },
    filter,
  ]);
});
