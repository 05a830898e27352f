import { act, renderHook } from '@testing-library/react-native';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { draftWithCast, namesOf, npc, player } from '@/shared/creation/skit/test-cast';
import { sleep } from '@/shared/util/timing';
import { useDialogStore } from '@/ui/overlays/dialog/useDialogStore';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { useCharacterRename } from './useCharacterRename';

const names = () => namesOf(useSkitCreateStore.getState().draft);
const settle = (action: () => unknown) =>
  act(async () => {
    action();
    await sleep(40);
  });
const answer = (isConfirmed: boolean) =>
  settle(() => {
    const { options, hideDialog } = useDialogStore.getState();
    hideDialog();
    if (isConfirmed) options?.onConfirm?.();
    else options?.onCancel?.(true);
  });

async function openRename(characterId: string, nickname: string) {
  useSkitCreateStore.getState().patchDraft(() => draftWithCast(player('我'), npc('甲'), npc('乙')));
  const { result } = await renderHook(() => useCharacterRename(characterId, nickname));
  await settle(() => result.current.open());
  return result;
}

test('reopens the dialog with the new name after the user cancels or the name is rejected', async () => {
  const rename = await openRename('甲', '甲');
  await settle(() => rename.current.confirm('丙'));
  expect(rename.current.isOpen).toBe(false);
  await answer(false);
  expect(rename.current).toMatchObject({ isOpen: true, initialName: '丙' });

  await settle(() => rename.current.confirm('乙'));
  await answer(true);
  expect(useMessageStore.getState().messageInfo?.message).toBe('角色名「乙」重复，请换一个');
  expect(rename.current).toMatchObject({ isOpen: true, initialName: '乙' });

  await settle(() => rename.current.confirm('丁'));
  await answer(true);
  expect(rename.current.isOpen).toBe(false);
  expect(names()).toEqual(['我', '丁', '乙']);
});

test('does not ask about a long name that the user has left unchanged', async () => {
  const name = '林'.repeat(21);
  const rename = await openRename('甲', name);
  await settle(() => rename.current.confirm(name));
  expect(useDialogStore.getState().visible).toBe(false);
});

test('ignores a confirmation that comes after another story has been opened', async () => {
  const rename = await openRename('我', '我');
  await settle(() => rename.current.confirm(''));
  const { loadForEdit } = useSkitCreateStore.getState();
  loadForEdit({ draft: draftWithCast(player('我'), npc('甲')), skitUserId: 'other' });
  await answer(true);
  expect(names()).toEqual(['我', '甲']);
  expect(rename.current.isOpen).toBe(false);
});
