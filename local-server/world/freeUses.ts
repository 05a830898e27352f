import { DEFAULT_TIMEZONE_NAME, dayjs } from '@/shared/dates';
import { AiGenerateMediaKind } from '@/shared/energy/billing';
import { EnergyLogType } from '@/shared/energy/log-types';
import { BillingMeterKind, typicalPreviewUsageForMeter } from '@/shared/energy/usage-snapshots';
import type { AiGenerateQuota } from '@/shared/generation/quota';
import type { Energy, Use } from './energy';
import type { ServerUser } from './users';

const KINDS: Record<AiGenerateMediaKind, Use & { free: number; energy: number }> = {
  text: { free: 30, energy: 0.5, type: EnergyLogType.GenerateText },
  character: { free: 5, energy: 5, type: EnergyLogType.CharacterGenerate },
  skit: { free: 5, energy: 8, type: EnergyLogType.SkitGenerate },
  image: {
    free: 10,
    energy: 4,
    type: EnergyLogType.GenerateImage,
    usage: typicalPreviewUsageForMeter(BillingMeterKind.Images),
  },
  video: {
    free: 2,
    energy: 30,
    type: EnergyLogType.GenerateVideo,
    usage: typicalPreviewUsageForMeter(BillingMeterKind.Seconds),
  },
};

/** The free generations that each user has per month. Further ones cost energy. */
export class FreeUses {
  private readonly used = new Map<string, number>();

  constructor(private readonly energy: Energy) {}

  describe(user: ServerUser): AiGenerateQuota {
    const entries = Object.values(AiGenerateMediaKind).map((kind) => {
      const remaining = this.remaining(user, kind);
      return [kind, { can_use_free: remaining > 0, remaining }];
    });
    return Object.fromEntries(entries);
  }

  /** Uses up a free generation. If none are left this month, charges energy instead. */
  consume(user: ServerUser, kind: AiGenerateMediaKind, details?: Partial<Use>): void {
    if (this.remaining(user, kind) === 0) {
      const { energy, type, usage } = KINDS[kind];
      this.energy.charge(user, energy, { type, usage, ...details });
      return;
    }
    const key = keyOf(user, kind);
    this.used.set(key, (this.used.get(key) ?? 0) + 1);
  }

  private remaining(user: ServerUser, kind: AiGenerateMediaKind): number {
    return KINDS[kind].free - (this.used.get(keyOf(user, kind)) ?? 0);
  }
}

function keyOf({ user_id }: ServerUser, kind: AiGenerateMediaKind): string {
  return `${user_id} ${kind} ${dayjs().tz(DEFAULT_TIMEZONE_NAME).format('YYYY-MM')}`;
}
