import { useCallback, useEffect, useRef, useState } from 'react';
import { takeBalancesOf } from '@/platform/energy/energyBalances';
import type { ReadOptions } from '@/platform/server/readOptions';
import { loadCurrentUser } from '@/platform/user/loadCurrentUser';
import { displayDate } from '@/shared/dates';
import type { CheckInStatus } from '@/shared/energy/check-in-records';
import { readEnergyBalances } from '@/shared/energy/math';
import { createTickets, FN_NOOP } from '@/shared/util/timing';
import { useFocusedForeground } from '@/ui/hooks/useFocusedForeground';
import { apiCheckInCheckIn, apiCheckInGetStatus } from './api';
import { useServerToday, useToday } from './useToday';

/** Used after a check-in. Shows no errors and retries briefly, because the button stays busy. */
const AFTERWARDS = { silentError: true, retryWindowMs: 3000 };

type HeldStatus = { status: CheckInStatus; date: string };

/** Loads the user's check-ins of this month each time the page comes to the front. */
export function useCheckIn() {
  const today = useToday();
  const serverToday = useServerToday();
  const isInFront = useFocusedForeground();
  const [held, setHeld] = useState<HeldStatus>();
  const [loading, setLoading] = useState(true);
  const [checkingIn, setCheckingIn] = useState(false);
  const [takeTicket] = useState(createTickets);
  const running = useRef<Promise<void>>(null);

  const read = useCallback(async (options?: ReadOptions) => {
    const isNewest = takeTicket();
    const date = displayDate();
    setLoading(true);
    try {
      const status = await apiCheckInGetStatus({ params: { month: date.slice(0, 7) } }, options);
      if (isNewest()) setHeld({ status, date });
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
    await takeBalancesOf(() =>
      apiCheckInCheckIn({
        patience: 'long',
        isDone: async (options) =>
          (await read(options)).checked_in_today && {
            balances: readEnergyBalances(await loadCurrentUser(options)),
          },
      }),
    );
    await read(AFTERWARDS).catch(() => setHeld(markCheckedIn));
  };
  /** A tap during a check-in waits for the same one. */
  const handleCheckIn = (): Promise<void> => {
    running.current ??= checkIn().finally(() => {
      running.current = null;
    });
    return running.current;
  };

  return {
    status: held && statusOn(today, held),
    loading,
    checkingIn,
    refreshStatus,
    handleCheckIn,
  };
}

/** Yesterday's check-in must not prevent today's. */
function statusOn(today: string, { status, date }: HeldStatus): CheckInStatus {
  return date === today ? status : { ...status, checked_in_today: false, can_check_in_today: true };
}

/** Returns the status after a successful check-in, for when it couldn't be reloaded. */
function markCheckedIn(held: HeldStatus | undefined): HeldStatus | undefined {
  const date = displayDate();
  if (!held || statusOn(date, held).checked_in_today) return held;
  const { status } = held;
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
