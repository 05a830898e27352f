import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { useReportDialogStore } from '@/ui/overlays/report/useReportDialogStore';
import type { MoreMenuItem } from './moreMenuItem';

const PREDEFINED_ITEMS: readonly MoreMenuItem[] = [
  {
    menuId: 'report',
    title: '举报',
    leadingIcon: 'flag-outline',
    onPress: ({ related }) =>
      LoginGate.ensure({
        entry: LoginGateEntry.Action,
        onSuccess: () => useReportDialogStore.getState().showDialog(related.type, related.id),
      }),
  },
];

export function usePredefinedMenuItems(): readonly MoreMenuItem[] {
  return PREDEFINED_ITEMS;
}

const FOR_OWN: readonly string[] = [];
const FOR_OTHERS: readonly string[] = ['report'];

/** Returns the ids of the predefined items in a comment's menu. */
export function usePredefinedMenus(isOwn: boolean): readonly string[] {
  return isOwn ? FOR_OWN : FOR_OTHERS;
}
