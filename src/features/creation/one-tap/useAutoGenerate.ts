import { useNavigation } from 'expo-router';
import { reloadGenerateQuota } from '@/features/creation-kit/ai/useGenerateQuota';
import type { DraftSource } from '@/features/creation-kit/session/captureOpening';
import { isRunning, trackRunning, useIsRunning } from '@/features/creation-kit/session/running';
import { CreationAutoGenerateEntry } from '@/features/creation-kit/stores/CreationAutoGenerateEntry';
import { flushOpenForms } from '@/features/creation-kit/stores/openForms';
import { refreshEnergyFromServer } from '@/platform/energy/energyBalances';
import { showFailure } from '@/platform/server/showFailure';
import type { AgentMode } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import { trimText } from '@/shared/util/text';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { askDialog } from '@/ui/overlays/dialog/askDialog';
import { message } from '@/ui/overlays/toast/message';
import { CreationAutoGenerate } from './CreationAutoGenerate';
import { getCreationAutoGenerateConfig } from './getCreationAutoGenerateConfig';
import type { CreationAutoGenerateCopy } from './getCreationAutoGenerateCopy';
import { runCreationAutoGenerate } from './runCreationAutoGenerate';
import type { Drafts } from './types';

// The name under which the generation of a work is tracked. While it runs, a second one can't
// start, because it would cost again.
const getRunName = (workKey: number) => `generate ${workKey}`;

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
  const store = CreationAutoGenerate.resolveStore(mode);
  const config = getCreationAutoGenerateConfig(mode);
  const isGenerating = useIsRunning(getRunName(store.getState().workKey));

  const generate = async ({ ideaText, basedOnExisting }: AutoGenerateInput) => {
    const { workKey, findDraft, patchDraft, forgetIdea } = store.getState();
    // Doesn't check the draft, because the result can still be applied if the draft was replaced.
    const isOpen = () => store.getState().workKey === workKey;
    const idea_text = trimText(ideaText);
    if (isRunning(getRunName(workKey))) return;
    if (entry === CreationAutoGenerateEntry.Import && !idea_text) {
      message.error('请粘贴第三方设定原文');
      return;
    }
    if (config.hasMeaningfulContent(store.getState().draft)) {
      const isConfirmed = await ask(describeOverwriting(entry, basedOnExisting));
      if (!isConfirmed || !isOpen()) return;
    }

    const { draft } = store.getState();
    const request = { mode, draft, idea_text, based_on_existing: basedOnExisting, entry };
    const isApplied = await trackRunning(getRunName(workKey), async () => {
      const apply = await runCreationAutoGenerate(request).catch((error) => {
        if (isOpen()) showFailure(error, '操作失败，请重试');
        return null;
      });
      reloadGenerateQuota();
      refreshEnergyFromServer().catch(() => {}); // the next response with balances updates them
      if (!apply) return false;

      flushOpenForms(); // the user may be typing in the editor by now
      const isEdited = (latest: Drafts[Mode]) =>
        JSON.stringify(config.pickReplacedParts(latest)) !==
        JSON.stringify(config.pickReplacedParts(draft));
      const current = findDraft(workKey);
      if (!current) return false;
      if (isEdited(current)) {
        await waitUntilOpen(store, workKey);
        if (!(await ask(describeEdited(current)))) return false;
        flushOpenForms();
      }
      // Applies the new settings even if another work is open by now.
      patchDraft(apply, workKey);
      return true;
    });
    if (!isApplied) return;
    forgetIdea(workKey, entry, ideaText);
    if (!isOpen()) return;
    message.success(copy.successMessage);
    if (navigation.isFocused()) onSuccess();
  };

  return {
    isRunning: isGenerating,
    submit: (input: AutoGenerateInput) => guard(() => generate(input)),
  };
}

/** Waits until the work is open again, so that the author can be asked about their changes. */
function waitUntilOpen({ getState, subscribe }: DraftSource, workKey: number) {
  return new Promise<void>((resolve) => {
    const stop = subscribe(() => check());
    const check = () => {
      if (getState().workKey !== workKey) return;
      stop();
      resolve();
    };
    check();
  });
}

function ask(question: Parameters<typeof askDialog>[0]) {
  return askDialog({ ...question, cancelText: '取消', theme: ColorTone.Dark });
}

/** Names the work, because another page can be in front when the question opens. */
function describeEdited({ userFields: { nickname } }: Drafts[AgentMode]) {
  const setup = nickname ? `「${nickname}」的新设定` : '新设定';
  return {
    title: '覆盖当前设定？',
    content: `AI 已写好${setup}。「覆盖」会丢失等待期间的修改，「取消」会丢失新设定。`,
    confirmText: '覆盖',
    // Otherwise a tap outside the dialog or on a notification would discard the result.
    dismissable: false,
    outlivesSession: true,
  };
}

function describeOverwriting(entry: CreationAutoGenerateEntry, basedOnExisting: boolean) {
  const isImport = entry === CreationAutoGenerateEntry.Import;
  if (!basedOnExisting) {
    return {
      title: '覆盖当前设定？',
      content: '将完全覆盖当前已填写的设定，是否继续？',
      confirmText: isImport ? '继续导入' : '继续生成',
    };
  }
  return isImport
    ? {
        title: '基于已有设定导入？',
        content: '将基于已有设定，按粘贴的第三方原文映射后写回表单，是否继续？',
        confirmText: '继续导入',
      }
    : {
        title: '修改当前设定？',
        content: '将基于已有设定，按你的思路修改后写回表单，是否继续？',
        confirmText: '继续修改',
      };
}
