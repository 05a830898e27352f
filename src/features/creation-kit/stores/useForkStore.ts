import { create } from 'zustand';
import { ContactRelationship } from '@/shared/chat/relationship';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import type { CharacterDraft } from '@/shared/creation/types';
import {
  createDraftShelf,
  createOpenDraft,
  type DraftActions,
  type OpenDraft,
} from './createDraftShelf';
import { isSameText } from './isSameText';

type LoadedFork = { draft: CharacterDraft; forkUserId: string; nickname?: string };

type ForkState = OpenDraft<CharacterDraft> &
  DraftActions<CharacterDraft> & {
    forkUserId: string | null;
    /** The copy's name as the server returns it. */
    nickname?: string;
    openForEdit: (loaded: LoadedFork) => boolean;
    loadForkReset: (loaded: LoadedFork) => void;
  };

/**
 * Replaces the fields that only change outside the editor: friends pursue goals and get to know the
 * user, and users choose a background in the chat.
 */
const withFriendship = (
  draft: CharacterDraft,
  { userFields, relationship, profile }: CharacterDraft,
): CharacterDraft => ({
  ...draft,
  userFields: { ...draft.userFields, chat_backgrounds: userFields.chat_backgrounds },
  relationship: { ...draft.relationship, userImpression: relationship.userImpression },
  profile: {
    ...draft.profile,
    近期目标: profile.近期目标,
    已完成目标: profile.已完成目标,
    当前生活线: profile.当前生活线,
  },
});

/** Returns the draft without the goals, the impression of the user and the chat's background. */
export const withoutFriendship = (draft: CharacterDraft): CharacterDraft =>
  withFriendship(draft, CHARACTER_DRAFT_DEFAULT);

const listStages = ({ relationship }: CharacterDraft): string[] =>
  ContactRelationship.extractStageOrder(relationship.thresholds);

/**
 * Takes over what the server has changed on its own since it returned `base`, including the stage
 * that the relationship has reached. Keeps a stage that the user has selected.
 */
export function followFriend(
  draft: CharacterDraft,
  base: CharacterDraft,
  current: CharacterDraft,
): CharacterDraft {
  // Here, only a reset changes these fields. It is saved as a whole, except for a background that the
  // user has chosen since.
  if (!isSameText(withFriendship(draft, base), draft)) {
    const { chat_backgrounds } = current.userFields;
    return chat_backgrounds?.[0] === base.userFields.chat_backgrounds?.[0]
      ? draft
      : { ...draft, userFields: { ...draft.userFields, chat_backgrounds } };
  }
  const stages = listStages(draft);
  /** Returns the draft's name for the stage of `text`, because the user may have renamed it. */
  const findStage = (text: CharacterDraft): string | undefined =>
    stages.includes(text.relationship.stage)
      ? text.relationship.stage
      : stages[listStages(text).indexOf(text.relationship.stage)];
  const { stage } = draft.relationship;
  const isRenamed = !listStages(base).includes(stage) && stage === findStage(base);
  const isSelected = stage !== base.relationship.stage && !isRenamed;
  const reached = isSelected ? stage : (findStage(current) ?? stage);
  const followed = withFriendship(draft, current);
  return { ...followed, relationship: { ...followed.relationship, stage: reached } };
}

/** The draft store for the viewer's copy of a character. */
export const useForkStore = create<ForkState>()((_set, _get, store) => {
  const startEmpty = () => ({
    ...createOpenDraft(CHARACTER_DRAFT_DEFAULT),
    forkUserId: null,
    nickname: undefined,
  });
  const shelf = createDraftShelf<CharacterDraft, ForkState>({
    name: 'fork',
    store,
    idOf: (state) => state.forkUserId,
    startEmpty,
    follow: followFriend,
  });
  return {
    ...startEmpty(),
    ...shelf.actions,
    openForEdit: ({ draft, ...facts }) => shelf.open(facts.forkUserId, draft, facts),
    loadForkReset: ({ draft, forkUserId }) => shelf.reset(forkUserId, draft),
  };
});
