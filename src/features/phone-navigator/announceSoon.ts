import { message } from '@/ui/overlays/toast/message';

export function announceSoon(name: string): void {
  message.info(`${name}即将上线`);
}
