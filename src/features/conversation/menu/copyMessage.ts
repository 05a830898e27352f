import { message as toast } from '@/ui/overlays/toast/message';
import type { MessageMenuTarget } from '../types';
import {
  type CopyResultKind,
  copyChatMessageToClipboard,
  NothingToCopyError,
} from './copyChatMessageToClipboard';

const SUCCESS_TEXTS: Record<CopyResultKind, string> = {
  text: '已复制文本',
  image: '已复制图片',
  image_url_fallback: '图片无法写入剪贴板，已复制图片链接',
};

export async function copyMessage(target: MessageMenuTarget): Promise<void> {
  try {
    toast.success(SUCCESS_TEXTS[await copyChatMessageToClipboard(target)]);
  } catch (error) {
    toast.error(error instanceof NothingToCopyError ? '该消息不支持复制' : '复制失败，请重试');
  }
}
