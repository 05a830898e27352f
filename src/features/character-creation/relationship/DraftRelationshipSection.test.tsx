import { fireEvent, render, screen } from '@testing-library/react-native';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { useActionSheetStore } from '@/ui/overlays/actionSheet/useActionSheetStore';
import { DraftRelationshipSection } from './DraftRelationshipSection';

jest.mock('expo-router', () => ({ useFocusEffect: () => {} }));

test("a stage's menu closes when the form reloads with a newer draft", async () => {
  const { relationship } = CHARACTER_DRAFT_DEFAULT;
  const form = (draftRevision: number) => (
    <DraftRelationshipSection
      key={draftRevision}
      relationship={relationship}
      onPatchDraft={() => {}}
    />
  );
  const { rerender } = await render(form(1));
  await fireEvent(screen.getByLabelText('朋友'), 'longPress');
  expect(useActionSheetStore.getState().visible).toBe(true);
  await rerender(form(2));
  expect(useActionSheetStore.getState().visible).toBe(false);
});
