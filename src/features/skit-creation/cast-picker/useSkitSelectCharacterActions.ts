import { useRef, useState } from 'react';
import { apiSkitsGetCastSource } from '@/features/creation/fork-settings/api';
import { checkRoomInCast } from '@/features/creation/open-editor/checkRoomInCast';
import { openCreationEditor } from '@/features/creation/open-editor/openCreationEditor';
import { useSessionGuard } from '@/features/creation-kit/session/useSessionGuard';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { showFailure } from '@/platform/server/showFailure';
import { ColorTone } from '@/shared/color-tone';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { SKIT_CAST_SOURCE_MAX, type SkitCastCandidate } from '@/shared/creation/types';
import { generateShortId } from '@/shared/ids';
import { trimText } from '@/shared/util/text';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { askDialog } from '@/ui/overlays/dialog/askDialog';
import { message, withLoading } from '@/ui/overlays/toast/message';

export const SELECTION_LIMIT_TEXT = `一次最多选择 ${SKIT_CAST_SOURCE_MAX} 位角色`;
const ALL_BOUND_TEXT = '所选角色均已在参演列表中';

type ActionOptions = {
  /** The selected characters, in order of selection. */
  selectedIds: readonly string[];
  boundAgentIds: ReadonlySet<string>;
  /** The id of the cast member to replace. If missing, the selected characters are added. */
  replaceCharacterId?: string;
  /** The replaced member's name in the story. */
  replaceSkitNickname?: string;
  /** The id of the viewer's copy, if the open story is one. */
  forkUserId?: string;
};

/** Adds characters to the cast of the open story, or replaces a member. */
export function useSkitSelectCharacterActions({
  selectedIds,
  boundAgentIds,
  replaceCharacterId,
  replaceSkitNickname,
  forkUserId,
}: ActionOptions) {
  const [confirming, setConfirming] = useState(false);
  const guard = usePressGuard();
  const captureSession = useSessionGuard(useSkitCreateStore);
  const hasLeft = useRef(false);

  const findRefusal = (newIds: string[]): string | null => {
    if (selectedIds.length === 0) return '请先选择角色';
    if (newIds.length === 0) return ALL_BOUND_TEXT;
    if (replaceCharacterId) return newIds.length === 1 ? null : '请选择一个角色进行替换';
    return newIds.length > SKIT_CAST_SOURCE_MAX ? SELECTION_LIMIT_TEXT : null;
  };

  /**
   * The replaced member's name stays in the story. If the new character has a different name, asks
   * for confirmation.
   */
  const confirmName = async (
    { card }: SkitCastCandidate,
    isInFront: () => boolean,
  ): Promise<boolean> => {
    const name = trimText(replaceSkitNickname);
    const newName = trimText(card.userFields.nickname);
    if (!name || !newName || name === newName) return true;
    if (!isInFront()) return false;
    return askDialog({
      theme: ColorTone.Dark,
      title: '角色名不一致',
      content: `检测到剧本中的角色「${name}」与所选角色「${newName}」不一致。\n\n替换后将优先保留剧本中已填的角色名/简介，头像/人设等其他信息则使用所选角色。\n\n是否继续？`,
      confirmText: '确认替换',
      cancelText: '取消',
    });
  };

  /**
   * Changes the cast and returns whether the picker should close. Errors leave the draft unchanged.
   */
  const changeCast = async (userIds: string[]): Promise<boolean> => {
    const { isSameOpening, isInFront } = captureSession();
    const { items } = await withLoading(formatLoadingText(userIds.length, replaceCharacterId), () =>
      apiSkitsGetCastSource({ bodyParams: { userIds } }),
    );
    const candidates = items.filter((item): item is SkitCastCandidate => item.card !== null);
    const [first] = candidates;
    if (!first || candidates.length !== userIds.length) {
      throw new Error('有角色已不存在，请重新选择');
    }
    if (replaceCharacterId && !(await confirmName(first, isInFront))) return false;
    if (!isSameOpening()) return false;

    const { draft, patchDraft } = useSkitCreateStore.getState();
    patchDraft((skit) =>
      replaceCharacterId
        ? SkitDraftHelper.replaceCharacterFromAgent(skit, replaceCharacterId, first)
        : candidates.reduce(SkitDraftHelper.addCharacterFromAgent, skit),
    );
    // A character from a chat is selected by the id of the user's copy, but the cast stores the id
    // of the original. So an existing member is only recognised by the unchanged draft.
    const hasChanged = useSkitCreateStore.getState().draft !== draft;
    if (!hasChanged) message.info(ALL_BOUND_TEXT);
    return hasChanged && isInFront();
  };

  const confirm = async () => {
    const newIds = selectedIds.filter((id) => !boundAgentIds.has(id));
    const refusal = findRefusal(newIds);
    if (refusal) {
      message.info(refusal);
      return;
    }
    setConfirming(true);
    const shouldClose = await changeCast(newIds).catch((error) => showFailure(error));
    setConfirming(false);
    if (!shouldClose) return;
    hasLeft.current = true;
    const fallbackRoute = { pathname: '/skit-create-step2', params: { forkUserId } } as const;
    routerBackOrReplace({ fallbackRoute });
  };

  const createNew = () => {
    if (!checkRoomInCast(replaceCharacterId)) return;
    hasLeft.current = true;
    return openCreationEditor({
      character_id: replaceCharacterId || generateShortId(),
      local_draft_pending: true,
      skit_fork_id: forkUserId,
      replace_route: true,
    });
  };

  const guardWhileOpen = (action: () => unknown) => () => guard(() => !hasLeft.current && action());
  return {
    confirming,
    handleConfirm: guardWhileOpen(confirm),
    handleCreateNew: guardWhileOpen(createNew),
  };
}

function formatLoadingText(count: number, replaceCharacterId?: string): string {
  if (replaceCharacterId) return '正在替换角色…';
  return count === 1 ? '正在加入参演…' : `正在加入 ${count} 位角色…`;
}
