import { setStringAsync } from 'expo-clipboard';
import { message } from '@/ui/overlays/toast/message';

export async function copyText(text: string): Promise<void> {
  await setStringAsync(text);
  message.success('已复制');
}
