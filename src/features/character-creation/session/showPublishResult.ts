import type { CreationPublishResult } from '@/features/creation/publish/writeWork';
import { openChatWithUser } from '@/features/sessions/open-chat/openChatWithUser';
import { openBlueprintShowcasePage } from '@/features/works/openBlueprintShowcasePage';
import { ChatSessionMode } from '@/shared/chat/sessions';
import { ColorTone } from '@/shared/color-tone';
import {
  CREATION_PRIVATE_PUBLISHED_TOAST,
  CREATION_PUBLIC_SUBMITTED_TOAST,
} from '@/shared/creation/hints';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { message } from '@/ui/overlays/toast/message';

const SUBMITTED_TOAST_MS = 6000;

export type PublishedCharacter = CreationPublishResult & {
  /** Whether the user still sees this character's editor. */
  isInFront: () => boolean;
};

export function showPublishResult({
  targetUserId,
  submittedForReview,
  isInFront,
}: PublishedCharacter): void {
  if (submittedForReview) {
    message.success(CREATION_PUBLIC_SUBMITTED_TOAST, { duration: SUBMITTED_TOAST_MS });
    if (isInFront()) openBlueprintShowcasePage({ userId: targetUserId });
    return;
  }
  if (!isInFront()) {
    message.success(CREATION_PRIVATE_PUBLISHED_TOAST);
    return;
  }
  dialog.confirm({
    theme: ColorTone.Dark,
    style: { alignSelf: 'center', width: 300 },
    title: '已发布新版本',
    content: `${CREATION_PRIVATE_PUBLISHED_TOAST}。是否直接进入剧情？`,
    confirmText: '进入剧情',
    cancelText: '先留在这里',
    dismissBeforeConfirm: true,
    onConfirm: () =>
      openChatWithUser({
        userId: targetUserId,
        immersivePath: '/skit',
        session_mode: ChatSessionMode.Skit,
        loadingText: '正在进入剧情…',
        errorPrefix: '进入剧情失败',
        isWanted: isInFront,
      }),
  });
}
