import { ContactRelationship, RELATIONSHIP_STAGE_MAX_LEN } from '@/shared/chat/relationship';
import type { CharacterDraftRelationship } from '@/shared/creation/types';
import { cutText, trimText } from '@/shared/util/text';
import { isPlainObject } from '@/shared/util/values';

/**
 * A change to the list of stages. Existing stages are identified by name, because their positions
 * may have changed since the menu opened.
 */
export type StageChange =
  | { kind: 'add'; name: string }
  | { kind: 'rename'; stage: string; name: string }
  | { kind: 'remove'; stage: string }
  | { kind: 'move'; stage: string; by: -1 | 1 };

const STAGES_MIN_COUNT = 2;

/** Fills in missing fields. A stored draft may even lack the whole relationship. */
export function readRelationship(value: unknown): CharacterDraftRelationship {
  const relationship: Partial<CharacterDraftRelationship> = isPlainObject(value) ? value : {};
  return {
    stage: relationship.stage ?? '',
    thresholds: isPlainObject(relationship.thresholds) ? relationship.thresholds : {},
    description: relationship.description ?? '',
    userImpression: relationship.userImpression ?? '',
  };
}

/**
 * Throws an error with a message for the author if the change isn't allowed. Returns the same
 * object if nothing changes.
 */
export function changeStages(
  relationship: CharacterDraftRelationship,
  change: StageChange,
): CharacterDraftRelationship {
  const stages = ContactRelationship.extractStageOrder(relationship.thresholds);
  const index = change.kind === 'add' ? stages.length : stages.indexOf(change.stage);
  if (index < 0) return relationship;
  let current = trimText(relationship.stage);

  switch (change.kind) {
    case 'add':
    case 'rename': {
      const name = cutText(trimText(change.name), RELATIONSHIP_STAGE_MAX_LEN).trim();
      if (!name || name === stages[index]) return relationship;
      if (stages.includes(name)) throw new Error('已存在同名关系阶段');
      if (current === stages[index]) current = name;
      stages[index] = name;
      break;
    }
    case 'remove':
      if (stages.length <= STAGES_MIN_COUNT) throw new Error('至少保留 2 个关系阶段');
      stages.splice(index, 1);
      break;
    case 'move': {
      const target = index + change.by;
      if (target < 0 || target >= stages.length) return relationship;
      stages.splice(target, 0, ...stages.splice(index, 1));
      break;
    }
  }
  return ContactRelationship.normalizeFromStageOrder({
    stageNames: stages,
    stage: current,
    description: relationship.description,
    // The old description may not fit the new stages.
    clearDescription: true,
    userImpression: relationship.userImpression,
  });
}
