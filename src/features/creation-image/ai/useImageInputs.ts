import { useState } from 'react';
import { createTypedDrafts } from '@/platform/session/createTypedDrafts';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import type { StoredDescription } from '../types';

type ImageInputs = {
  /** The image description. */
  text: string;
  /** Address of the reference image on the server. */
  referImage: string | null;
  /** Distinguishes a description that the user has cleared from one that isn't initialised yet. */
  isInitialized: boolean;
};

const imageInputs = createTypedDrafts<ImageInputs>({
  text: '',
  referImage: null,
  isInitialized: false,
});

type InitialInputs = Pick<ImageInputs, 'referImage'> & {
  proposedText: string;
  /** Access to the description stored with the work. If it is empty, the proposed text is used. */
  storedDescription: StoredDescription | null;
};

/**
 * The user's inputs for one image pick. They remain when the page restarts after an expired
 * session, and are cleared when the user leaves the page.
 */
export function useImageInputs(
  pickId: number,
  { referImage: initialImage, proposedText, storedDescription }: InitialInputs,
) {
  const place = String(pickId);
  useState(() => {
    if (imageInputs.read(place).isInitialized) return;
    const text = storedDescription?.read() || proposedText;
    imageInputs.write(place, { text, referImage: initialImage, isInitialized: true });
  });
  usePageClosed(() => imageInputs.clear(place));
  const { text: description, referImage } = imageInputs.useDraft(place);
  return {
    description,
    referImage,
    setDescription: (text: string) => {
      imageInputs.write(place, { text });
      storedDescription?.write(text === proposedText ? '' : text);
    },
    setReferImage: (address: string | null) => imageInputs.write(place, { referImage: address }),
  };
}
