import { copyText } from '@/platform/device/clipboard';
import { message } from '@/ui/overlays/toast/message';

export async function copyContact(contact: string): Promise<void> {
  try {
    await copyText(contact);
  } catch {
    message.error('复制失败，请重试');
    return;
  }
  message.success('已复制');
}
