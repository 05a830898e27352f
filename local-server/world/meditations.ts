import { sharedConfig } from '@/shared/config/settings';
import { DEFAULT_TIMEZONE_NAME, dayjs } from '@/shared/dates';
import { EnergyLogType } from '@/shared/energy/log-types';
import { MEDITATION_CONFIG, type MeditationRecord } from '@/shared/energy/meditation';
import { generateId } from '@/shared/ids';
import { Refusal } from '../reply';
import type { Energy } from './energy';
import { startClock } from './startClock';
import type { ServerUser } from './users';

const { MEDITATION_ENERGY_MIN, MEDITATION_ENERGY_MAX } = MEDITATION_CONFIG;
/** The minimum length in debug builds of the app. Release builds have a higher one. */
const MIN_SECONDS = 3;
/**
 * Meditations up to this length earn the minimum energy. Each further minute adds 1 energy, up to
 * the maximum.
 */
const SECONDS_WITHOUT_BONUS = 180;
const SECONDS_PER_BONUS_ENERGY = 60;

export class Meditations {
  private readonly byUser = new Map<string, MeditationRecord[]>();
  private readonly now = startClock();

  constructor(private readonly energy: Energy) {}

  complete(user: ServerUser, durationSeconds: number): MeditationRecord {
    if (!Number.isInteger(durationSeconds) || durationSeconds < MIN_SECONDS) {
      throw new Refusal('冥想时间太短，再静一会儿吧');
    }
    const meditations = this.listOf(user);
    const energy = computeReward(durationSeconds, meditations.filter(isOfToday).length);
    const meditation = {
      meditation_id: generateId('meditation'),
      duration_seconds: durationSeconds,
      energy_gained: energy,
      created_at: this.now(),
    };
    meditations.push(meditation);
    this.energy.change(user, { energy_pack: energy }, { type: EnergyLogType.Meditation });
    return meditation;
  }

  listOf({ user_id }: ServerUser): MeditationRecord[] {
    const meditations = this.byUser.get(user_id) ?? [];
    this.byUser.set(user_id, meditations);
    return meditations;
  }
}

/**
 * Returns the energy for a meditation. Each meditation beyond the daily limit halves the reward
 * again.
 */
function computeReward(seconds: number, doneToday: number): number {
  const bonus = Math.floor((seconds - SECONDS_WITHOUT_BONUS) / SECONDS_PER_BONUS_ENERGY);
  const fullReward = MEDITATION_ENERGY_MIN + Math.max(bonus, 0);
  const beyond = Math.max(doneToday + 1 - sharedConfig.meditation.dailyLimit, 0);
  return Math.max(Math.floor(Math.min(fullReward, MEDITATION_ENERGY_MAX) / 2 ** beyond), 1);
}

function isOfToday({ created_at }: MeditationRecord): boolean {
  const dayOf = (time: number) => dayjs(time).tz(DEFAULT_TIMEZONE_NAME).format('YYYY-MM-DD');
  return dayOf(created_at) === dayOf(Date.now());
}
