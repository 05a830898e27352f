import { useState } from 'react';
import { createTypedDrafts } from '@/platform/session/createTypedDrafts';
import { usePageLeft } from '@/ui/hooks/usePageLeft';

type ImageInputs = {
  /** The description. */
  text: string;
  /** Stored address of the reference picture. */
  referImage: string | null;
  /** Tells a description that was emptied from one that has not begun. */
  hasBegun: boolean;
};

const imageInputs = createTypedDrafts<ImageInputs>({ text: '', referImage: null, hasBegun: false });

/**
 * What the user asks for in one pick. A session that runs out starts the page afresh, but not these;
 * they go when the page is left.
 */
export function useImageInputs(pickId: number, first: Pick<ImageInputs, 'text' | 'referImage'>) {
  const place = String(pickId);
  useState(() => {
    if (!imageInputs.read(place).hasBegun) imageInputs.write(place, { ...first, hasBegun: true });
  });
  usePageLeft(() => imageInputs.clear(place));
  const { text: description, referImage } = imageInputs.useDraft(place);
  return {
    description,
    referImage,
    setDescription: (text: string) => imageInputs.write(place, { text }),
    setReferImage: (address: string | null) => imageInputs.write(place, { referImage: address }),
  };
}
