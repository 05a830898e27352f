import { cutText, trimText } from '@/shared/util/text';
import { isPlainObject } from '@/shared/util/values';

/** Stage names, keyed by the lowest intimacy score of each stage as a decimal string. */
export type RelationshipStageThresholds = Record<string, string>;

export const RELATIONSHIP_INTIMACY_BOUND_MIN = -99999;
export const RELATIONSHIP_INTIMACY_BOUND_MAX = 99999;
export const RELATIONSHIP_STAGE_MAX_LEN = 50;
export const RELATIONSHIP_STAGE_INTIMACY_START = 0;
export const RELATIONSHIP_STAGE_INTIMACY_STEP = 400;
export const DEFAULT_CHARACTER_RELATIONSHIP_STAGE_NAMES: readonly string[] = [
  '陌生人',
  '朋友',
  '暧昧',
  '恋人',
];
export const DEFAULT_CHARACTER_RELATIONSHIP_STAGE = '朋友';

type StagedRelationship = { stage: string; thresholds: RelationshipStageThresholds };

function toStageName(value: unknown): string {
  return cutText(trimText(value), RELATIONSHIP_STAGE_MAX_LEN);
}

/** Returns the stages in ascending order. */
export function listStages(
  thresholds: RelationshipStageThresholds | null | undefined,
): { threshold: number; stage: string }[] {
  return Object.entries(thresholds ?? {})
    .map(([key, stage]) => ({ threshold: Number(key), stage }))
    .filter(({ threshold }) => Number.isFinite(threshold))
    .sort((a, b) => a.threshold - b.threshold);
}

function readGeneratedStageOrder(stageNames: unknown, thresholds: unknown): string[] {
  const names = (Array.isArray(stageNames) ? stageNames : []).map(toStageName).filter(Boolean);
  if (names.length >= 2 || !isPlainObject(thresholds)) return names;
  const entries = Object.entries(thresholds).filter(([key]) => key.trim() !== '');
  return ContactRelationship.extractStageOrder(
    Object.fromEntries(entries.map(([key, stage]) => [key, toStageName(stage)])),
  );
}

export class ContactRelationship {
  static buildThresholdsFromStageOrder(
    stageNames: readonly unknown[],
  ): RelationshipStageThresholds {
    const names = stageNames.map(toStageName).filter(Boolean);
    return Object.fromEntries(
      names.map((name, index) => [
        String(RELATIONSHIP_STAGE_INTIMACY_START + index * RELATIONSHIP_STAGE_INTIMACY_STEP),
        name,
      ]),
    );
  }

  /** Returns the stage names in the order of their thresholds. */
  static extractStageOrder(thresholds: RelationshipStageThresholds | null | undefined): string[] {
    return listStages(thresholds)
      .map(({ stage }) => trimText(stage))
      .filter(Boolean);
  }

  static normalizeFromStageOrder({
    stageNames,
    stage,
    description,
    clearDescription,
    userImpression,
  }: {
    stageNames: readonly unknown[];
    stage: unknown;
    description?: unknown;
    clearDescription: boolean;
    userImpression?: unknown;
  }): StagedRelationship & { description: string; userImpression: string } {
    const built = ContactRelationship.buildThresholdsFromStageOrder(stageNames);
    const thresholds =
      Object.keys(built).length < 2 ? { ...DEFAULT_CHARACTER_RELATIONSHIP_THRESHOLDS } : built;
    const order = ContactRelationship.extractStageOrder(thresholds);
    const stageName = trimText(stage);
    return {
      stage: order.includes(stageName)
        ? stageName
        : (order.at(-1) ?? DEFAULT_CHARACTER_RELATIONSHIP_STAGE),
      thresholds,
      description: clearDescription ? '' : trimText(description),
      userImpression: trimText(userImpression),
    };
  }

  /**
   * Normalises a relationship from a language model. Only the order of its thresholds is used, not
   * their numbers.
   */
  static normalizeGenerated(generated: {
    stageNames?: unknown;
    thresholds?: unknown;
    stage?: unknown;
    description?: unknown;
  }): StagedRelationship & { description: string } {
    const { stage, thresholds, description } = ContactRelationship.normalizeFromStageOrder({
      stageNames: readGeneratedStageOrder(generated.stageNames, generated.thresholds),
      stage: generated.stage,
      description: generated.description,
      clearDescription: false,
    });
    return { stage, thresholds, description };
  }

  static getStageAtScore(score: number, { stage, thresholds }: StagedRelationship): string {
    const reached = listStages(thresholds).filter(({ threshold }) => threshold <= score);
    return reached.at(-1)?.stage ?? stage;
  }

  /** Returns the lowest score of the relationship's current stage. */
  static deriveIntimacy(relationship: StagedRelationship | null | undefined): number {
    const stages = listStages(relationship?.thresholds);
    return stages.find(({ stage }) => stage === relationship?.stage)?.threshold ?? 0;
  }
}

export const DEFAULT_CHARACTER_RELATIONSHIP_THRESHOLDS: Readonly<RelationshipStageThresholds> =
  ContactRelationship.buildThresholdsFromStageOrder(DEFAULT_CHARACTER_RELATIONSHIP_STAGE_NAMES);
