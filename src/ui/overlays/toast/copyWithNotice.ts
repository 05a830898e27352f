import { copyText } from '@/platform/device/clipboard';
import { message } from './message';

/** Copies a text and shows whether it worked. */
export async function copyWithNotice(text: string): Promise<void> {
  try {
    await copyText(text);
  } catch {
    message.error('复制失败，请重试');
    return;
  }
  message.success('已复制');
}
