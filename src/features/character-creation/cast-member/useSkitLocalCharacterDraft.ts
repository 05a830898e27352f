import { useFocusEffect, useNavigation } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { CharacterCreateIdType } from '@/features/creation/open-editor/CharacterCreateIdType';
import { runPublish } from '@/features/creation/publish/runPublish';
import { useWorkWrites } from '@/features/creation/publish/writeWork';
import { useWorkPage } from '@/features/creation-kit/session/useWorkPage';
import { discardText, findOffer, restoreText } from '@/features/creation-kit/stores/draftTexts';
import {
  changeMember,
  moveMember,
  openMember,
  patchMember,
  readMember,
  recordMember,
  removeMemberDraft,
  selectMember,
} from '@/features/creation-kit/stores/memberDrafts';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentAccessPermit } from '@/shared/chat/sessions';
import type { CharacterDraftPatch } from '@/shared/creation/draft-patch';
import { extractSkitCharacterCardFromDraft } from '@/shared/creation/skit/cards';
import { isSkitPlayerSelfSlot } from '@/shared/creation/skit/cast';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { CharacterDraft, SkitCastSlot, SkitDraft } from '@/shared/creation/types';
import { generateShortId } from '@/shared/ids';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { bindPublishedCharacter } from '../screen/bindPublishedCharacter';

type LocalCharacterOptions = {
  /**
   * Whether to create a new character, which replaces the slot's current member, if any. In the
   * placeholder slot for users who play as themselves, it becomes the player character.
   */
  isNewSlot?: boolean;
  goBackToSkit?: () => void;
};

/** The draft key of a member that the story doesn't have yet. */
const NEW_MEMBER = 'new';

const findSlot = (skit: SkitDraft, slotId: string): SkitCastSlot | undefined =>
  SkitDraftHelper.getProfile(skit).characters.find(({ id }) => id === slotId);

/**
 * Edits a cast member's card in the open story. A member that exists only in the story can also be
 * saved to the library.
 */
export function useSkitLocalCharacterDraft(
  openedId: string,
  { isNewSlot = false, goBackToSkit = routerBackOrReplace }: LocalCharacterOptions = {},
) {
  const navigation = useNavigation();
  const { isHere: isSameSkit } = useWorkPage(useSkitCreateStore);
  const isNewPlayer = isNewSlot && isSkitPlayerSelfSlot(openedId);
  // The story never stores the placeholder slot for users who play as themselves, so a new player
  // character needs an id of its own.
  const [characterId] = useState(() => (isNewPlayer ? generateShortId() : openedId));
  const [memberKey, setMemberKey] = useState(() => {
    const { draft } = useSkitCreateStore.getState();
    const openedKey = isNewSlot ? NEW_MEMBER : characterId;
    openMember(openedKey, isNewSlot ? undefined : findSlot(draft, characterId)?.card);
    return openedKey;
  });
  // Checked once, before the user types anything. If the cast fills up later, the save fails with a
  // message.
  const [hasRoom] = useState(() =>
    SkitDraftHelper.hasRoomInCast(useSkitCreateStore.getState().draft, openedId),
  );
  const slot = useSkitCreateStore(({ draft }) => findSlot(draft, characterId));
  const isBoundCastSlot = !isNewSlot && Boolean(slot?.agent_user_id);
  const member = useSkitCreateStore(selectMember(memberKey));
  const { draft: effectiveDraft, workKey } = member;
  const [draftRevision, setDraftRevision] = useState(0);
  const newest = useNewest({ memberKey, draftRevision });
  const replaceText = (replace: typeof discardText) => {
    changeMember(memberKey, replace);
    setDraftRevision(draftRevision + 1);
  };

  const guard = usePressGuard();
  const { publishing: busy } = useWorkWrites(workKey);
  const hasLeft = useRef(false);
  const goBack = () => {
    if (hasLeft.current || !navigation.isFocused()) return;
    hasLeft.current = true;
    goBackToSkit();
  };
  // Closes the page once `saveToLibrary` has dropped the draft. In the meantime, the user may have
  // reopened the page, or opened another one above it.
  useFocusEffect(
    useCallback(() => {
      if (!workKey && isSameSkit()) goBack();
    }, [workKey]),
  );

  /** Writes the card into the story. Returns false and shows the reason if the story rejects it. */
  const writeBack = (draft: CharacterDraft): boolean => {
    const card = extractSkitCharacterCardFromDraft(draft);
    const { updateCharacterCard, commitTempPlayerSlot, commitTempCharacterSlot } = SkitDraftHelper;
    const writeNew = isNewPlayer ? commitTempPlayerSlot : commitTempCharacterSlot;
    const write = isBoundCastSlot ? updateCharacterCard : writeNew;
    try {
      useSkitCreateStore.getState().patchDraft((skit) => write(skit, characterId, card));
    } catch (error) {
      message.error(error instanceof Error ? error.message : String(error));
      return false;
    }
    moveMember(memberKey, characterId);
    setMemberKey(characterId);
    return true;
  };

  const getDraft = useCallback(() => readMember(memberKey).draft, [memberKey]);
  const patchDraft = useCallback(
    (patch: CharacterDraftPatch) => patchMember(memberKey, patch),
    [memberKey],
  );

  const saveToLibrary = async (draft: CharacterDraft) => {
    if (isBoundCastSlot) {
      message.info('该角色已绑定，请直接保存参演设定');
      return;
    }
    if (!writeBack(draft)) return;
    // Otherwise, the page would show an empty form if it is reopened, for example after a sign-in.
    const characterIdType = CharacterCreateIdType.LocalDraft;
    navigation.setParams({ characterId, characterIdType } as never);
    const work = { ...draft, access_permit: AgentAccessPermit.Private };
    const record = recordMember(characterId, work);
    const { targetUserId } = record.state;
    const published = await runPublish(
      { draft: work, workKey, targetUserId, record },
      { loadingText: '正在保存角色…' },
    );
    if (!published) return;
    // In the meantime, the user may have put another character into the slot, either a new one or
    // one from the library.
    const isSameMember = () => isSameSkit() && readMember(characterId).workKey === workKey;
    const isUnbound = () =>
      !findSlot(useSkitCreateStore.getState().draft, characterId)?.agent_user_id;
    const isBound = await bindPublishedCharacter(published, {
      workKey,
      slotId: characterId,
      isWanted: () => isSameMember() && isUnbound(),
    });
    if (isBound && isSameMember()) removeMemberDraft(characterId);
  };

  return {
    canEdit: isNewSlot ? hasRoom : slot !== undefined,
    isBoundCastSlot,
    effectiveDraft,
    draftRevision,
    unsaved: {
      offer: findOffer(member),
      discardUnsaved: () => replaceText(discardText),
      restoreDiscarded: () => replaceText(restoreText),
    },
    busy,
    getDraft,
    /**
     * Call this before a request. The returned function returns false if the response is stale:
     * another story is open, or the draft was replaced.
     */
    captureWork: useCallback(() => {
      const readWorkKey = () => readMember(newest.current.memberKey).workKey;
      const workKey = readWorkKey();
      const revision = newest.current.draftRevision;
      const isHere = () =>
        isSameSkit() && readWorkKey() === workKey && newest.current.draftRevision === revision;
      return Object.assign(isHere, { source: useSkitCreateStore, workKey });
    }, [isSameSkit, newest]),
    patchDraft,
    handleTempSaveOnly: (draft: CharacterDraft = getDraft()) => {
      if (!hasLeft.current && writeBack(draft)) goBack();
    },
    handleSaveToLibrary: (draft: CharacterDraft = getDraft()) => guard(() => saveToLibrary(draft)),
  };
}
