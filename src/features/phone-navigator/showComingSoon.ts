import { message } from '@/ui/overlays/toast/message';

export function showComingSoon(name: string): void {
  message.info(`${name}即将上线`);
}
