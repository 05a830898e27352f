import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { EmptyState } from '@/ui/display/EmptyState';

// Uses dynamic imports, so that the editors' draft stores load only when the user creates
// something.
const CREATE_ACTIONS = [
  {
    label: '创建角色',
    open: async () => {
      const editor = await import('@/features/creation-kit/stores/openCharacterCreateEditor');
      editor.openCharacterCreateEditor();
    },
  },
  {
    label: '创建剧本',
    open: async () => {
      const editor = await import('@/features/creation-kit/stores/openSkitCreateEditor');
      editor.openSkitCreateEditor();
    },
  },
] as const;

/** Offers to create a character or story when a search finds nothing. */
export function DiscoveryCreateEmptyState({ searchKeyword }: { searchKeyword: string }) {
  if (!searchKeyword) return <EmptyState text="暂无内容" />;
  const toAction = ({ label, open }: (typeof CREATE_ACTIONS)[number]) => ({
    label,
    trackName: `发现空态${label}`,
    trackExtra: { keyword: searchKeyword },
    onPress: () => LoginGate.ensure({ entry: LoginGateEntry.Action, onSuccess: open }),
  });
  const [character, skit] = CREATE_ACTIONS;
  return (
    <EmptyState
      icon="magnify"
      text="没有找到相关内容"
      actions={[toAction(character), toAction(skit)]}
    />
  );
}
