import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { checkRoomInCast } from '@/features/creation/open-editor/checkRoomInCast';
import { useOpenCreationEditor } from '@/features/creation/open-editor/useOpenCreationEditor';
import type { CastSnapshot } from '@/features/creation-kit/cast-snapshot/AgentCastSnapshotView';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { AgentMode } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import {
  isPlayerSlot,
  isSkitPlayerSelfSlot,
  resolveSkitCharacterDisplayName,
} from '@/shared/creation/skit/cast';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import type { SkitCastSlot } from '@/shared/creation/types';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import type { ActionSheetOption } from '@/ui/overlays/actionSheet/useActionSheetStore';
import { askDialog } from '@/ui/overlays/dialog/askDialog';
import { createSkitEdit } from '../createSkitEdit';
import { resolveSkitCastCharacterEditTarget } from './castRules';

const clearPlayer = createSkitEdit(SkitDraftHelper.clearPlayerCharacter);
const removeMember = createSkitEdit(SkitDraftHelper.removeCharacter);

/** The actions for cast members. `snapshot` is the member whose details are open. */
export function useCastActions() {
  const { openCreationEditor } = useOpenCreationEditor();
  // Also passed to the picker, so that it can load the story after a page reload.
  const { forkUserId, workId } = useLocalSearchParams<{ forkUserId?: string; workId?: string }>();
  const [snapshot, setSnapshot] = useState<CastSnapshot | null>(null);

  /** Opens the picker to add characters, or to replace the given member. */
  const openCastPicker = (replaceCharacterId?: string) => {
    if (!checkRoomInCast(replaceCharacterId)) return;
    const params = { replaceCharacterId, forkUserId, workId };
    router.navigate({ pathname: '/skit-select-character', params });
  };

  const openActions = (slot: SkitCastSlot) => {
    const { id: characterId, type: characterType, card, role } = slot;
    const target = resolveSkitCastCharacterEditTarget(slot);
    const rows: (ActionSheetOption | false)[] = [
      target.kind === 'temp' && {
        label: '编辑角色',
        icon: 'pencil-outline',
        onPress: () =>
          void openCreationEditor({ character_id: characterId, skit_fork_id: forkUserId }),
      },
      target.kind === 'blueprint' && {
        label: '编辑角色',
        icon: 'pencil-outline',
        onPress: () =>
          void openCreationEditor({
            user_id: target.targetUserId,
            agent_mode: AgentMode.Character,
            character_form_entry: 'skitCast',
            character_id: characterId,
            skit_fork_id: forkUserId,
          }),
      },
      isPlayerSlot(slot) &&
        !isSkitPlayerSelfSlot(slot) && {
          label: '改成玩家自己',
          icon: 'account-outline',
          onPress: () => clearPlayer(),
        },
      target.kind === 'snapshot' && {
        label: '查看角色资料',
        icon: 'information-outline',
        onPress: () => setSnapshot({ card, role, characterType, characterId }),
      },
      { label: '替换角色', icon: 'swap-horizontal', onPress: () => openCastPicker(characterId) },
    ];
    const options = rows.filter((row) => row !== false);
    actionSheet.show({ tone: ColorTone.Dark, options });
  };

  return { openCastPicker, openActions, snapshot, closeSnapshot: () => setSnapshot(null) };
}

export async function askToRemoveMember(slot: SkitCastSlot): Promise<void> {
  const isSameSkit = captureOpening(useSkitCreateStore);
  const isConfirmed = await askDialog({
    theme: ColorTone.Dark,
    title: '移出参演',
    content: `确定将「${resolveSkitCharacterDisplayName(slot)}」从参演角色中移除？`,
    confirmText: '移除',
    cancelText: '取消',
    destructiveConfirm: true,
  });
  if (isConfirmed && isSameSkit()) removeMember(slot.id);
}
