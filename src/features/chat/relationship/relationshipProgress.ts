import type { SessionRelationship } from '@/shared/chat/records';
import {
  listStages,
  RELATIONSHIP_INTIMACY_BOUND_MAX,
  RELATIONSHIP_INTIMACY_BOUND_MIN,
} from '@/shared/chat/relationship';

type RelationshipMarker = {
  stage: string;
  threshold: number;
  /** Position on the bar, from 0 to 1. */
  ratio: number;
};

export function clampIntimacyForProgress(score: number): number {
  const raisedScore = Math.max(score, RELATIONSHIP_INTIMACY_BOUND_MIN);
  return Math.min(raisedScore, RELATIONSHIP_INTIMACY_BOUND_MAX);
}

/** Spaces the stages evenly, regardless of the distance between their thresholds. */
export function getRelationshipProgressMeta(
  score: number,
  relationship: SessionRelationship,
): { markerPositions: RelationshipMarker[]; cursorRatio: number } {
  const stages = listStages(relationship.thresholds);
  const shown = [
    // Of the negative stages, only the mildest is shown.
    ...stages.filter(({ threshold }) => threshold < 0).slice(-1),
    ...stages.filter(({ threshold }) => threshold >= 0),
  ];
  const span = Math.max(1, shown.length - 1);
  const markerPositions = shown.map((stage, index) => ({ ...stage, ratio: index / span }));
  const cursorRatio = resolveCursorRatio(clampIntimacyForProgress(score), markerPositions);
  return { markerPositions, cursorRatio };
}

function resolveCursorRatio(score: number, markers: RelationshipMarker[]): number {
  const nextIndex = markers.findIndex(({ threshold }) => threshold >= score);
  if (nextIndex < 0) return markers.length > 0 ? 1 : 0;
  const to = markers[nextIndex];
  const from = markers[nextIndex - 1];
  if (!from || !to) return 0;
  const progress = (score - from.threshold) / (to.threshold - from.threshold);
  return from.ratio + progress * (to.ratio - from.ratio);
}
