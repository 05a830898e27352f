import type { ComponentProps } from 'react';
import { AiTextInputCard } from '@/features/creation-kit/ai/AiTextInputCard';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import type { SkitDraft } from '@/shared/creation/types';

type SkitTextInputCardProps = Omit<
  ComponentProps<typeof AiTextInputCard>,
  'value' | 'getDraftText'
> & {
  /** Returns the section's text, which may be missing in older drafts. */
  read: (draft: SkitDraft) => string | null | undefined;
};

/** A section for one long text of the open story. */
export function SkitTextInputCard({ read, ...card }: SkitTextInputCardProps) {
  return (
    <AiTextInputCard
      {...card}
      value={useSkitCreateStore(({ draft }) => read(draft))}
      getDraftText={() => read(useSkitCreateStore.getState().draft) ?? ''}
    />
  );
}
