import { useEffect, useState } from 'react';
import { useUserHabit } from '@/platform/user/habit/useUserHabit';
import { ART_STYLE_PREVIEW, type ArtStyle, getArtStyleById } from '@/shared/generation/art-styles';

const FIRST_STYLE = ART_STYLE_PREVIEW[0] as ArtStyle;

/** The art style for generated images. The last choice is saved and preselected next time. */
export function useCreationArtStyle() {
  const { creationArtStyleId, setCreationArtStyleId } = useUserHabit();
  const saved = getArtStyleById(creationArtStyleId);
  const [artStyle, setArtStyle] = useState(saved ?? FIRST_STYLE);
  useEffect(() => {
    if (saved) setArtStyle(saved);
  }, [saved]);

  const chooseArtStyle = (styleId: string) => {
    const chosen = getArtStyleById(styleId);
    if (!chosen) return;
    setArtStyle(chosen);
    void setCreationArtStyleId(styleId);
  };
  return { artStyle, chooseArtStyle };
}
