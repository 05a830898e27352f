import { useNavigation } from 'expo-router';
import { useState } from 'react';
import type { ChatSendOptions, PendingAttachment } from '@/features/conversation/types';
import { openCameraCapture } from '@/features/media/picker/openCameraCapture';
import { openMediaPicker } from '@/features/media/picker/openMediaPicker';
import { MediaPickerScene, type MediaPickResult } from '@/features/media/picker/types';
import { CHAT_IMAGE_MAX_PER_MESSAGE, ContentItemType } from '@/shared/chat/message-content';
import { generateShortId } from '@/shared/ids';
import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { ChatLocation } from '../location/ChatLocation';

type AttachmentActionsOptions = {
  setMenuExpanded: (expanded: boolean) => void;
  onSendLocation: (options: ChatSendOptions) => unknown;
};

export type ChatAttachments = ReturnType<typeof useChatAttachmentActions>;

/** The images attached to the next message, and the actions of the attachment grid. */
export function useChatAttachmentActions({
  setMenuExpanded,
  onSendLocation,
}: AttachmentActionsOptions) {
  const [pendingAttachments, setPendingAttachments] = useState<PendingAttachment[]>([]);
  // Blocks a second pick until the first one is uploaded, because the first may use up the
  // remaining slots.
  const guardPick = usePressGuard();
  const guardLocation = usePressGuard();
  const navigation = useNavigation();

  const leaveMenu = () => {
    dismissKeyboard();
    setMenuExpanded(false);
  };

  const addImages = (pick: (remaining: number) => Promise<MediaPickResult | null>) =>
    guardPick(async () => {
      const remaining = CHAT_IMAGE_MAX_PER_MESSAGE - pendingAttachments.length;
      if (remaining <= 0) {
        message.info(`一条消息最多发送 ${CHAT_IMAGE_MAX_PER_MESSAGE} 张图片`);
        return;
      }
      leaveMenu();
      const result = await pick(remaining);
      if (result) setPendingAttachments((current) => [...current, ...toPending(result)]);
    });

  return {
    pendingAttachments,
    clearPendingAttachments: () => setPendingAttachments([]),
    removePendingAttachment: (id: string) =>
      setPendingAttachments((current) => current.filter((attachment) => attachment.id !== id)),
    onOpenPhotos: () =>
      addImages((remaining) =>
        openMediaPicker({
          scene: MediaPickerScene.Message,
          withUnderstand: true,
          maxCount: remaining,
        }),
      ),
    onOpenCamera: () => addImages(() => openCameraCapture({ scene: MediaPickerScene.Message })),
    onOpenLocation: () => {
      leaveMenu();
      return guardLocation(async () => {
        const value = await ChatLocation.promptSend(() => navigation.isFocused());
        if (value) onSendLocation({ contents: [{ type: ContentItemType.Location, value }] });
      });
    },
    onPlaceholder: () => message.info('牛马们在搞了，请您耐心～'),
  };
}

function toPending({ imageItems }: MediaPickResult): PendingAttachment[] {
  return imageItems.map(({ media_url, value_understand_info }) => ({
    id: generateShortId(),
    uri: media_url,
    content: {
      type: ContentItemType.Image,
      value: media_url,
      valueUnderstandInfo: value_understand_info,
    },
  }));
}
