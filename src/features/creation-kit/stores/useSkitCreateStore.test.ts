import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { useSkitCreateStore } from './useSkitCreateStore';

const named = (title: string) =>
  SkitDraftHelper.setNickname(SkitDraftHelper.createEmptyDraft(), title);

test('a copy that was reset twice is opened again with what was typed since', () => {
  const { openForEdit, loadForkReset, patchDraft } = useSkitCreateStore.getState();
  const saved = { draft: named('自己的'), skitUserId: 'copy' };
  const original = { draft: named('原作'), skitUserId: 'copy' };
  openForEdit(saved);
  loadForkReset(original);
  loadForkReset(original);
  patchDraft((draft) => SkitDraftHelper.setNickname(draft, '重置之后'));
  openForEdit(saved);
  expect(useSkitCreateStore.getState().draft.userFields.nickname).toBe('重置之后');
});
