import { fireEvent, render, screen } from '@testing-library/react-native';
import { useIsFocused } from 'expo-router';
import { PaperProvider } from 'react-native-paper';
import { CHARACTER_DRAFT_DEFAULT } from '@/shared/creation/character-draft';
import { useActionSheetStore } from '@/ui/overlays/actionSheet/useActionSheetStore';
import { DraftRelationshipSection } from './DraftRelationshipSection';

jest.mock('expo-router', () => ({ useIsFocused: jest.fn(() => true) }));

const { relationship } = CHARACTER_DRAFT_DEFAULT;

test("a stage's menu closes when the form reloads with a newer draft", async () => {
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

test("a stage's name stays in its dialog while another page is open", async () => {
  const form = () => (
    <PaperProvider>
      <DraftRelationshipSection relationship={relationship} onPatchDraft={() => {}} />
    </PaperProvider>
  );
  const { rerender } = await render(form());
  await fireEvent.press(screen.getByLabelText('新增关系阶段'));
  await fireEvent.changeText(screen.getByPlaceholderText('如：朋友'), '笔友');
  jest.mocked(useIsFocused).mockReturnValue(false);
  await rerender(form());
  expect(screen.queryByDisplayValue('笔友')).toBeNull();
  jest.mocked(useIsFocused).mockReturnValue(true);
  await rerender(form());
  expect(screen.getByDisplayValue('笔友')).toBeOnTheScreen();
});
