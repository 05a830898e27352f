import { useNavigation } from 'expo-router';
import { reloadGenerateQuota } from '@/features/creation-kit/ai/useGenerateQuota';
import { noteOpening } from '@/features/creation-kit/session/noteOpening';
import { isRunning, useIsRunning, whileRunning } from '@/features/creation-kit/session/running';
import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { registerKeeper } from '@/features/creation-kit/stores/createDraftShelf';
import { flushOpenForms } from '@/features/creation-kit/stores/openForms';
import { typedIdeas } from '@/features/creation-kit/stores/typedIdeas';
import { refreshEnergyFromServer } from '@/platform/energy/energyBalances';
import { showFailure } from '@/platform/server/showFailure';
import type { AgentMode } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import { trimText } from '@/shared/util/text';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { askDialog } from '@/ui/overlays/dialog/askDialog';
import { message } from '@/ui/overlays/toast/message';
import { CreationAutoGenerate, type CreationDraftAccess } from './CreationAutoGenerate';
import { getCreationAutoGenerateConfig } from './getCreationAutoGenerateConfig';
import type { CreationAutoGenerateCopy } from './getCreationAutoGenerateCopy';
import { runCreationAutoGenerate } from './runCreationAutoGenerate';
import type { Drafts } from './types';

// A second run would be paid for too.
const nameRun = (opening: number) => `generate ${opening}`;

registerKeeper(({ opening }) => isRunning(nameRun(opening)));

type AutoGenerateOptions<Mode extends AgentMode> = {
  mode: Mode;
  entry: CreationAutoGenerateEntry;
  copy: CreationAutoGenerateCopy;
  onSuccess: () => void;
};

type AutoGenerateInput = { ideaText: string; basedOnExisting: boolean };

export function useAutoGenerate<Mode extends AgentMode>({
  mode,
  entry,
  copy,
  onSuccess,
}: AutoGenerateOptions<Mode>) {
  const navigation = useNavigation();
  const guard = usePressGuard();
  const access = CreationAutoGenerate.resolveDraftAccess(mode);
  const config = getCreationAutoGenerateConfig(mode);
  const isGenerating = useIsRunning(nameRun(access.source.getState().opening));

  const generate = async ({ ideaText, basedOnExisting }: AutoGenerateInput) => {
    const { opening, workKey } = access.source.getState();
    const isSameOpening = noteOpening(access.source);
    const idea_text = trimText(ideaText);
    if (isRunning(nameRun(opening))) return;
    if (entry === CreationAutoGenerateEntry.Import && !idea_text) {
      message.error('请粘贴第三方设定原文');
      return;
    }
    if (config.hasMeaningfulContent(access.getDraft())) {
      const question = describeOverwriting(entry, basedOnExisting);
      const isSure = await ask({ ...question, confirmText: copy.confirmContinueLabel });
      if (!isSure || !isSameOpening()) return;
    }

    const draft = access.getDraft();
    const run = { mode, draft, idea_text, based_on_existing: basedOnExisting, entry };
    const isApplied = await whileRunning(nameRun(opening), async () => {
      const apply = await runCreationAutoGenerate(run).catch((error) => {
        if (isSameOpening()) showFailure(error, '操作失败，请重试');
        return null;
      });
      reloadGenerateQuota();
      refreshEnergyFromServer().catch(() => {}); // the next answer with balances puts it right
      if (!apply) return false;

      flushOpenForms(); // the user may be typing in the editor by now
      const isEdited = (held: Drafts[Mode]) =>
        JSON.stringify(config.buildReplaced(held)) !== JSON.stringify(config.buildReplaced(draft));
      const held = access.findDraft(opening);
      if (!held) return false;
      if (isEdited(held)) {
        await untilOpen(access.source, opening);
        if (!(await ask(EDITED_MEANWHILE)) || !isSameOpening()) return false;
      }
      // Another work may be open by now: this one waits for its author with the new setup.
      if (isSameOpening()) access.replaceDraft(apply);
      else access.amendDraft(opening, apply);
      return true;
    });
    if (!isApplied) return;
    typedIdeas.forgetUsed(workKey, entry, ideaText);
    if (!isSameOpening()) return;
    message.success(copy.successMessage);
    if (navigation.isFocused()) onSuccess();
  };

  return {
    isRunning: isGenerating,
    submit: (input: AutoGenerateInput) => guard(() => generate(input)),
  };
}

/** What the author has changed meanwhile is not replaced behind their back. */
function untilOpen({ getState, subscribe }: CreationDraftAccess['source'], opening: number) {
  return new Promise<void>((resolve) => {
    const stop = subscribe(() => look());
    const look = () => {
      if (getState().opening !== opening) return;
      stop();
      resolve();
    };
    look();
  });
}

function ask(question: { title: string; content: string; confirmText: string }) {
  return askDialog({ ...question, cancelText: '取消', theme: ColorTone.Dark });
}

const EDITED_MEANWHILE = {
  title: '覆盖当前设定？',
  content: 'AI 已写好新的设定。等待期间您修改过当前设定，覆盖后这些修改会丢失，是否继续？',
  confirmText: '覆盖',
};

function describeOverwriting(entry: CreationAutoGenerateEntry, basedOnExisting: boolean) {
  if (!basedOnExisting) {
    return { title: '覆盖当前设定？', content: '将完全覆盖当前已填写的设定，是否继续？' };
  }
  return entry === CreationAutoGenerateEntry.Import
    ? {
        title: '基于已有设定导入？',
        content: '将基于已有设定，按粘贴的第三方原文映射后写回表单，是否继续？',
      }
    : {
        title: '修改当前设定？',
        content: '将基于已有设定，按你的思路修改后写回表单，是否继续？',
      };
}
