import { type SkitSectionMedia, SkitSectionMediaStatus } from '@/shared/chat/message-content';
import { ColorTone } from '@/shared/color-tone';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import type { ActionSheetOption } from '@/ui/overlays/actionSheet/useActionSheetStore';
import { dialog } from '@/ui/overlays/dialog/dialog';

type ItemActions = {
  item: SkitSectionMedia;
  onRegenerate: () => void;
  onModifyPrompt: () => void;
  onDelete: () => void;
};

/** Shows the actions for an image or video. */
export function openSkitSectionMediaItemActions({
  item: { media_id, status, error_message },
  onRegenerate,
  onModifyPrompt,
  onDelete,
}: ItemActions): void {
  const hasFailed = status === SkitSectionMediaStatus.Failed;
  const showError = () =>
    dialog.info({ title: '生成失败', content: error_message, theme: ColorTone.Dark });
  const rows: (ActionSheetOption | false)[] = [
    hasFailed &&
      Boolean(error_message) && {
        key: 'view_error',
        label: '查看错误',
        icon: 'alert-circle-outline',
        onPress: showError,
      },
    {
      key: hasFailed ? 'retry' : 'regenerate',
      label: '重新生成',
      icon: 'refresh',
      onPress: onRegenerate,
    },
    {
      key: 'modify_prompt',
      label: '修改提示词',
      icon: 'pencil-outline',
      onPress: onModifyPrompt,
    },
    // The server needs the id to delete an item. Items from older versions have none.
    Boolean(media_id) && {
      key: 'delete',
      label: '删除',
      icon: 'trash-can-outline',
      destructive: true,
      onPress: onDelete,
    },
  ];
  const options = rows.filter((row) => row !== false);
  actionSheet.show({ tone: ColorTone.Dark, options });
}
