import { createContext, type ReactNode, useContext } from 'react';
import type { NoteWork } from '../ai/useCreationAiTextExpand';

const NoteWorkContext = createContext<NoteWork | null>(null);

/** Tells the sections of a form whose draft they are writing, for their late answers. */
export function NoteWorkProvider({
  noteWork,
  children,
}: {
  /** Of one identity: `() => noteOpening(useCharacterCreateStore)`, made outside the component. */
  noteWork: NoteWork;
  children: ReactNode;
}) {
  return <NoteWorkContext.Provider value={noteWork}>{children}</NoteWorkContext.Provider>;
}

export function useNoteWork(): NoteWork {
  const noteWork = useContext(NoteWorkContext);
  if (!noteWork) throw new Error('A section of a creation form stands outside of NoteWorkProvider');
  return noteWork;
}
