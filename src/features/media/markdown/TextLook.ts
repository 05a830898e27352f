import { createContext, useContext } from 'react';
import type { TextStyle } from 'react-native';
import { MARKDOWN_STYLES } from './markdownStyles';

export type TextLook = {
  styles: Record<keyof typeof MARKDOWN_STYLES, TextStyle>;
  /** Whether the words can be selected and copied; unless told, as the platform has it. */
  selectable?: boolean;
};

/** For written pages that don't look like the others. */
export const TextLookContext = createContext<TextLook>({ styles: MARKDOWN_STYLES });

export function useTextLook(): TextLook {
  return useContext(TextLookContext);
}
