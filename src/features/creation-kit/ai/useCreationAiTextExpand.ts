import { useEffect, useRef, useState } from 'react';
import { takeBalancesOf } from '@/platform/energy/energyBalances';
import { showFailure } from '@/platform/server/showFailure';
import type { AiGenerateTextScene } from '@/shared/generation/text-scenes';
import { cutText } from '@/shared/util/text';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import type { CaptureWork } from '../session/captureOpening';
import { apiCreationMediaGenerateText, type CreationGenerateTextRequest } from './api';
import { reloadGenerateQuota } from './useGenerateQuota';

type CreationAiTextExpandOptions = {
  scene: AiGenerateTextScene;
  getSourceText: () => string;
  getExpandContext?: () => CreationGenerateTextRequest['context'];
  /** Takes the place of the text that was sent. */
  onExpanded: (text: string) => void;
  /** The field's limit, which counts for the AI as well. */
  maxLength?: number;
  /**
   * For a text of a draft store: who has closed the field or left its page keeps what the AI has
   * written, unless the store shows another work by then. Without it the text goes with its field.
   */
  captureWork?: CaptureWork;
  /**
   * The text as the store holds it by now. A closed field that is opened again can be typed into
   * while the AI still writes; what was typed stays.
   */
  getDraftText?: () => string;
};

/** Has the AI write a field's text out. */
export function useCreationAiTextExpand(options: CreationAiTextExpandOptions) {
  const newest = useNewest(options);
  const [expanding, setExpanding] = useState(false);
  const guard = usePressGuard();
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const expand = () =>
    guard(async () => {
      const isStillShown = newest.current.captureWork?.() ?? (() => isOpen.current);
      const sent = newest.current.getSourceText();
      setExpanding(true);
      const text = await requestText(newest.current, sent);
      setExpanding(false);
      reloadGenerateQuota();
      if (!text || !isStillShown()) return;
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
    const { text } = await takeBalancesOf(() => apiCreationMediaGenerateText({ bodyParams }));
    // An empty text would only wipe away what the author has written.
    if (!text?.trim()) throw new Error();
    return text;
  } catch (error) {
    showFailure(error, 'AI 扩写失败');
    return null;
  }
}
