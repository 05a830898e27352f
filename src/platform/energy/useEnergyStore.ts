import { create } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { UserEarningsStatus } from '@/shared/energy/earnings';
import { type EnergyBalances, EnergyMath, readEnergyBalances } from '@/shared/energy/math';
import { presentFields } from '@/shared/util/present-fields';

type Balances = Omit<EnergyBalances, 'earnings_status'> & {
  earnings_status: UserEarningsStatus | null;
};

type EnergyState = Balances & {
  setBalances: (balances: Partial<EnergyBalances>) => void;
  addEnergyTotal: (amount: number) => void;
  subtractEnergyTotal: (amount: number) => void;
  refreshEnergyFromAuth: () => void;
};

/** -1 marks a balance that isn't known yet. */
const UNKNOWN: Balances = {
  energy: -1,
  energy_pack: -1,
  energy_total: -1,
  earnings: -1,
  earnings_status: null,
};

export const useEnergyStore = create<EnergyState>()((set, get) => {
  const changeTotal = (change: (total: number) => number) => {
    const { energy_total } = get();
    if (energy_total >= 0) set({ energy_total: Math.max(0, change(energy_total)) });
  };
  return {
    ...UNKNOWN,
    setBalances: (balances) => {
      const known = presentFields(balances);
      // An overdraft must not look like an unknown balance.
      if (known.energy_total !== undefined) known.energy_total = Math.max(0, known.energy_total);
      set(known);
    },
    addEnergyTotal: (amount) => changeTotal((total) => EnergyMath.add(total, amount)),
    subtractEnergyTotal: (amount) => changeTotal((total) => EnergyMath.sub(total, amount)),
    refreshEnergyFromAuth: () => {
      const user = useGlobalAuthStore.getState().authData?.user;
      set(UNKNOWN);
      if (user) get().setBalances(readEnergyBalances(user));
    },
  };
});

useGlobalAuthStore.subscribe((state, previous) => {
  if (state.authData?.user === previous.authData?.user) return;
  useEnergyStore.getState().refreshEnergyFromAuth();
});
useEnergyStore.getState().refreshEnergyFromAuth();

export function useEnergyBalances(): Balances {
  return useEnergyStore(
    useShallow(({ energy, energy_pack, energy_total, earnings, earnings_status }) => ({
      energy,
      energy_pack,
      energy_total,
      earnings,
      earnings_status,
    })),
  );
}
