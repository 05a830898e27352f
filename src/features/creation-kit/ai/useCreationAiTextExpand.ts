import { useState } from 'react';
import { applyBalancesFrom } from '@/platform/energy/energyBalances';
import { showFailure } from '@/platform/server/showFailure';
import type { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { cutText } from '@/shared/util/text';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import type { CaptureWork } from '../session/captureOpening';
import { apiCreationMediaGenerateText, type CreationGenerateTextRequest } from './api';
import { reloadGenerateQuota } from './useGenerateQuota';

type CreationAiTextExpandOptions = {
  scene: AiGenerateTextScene;
  getSourceText: () => string;
  getExpandContext?: () => CreationGenerateTextRequest['context'];
  /** Receives the AI's text, which replaces the text that was sent. */
  onExpanded: (text: string) => void;
  /** The limit of the field. A longer text from the AI is cut. */
  maxLength?: number;
  /**
   * Set this for a text in a draft store. The AI's text is then applied even if the user has closed
   * the field or left its page, unless the draft was replaced in the meantime. Without this, the
   * AI's text is dropped when the field closes.
   */
  captureWork?: CaptureWork;
  /**
   * Returns the current text in the store. If the user reopens the field and types while the AI is
   * still writing, the typed text is kept.
   */
  getDraftText?: () => string;
};

export function useCreationAiTextExpand(options: CreationAiTextExpandOptions) {
  const newest = useNewest(options);
  const [expanding, setExpanding] = useState(false);
  const guard = usePressGuard();
  const isMounted = useIsMounted();

  const expand = () =>
    guard(async () => {
      const isStillWanted = newest.current.captureWork?.() ?? isMounted;
      const sent = newest.current.getSourceText();
      setExpanding(true);
      const text = await requestText(newest.current, sent);
      setExpanding(false);
      reloadGenerateQuota();
      if (!text || !isStillWanted()) return;
      const { onExpanded, getDraftText, maxLength = text.length } = newest.current;
      if (getDraftText && getDraftText() !== sent) return;
      onExpanded(cutText(text, maxLength));
    });

  return { expand, expanding };
}

async function requestText(
  { scene, getExpandContext }: CreationAiTextExpandOptions,
  source_text: string,
): Promise<string | null> {
  try {
    const context = getExpandContext?.();
    const bodyParams = { scene, source_text, ...(context && { context }) };
    const { text } = await applyBalancesFrom(() => apiCreationMediaGenerateText({ bodyParams }));
    // An empty result would delete the author's text.
    if (!text?.trim()) throw new Error();
    return text;
  } catch (error) {
    showFailure(error, 'AI 扩写失败');
    return null;
  }
}
