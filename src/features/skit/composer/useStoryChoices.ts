import { useEffect, useState } from 'react';
import { applyBalancesFrom } from '@/platform/energy/energyBalances';
import { showFailure } from '@/platform/server/showFailure';
import type { SkitInputType } from '@/shared/chat/message-content';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { apiSkitsGeneratePlayChoices } from './api';
import { getSkitComposerModeConfig } from './composerModes';

type StoryChoicesInput = {
  sessionId: string;
  toUserId: string;
  composerMode: SkitInputType;
  /** The choices that the story suggests. */
  options: readonly string[];
};

/**
 * Returns the story's choices. `refresh` replaces them with generated ones until `options` or the
 * mode changes.
 */
export function useStoryChoices({ sessionId, toUserId, composerMode, options }: StoryChoicesInput) {
  // Compared by value, because each poll may bring the same choices in a new array.
  const source = JSON.stringify([sessionId, composerMode, options]);
  const newestSource = useNewest(source);
  const [generated, setGenerated] = useState<{ source: string; choices: string[] } | null>(null);
  const [isLoading, setIsLoading] = useState(false);
  const guard = usePressGuard();

  useEffect(() => setGenerated(null), [source]);

  const generate = async () => {
    const { skitInputType: choice_kind } = getSkitComposerModeConfig(composerMode);
    setIsLoading(true);
    try {
      const response = await applyBalancesFrom(() =>
        apiSkitsGeneratePlayChoices({ bodyParams: { sessionId, toUserId, choice_kind } }),
      );
      if (response?.choices && newestSource.current === source) {
        setGenerated({ source, choices: response.choices });
      }
    } catch (error) {
      showFailure(error, '没有想出新的选项');
    } finally {
      setIsLoading(false);
    }
  };

  return {
    choices: generated?.source === source ? generated.choices : options,
    isLoading,
    refresh: () => guard(generate),
  };
}
