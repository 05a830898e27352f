import { openCharacterCreateEditor } from '@/features/creation-kit/stores/openCharacterCreateEditor';
import { openSkitCreateEditor } from '@/features/creation-kit/stores/openSkitCreateEditor';
import { openChatWithUser } from '@/features/sessions/open-chat/openChatWithUser';
import { AgentMode, ChatSessionMode } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import type { ActionSheetOption } from '@/ui/overlays/actionSheet/useActionSheetStore';
import { askDialog } from '@/ui/overlays/dialog/askDialog';
import { confirmDeleteCreationBlueprint } from '../delete-work/confirmDeleteCreationBlueprint';

const ENTER = {
  enterMenuTitle: '进入剧本',
  enterMenuIcon: 'book-open-page-variant-outline',
  enterLoadingText: '正在进入剧本…',
  enterErrorPrefix: '进入剧本失败',
} as const;

const UNSAVED_CHANGES_TEXT = '当前草稿有未保存的修改，新建后将离开当前编辑。是否继续？';

export const CREATION_BLUEPRINT_MENU_CONFIG = {
  [AgentMode.Character]: {
    ...ENTER,
    newMenuTitle: '新建角色',
    newConfirmTitle: '新建角色',
    newConfirmContent: UNSAVED_CHANGES_TEXT,
    /** Whether to request a chat in story mode. The chat with a story opens in that mode anyway. */
    enterAsSkitSession: true,
    deleteCopy: {
      title: '删除该角色',
      content: '删除后不可恢复。确定删除？',
      successMessage: '已删除该角色',
    },
    openNewEditor: openCharacterCreateEditor,
  },
  [AgentMode.Skit]: {
    ...ENTER,
    newMenuTitle: '新建剧本',
    newConfirmTitle: '新建剧本',
    newConfirmContent: UNSAVED_CHANGES_TEXT,
    enterAsSkitSession: false,
    deleteCopy: {
      title: '删除该剧本',
      content: '删除后不可恢复（不影响已使用的作品）。确定删除？',
      successMessage: '已删除该剧本',
    },
    openNewEditor: openSkitCreateEditor,
  },
};

export type BlueprintMenuOptions = {
  mode: AgentMode;
  /** Absent for a work that was never saved. */
  targetUserId?: string;
  /** The work's name for the question before deletion. Not needed in the work's editor. */
  name?: string;
  includeNew?: boolean;
  hasDraftUnsavedChanges?: boolean;
  /** Whether the editor of a new work replaces this page. */
  replace_on_open_new?: boolean;
  onDeleted?: (targetUserId: string) => void;
  /** Checked after a request. Returns false if the user has left the page. */
  isWanted?: () => boolean;
};

type EnterOptions = Pick<BlueprintMenuOptions, 'isWanted'> & {
  targetUserId: string;
  enterAsSkitSession: boolean;
  loadingText: string;
  errorPrefix: string;
};

/** The menu of actions for one of the user's own works. */
export const CreationBlueprintMenu = {
  show(options: BlueprintMenuOptions): void {
    const { mode, targetUserId, name, includeNew = false, onDeleted, isWanted } = options;
    const config = CREATION_BLUEPRINT_MENU_CONFIG[mode];
    const tone = includeNew ? ColorTone.Dark : ColorTone.Light;
    const rows: ActionSheetOption[] = [];
    if (includeNew) {
      rows.push({
        key: 'new',
        label: config.newMenuTitle,
        icon: 'account-plus-outline',
        onPress: () => openNew(options),
      });
    }
    if (targetUserId) {
      rows.push(
        {
          key: 'enter',
          label: config.enterMenuTitle,
          icon: config.enterMenuIcon,
          onPress: () =>
            CreationBlueprintMenu.enterExperience({
              targetUserId,
              enterAsSkitSession: config.enterAsSkitSession,
              loadingText: config.enterLoadingText,
              errorPrefix: config.enterErrorPrefix,
              isWanted,
            }),
        },
        {
          key: 'delete',
          label: config.deleteCopy.title,
          icon: 'delete-outline',
          destructive: true,
          onPress: () =>
            confirmDeleteCreationBlueprint({
              targetUserId,
              name,
              copy: config.deleteCopy,
              theme: tone,
              onDeleted,
              isWanted,
            }),
        },
      );
    }
    if (rows.length === 0) return;
    actionSheet.show({ options: rows, tone });
  },

  enterExperience({ targetUserId, enterAsSkitSession, ...rest }: EnterOptions): Promise<void> {
    return openChatWithUser({
      ...rest,
      userId: targetUserId,
      immersivePath: '/skit',
      session_mode: enterAsSkitSession ? ChatSessionMode.Skit : undefined,
    });
  },
};

async function openNew({
  mode,
  hasDraftUnsavedChanges = false,
  replace_on_open_new,
}: BlueprintMenuOptions): Promise<void> {
  const config = CREATION_BLUEPRINT_MENU_CONFIG[mode];
  const isConfirmed =
    !hasDraftUnsavedChanges ||
    (await askDialog({
      title: config.newConfirmTitle,
      content: config.newConfirmContent,
      confirmText: '继续新建',
      cancelText: '取消',
      theme: ColorTone.Dark,
    }));
  if (!isConfirmed) return;
  config.openNewEditor({ forceEmpty: true, replace_route: replace_on_open_new });
}
