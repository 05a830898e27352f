/** All values are amounts of energy. */
export const MEDITATION_CONFIG = {
  INITIAL_ENERGY: 30,
  PURIFICATION_COST: 15,
  MEDITATION_ENERGY_MIN: 10,
  MEDITATION_ENERGY_MAX: 20,
} as const;

export type MeditationRecord = {
  meditation_id: string;
  /** Whole seconds. */
  duration_seconds: number;
  /** Servers may omit a zero. */
  energy_gained?: number;
  /** Also the cursor for the next page. */
  created_at: number;
};
