import { useState } from 'react';
import { captureOpening } from '@/features/creation-kit/session/captureOpening';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { ColorTone } from '@/shared/color-tone';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { SKIT_TITLE_MAX_LEN } from '@/shared/creation/types';
import { truncateText } from '@/shared/util/text';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { askDialog } from '@/ui/overlays/dialog/askDialog';
import { message } from '@/ui/overlays/toast/message';
import { createSkitEdit } from '../createSkitEdit';

const setNickname = createSkitEdit(SkitDraftHelper.updateCharacterNickname);

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/**
 * Renames a cast member after a confirmation. If the user cancels or the name is rejected, the
 * input dialog reopens with the new name.
 */
export function useCharacterRename(characterId: string, nickname: string) {
  const [isOpen, setIsOpen] = useState(false);
  const guard = usePressGuard();
  const [unsavedName, setUnsavedName] = useState<string | null>(null);

  const rename = async (typed: string) => {
    const name = truncateText(typed, SKIT_TITLE_MAX_LEN).trim();
    setIsOpen(false);
    // Characters from the library can have longer names, which stay uncut until the user edits them.
    if (typed === nickname || name === nickname) return;
    const isSameSkit = captureOpening(useSkitCreateStore);
    await nextFrame();
    const isConfirmed = await askToRename(nickname, name);
    if (!isSameSkit()) return;
    if (isConfirmed && applyName(characterId, name)) return;
    setUnsavedName(name);
    setIsOpen(true);
  };

  return {
    isOpen,
    initialName: unsavedName ?? nickname,
    open: () => {
      setUnsavedName(null);
      setIsOpen(true);
    },
    close: () => setIsOpen(false),
    confirm: (name: string) => void guard(() => rename(name)),
  };
}

function askToRename(nickname: string, name: string): Promise<boolean> {
  const texts = name
    ? {
        title: '确认修改角色名',
        content: `修改后，开场白、样例对白及其他设定中仍写着旧名「${nickname}」的地方不会自动替换（请手动改成新名「${name}」，避免无法匹配）\n\n是否继续？`,
        confirmText: '确认修改',
      }
    : {
        title: '改成玩家自己',
        content: '清空后，该玩家槽将实时采用玩家自己的昵称和资料。',
        confirmText: '确认',
      };
  return askDialog({ theme: ColorTone.Dark, ...texts, cancelText: '取消' });
}

/** Returns false and shows an error if the story rejects the name. */
function applyName(characterId: string, name: string): boolean {
  try {
    setNickname(characterId, name);
    return true;
  } catch (error) {
    message.error(error instanceof Error ? error.message : String(error));
    return false;
  }
}
