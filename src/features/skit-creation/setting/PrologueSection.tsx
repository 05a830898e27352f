import { memo } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { InspirationChoicesSection } from '@/features/creation/opening-scene/InspirationChoicesSection';
import { PrologueContentsEditor } from '@/features/creation/opening-scene/PrologueContentsEditor';
import { patchPrologue } from '@/features/creation/opening-scene/patchPrologue';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import type { ContentItem } from '@/shared/chat/message-content';
import { CreationAiSourceText } from '@/shared/creation/ai-source-text';
import { trimTextList } from '@/shared/util/text';
import { createSkitEdit } from '../createSkitEdit';

const setContents = createSkitEdit((draft, contents: ContentItem[]) => ({
  ...draft,
  prologue: patchPrologue(draft.prologue, { contents }),
}));
const setChoices = createSkitEdit(
  (draft, key: 'direction_choices' | 'dialogue_choices', choices: string[]) => ({
    ...draft,
    prologue: patchPrologue(draft.prologue, { [key]: choices }),
  }),
);
const getAiSourceDraft = () => CreationAiSourceText.fromDraft(useSkitCreateStore.getState().draft);

/** The story's opening, and the choices that it offers to the player. */
export const PrologueSection = memo(function PrologueSection() {
  const prologue = useSkitCreateStore(({ draft }) => draft.prologue);
  const speakerNames = useSkitCreateStore(
    useShallow(({ draft }) =>
      trimTextList(draft.profile.characters.map(({ card }) => card.userFields.nickname)),
    ),
  );
  return (
    <>
      <FormSection title="开场白" required>
        <PrologueContentsEditor
          contents={prologue?.contents}
          onChange={setContents}
          speakerNames={speakerNames}
          getAiSourceDraft={getAiSourceDraft}
        />
      </FormSection>
      <InspirationChoicesSection
        directionChoices={prologue?.direction_choices}
        dialogueChoices={prologue?.dialogue_choices}
        onChange={setChoices}
      />
    </>
  );
});
