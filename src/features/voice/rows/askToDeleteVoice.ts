import { isListed } from '@/platform/server/isListed';
import { readUnlessDeleted } from '@/platform/server/isRefusedAsDeleted';
import type { ReadOptions } from '@/platform/server/readOptions';
import { showFailure } from '@/platform/server/showFailure';
import { ColorTone } from '@/shared/color-tone';
import { type VoiceMaterial, VoiceMaterialSource } from '@/shared/speech/voice-material';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message, withLoading } from '@/ui/overlays/toast/message';
import {
  apiVoiceMaterialsDelete,
  apiVoiceMaterialsGetDeleteImpact,
  apiVoiceMaterialsGetList,
} from '../api';
import { buildVoiceDeleteText } from './buildVoiceDeleteText';

type DeleteVoiceOptions = {
  /** Returns false once the user has left, so that no dialog opens on another page. */
  isWanted: () => boolean;
  onDeleted: () => void;
};

/** Deletes a voice after a confirmation that names the characters and stories that use it. */
export async function askToDeleteVoice(
  voice: VoiceMaterial,
  { isWanted, onDeleted }: DeleteVoiceOptions,
): Promise<void> {
  const params = { id: voice.voice_material_id };
  const isDeleted = (options: ReadOptions) => isVoiceDeleted(params.id, options);
  let impact: { agents: { nickname: string }[] } | null;
  try {
    impact = await withLoading('正在查看使用情况…', () =>
      readUnlessDeleted(
        (options) => apiVoiceMaterialsGetDeleteImpact({ params }, options),
        isDeleted,
      ),
    );
  } catch (error) {
    showFailure(error, (reason) => `获取音色使用情况失败：${reason}`);
    return;
  }
  if (!isWanted()) return;

  dialog.confirm({
    theme: ColorTone.Dark,
    title: '删除音色',
    content: buildVoiceDeleteText(voice.display_name, impact?.agents ?? []),
    confirmText: '删除',
    destructiveConfirm: true,
    onConfirm: async () => {
      try {
        await apiVoiceMaterialsDelete({ params }, { isDone: isDeleted });
      } catch (error) {
        showFailure(error, (reason) => `删除失败：${reason}`);
        return;
      }
      onDeleted();
      message.success('删除成功');
    },
  });
}

async function isVoiceDeleted(id: string, options: ReadOptions): Promise<boolean> {
  const query = { source: VoiceMaterialSource.User, keyword: '' };
  const isThere = await isListed<VoiceMaterial>(
    (voice) => voice.voice_material_id === id,
    (last) =>
      apiVoiceMaterialsGetList({ params: { ...query, cursor: last?.voice_material_id } }, options),
  );
  return !isThere;
}
