import { createContext, useContext } from 'react';
import type { TextStyle } from 'react-native';
import { MARKDOWN_STYLES } from './markdownStyles';

export type TextLook = {
  styles: Record<keyof typeof MARKDOWN_STYLES, TextStyle>;
  /** Whether the user can select and copy the text. Defaults to the platform's behaviour. */
  selectable?: boolean;
};

/** The styles of the text elements. A page can provide its own through this context. */
export const TextLookContext = createContext<TextLook>({ styles: MARKDOWN_STYLES });

export function useTextLook(): TextLook {
  return useContext(TextLookContext);
}
