import type { AiGenerateMediaKind } from '@/shared/energy/billing';

export type AiGenerateQuotaEntry = {
  can_use_free: boolean;
  /** Free uses left this month. */
  remaining: number;
};

export type AiGenerateQuota = Partial<Record<AiGenerateMediaKind, AiGenerateQuotaEntry>>;
