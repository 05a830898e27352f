import { useCallback, useEffect, useRef, useState } from 'react';
import { applyBalancesFrom } from '@/platform/energy/energyBalances';
import type { ReadOptions } from '@/platform/server/readOptions';
import { loadCurrentUser } from '@/platform/user/loadCurrentUser';
import { displayDate } from '@/shared/dates';
import type { CheckInStatus } from '@/shared/energy/check-in-records';
import { readEnergyBalances } from '@/shared/energy/math';
import { createInvalidator, FN_NOOP } from '@/shared/util/timing';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import { apiCheckInCheckIn, apiCheckInGetStatus } from './api';
import { useServerToday, useToday } from './useToday';

/**
 * Limits the retries when the status reloads after a check-in, because the check-in button stays
 * disabled in the meantime.
 */
const RELOAD_OPTIONS = { silentError: true, retryWindowMs: 3000 };

type DatedStatus = { status: CheckInStatus; date: string };

/** Loads the user's check-in status each time the page comes to the front. */
export function useCheckIn() {
  const today = useToday();
  const serverToday = useServerToday();
  const isInFront = useFocusedForeground();
  const [loaded, setLoaded] = useState<DatedStatus>();
  const [loading, setLoading] = useState(true);
  const [checkingIn, setCheckingIn] = useState(false);
  const [invalidateEarlier] = useState(createInvalidator);
  const running = useRef<Promise<void>>(null);

  const read = useCallback(async (options?: ReadOptions) => {
    const isNewest = invalidateEarlier();
    const date = displayDate();
    setLoading(true);
    try {
      const status = await apiCheckInGetStatus({ params: { month: date.slice(0, 7) } }, options);
      if (isNewest()) setLoaded({ status, date });
      return status;
    } finally {
      if (isNewest()) setLoading(false);
    }
  }, []);
  const refreshStatus = useCallback(async () => void (await read()), []);

  useEffect(() => {
    if (isInFront) refreshStatus().catch(FN_NOOP);
  }, [isInFront, serverToday]);

  const checkIn = async () => {
    setCheckingIn(true);
    try {
      await send();
    } finally {
      setCheckingIn(false);
    }
  };
  const send = async () => {
    await applyBalancesFrom(() =>
      apiCheckInCheckIn({
        patience: 'long',
        isDone: async (options) =>
          (await read(options)).checked_in_today && {
            balances: readEnergyBalances(await loadCurrentUser(options)),
          },
      }),
    );
    await read(RELOAD_OPTIONS).catch(() => setLoaded(markCheckedIn));
  };
  /** Checks in. A second tap in the meantime waits for the same check-in. */
  const handleCheckIn = (): Promise<void> => {
    running.current ??= checkIn().finally(() => {
      running.current = null;
    });
    return running.current;
  };

  return {
    status: loaded && statusOn(today, loaded),
    loading,
    checkingIn,
    refreshStatus,
    handleCheckIn,
  };
}

/**
 * Returns today's status. If the status was loaded on an earlier day, the user can check in again.
 */
function statusOn(today: string, { status, date }: DatedStatus): CheckInStatus {
  return date === today ? status : { ...status, checked_in_today: false, can_check_in_today: true };
}

/** Marks today as checked in, for when the status can't be reloaded after a check-in. */
function markCheckedIn(current: DatedStatus | undefined): DatedStatus | undefined {
  const date = displayDate();
  if (!current || statusOn(date, current).checked_in_today) return current;
  const { status } = current;
  return {
    date,
    status: {
      ...status,
      checked_in_today: true,
      can_check_in_today: false,
      consecutive_days: status.consecutive_days + 1,
      total_energy_gained: status.total_energy_gained + status.today_reward,
      check_in_dates: [...status.check_in_dates, date],
    },
  };
}
