import type { EnergyLogType, EnergyPoolType } from './log-types';

/** One line of a user's ledger of energy or of earnings. */
export type EnergyLogEntry = {
  log_id: string | number;
  type: EnergyLogType;
  /** The pool that moved. */
  energy_type: EnergyPoolType;
  /** Above 0 for a credit. */
  amount: number;
  balance_after: number;
  /** Stands in place of the type's label. */
  description?: string | null;
  usage_summary?: string | null;
  pricing_badge?: string | null;
  /** The name of the work that the line is about. */
  agent_nickname?: string | null;
  /** In milliseconds; also the cursor of the page that follows. */
  created_at: number;
};
