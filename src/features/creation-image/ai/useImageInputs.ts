import { useState } from 'react';
import { createTypedDrafts } from '@/platform/session/createTypedDrafts';
import { usePageLeft } from '@/ui/hooks/usePageLeft';
import type { WaitingDescription } from '../types';

type ImageInputs = {
  /** The description. */
  text: string;
  /** Stored address of the reference picture. */
  referImage: string | null;
  /** Tells a description that was emptied from one that has not begun. */
  hasBegun: boolean;
};

const imageInputs = createTypedDrafts<ImageInputs>({ text: '', referImage: null, hasBegun: false });

type FirstInputs = Pick<ImageInputs, 'referImage'> & {
  proposedText: string;
  /** Where the description waits that somebody has typed in place of the proposed one. */
  waiting: WaitingDescription | null;
};

/**
 * What the user asks for in one pick. A session that runs out starts the page afresh, but not these;
 * they go when the page is left.
 */
export function useImageInputs(
  pickId: number,
  { referImage: firstImage, proposedText, waiting }: FirstInputs,
) {
  const place = String(pickId);
  useState(() => {
    if (imageInputs.read(place).hasBegun) return;
    const text = waiting?.read() || proposedText;
    imageInputs.write(place, { text, referImage: firstImage, hasBegun: true });
  });
  usePageLeft(() => imageInputs.clear(place));
  const { text: description, referImage } = imageInputs.useDraft(place);
  return {
    description,
    referImage,
    setDescription: (text: string) => {
      imageInputs.write(place, { text });
      waiting?.write(text === proposedText ? '' : text);
    },
    setReferImage: (address: string | null) => imageInputs.write(place, { referImage: address }),
  };
}
