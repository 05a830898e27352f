import type { EnergyLogType, EnergyPoolType } from './log-types';

/** An entry of a user's energy or earnings ledger. */
export type EnergyLogEntry = {
  log_id: string | number;
  type: EnergyLogType;
  /** The pool whose balance changed. */
  energy_type: EnergyPoolType;
  /** Positive for a credit. */
  amount: number;
  balance_after: number;
  /** Shown instead of the type's label. */
  description?: string | null;
  usage_summary?: string | null;
  pricing_badge?: string | null;
  /** The name of the work that the entry belongs to. */
  agent_nickname?: string | null;
  /** In milliseconds. Also the cursor for the next page. */
  created_at: number;
};
