import { createContext, useContext } from 'react';
import type { TextStyle } from 'react-native';
import { MARKDOWN_STYLES } from './markdownStyles';

export type TextLook = {
  styles: Record<keyof typeof MARKDOWN_STYLES, TextStyle>;
  /** Whether the user can select and copy the text. Defaults to the platform's own setting. */
  selectable?: boolean;
};

/** The styles of the text elements. A page with its own styles provides them here. */
export const TextLookContext = createContext<TextLook>({ styles: MARKDOWN_STYLES });

export function useTextLook(): TextLook {
  return useContext(TextLookContext);
}
