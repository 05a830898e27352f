import { areLocationServicesOn } from '@/platform/device/location';
import type { LocationValue } from '@/shared/chat/message-content';
import { askDialog } from '@/ui/overlays/dialog/askDialog';
import { message, withLoading } from '@/ui/overlays/toast/message';
import { ensureLocationPermission } from './ensureLocationPermission';
import { LocationConfirmForm } from './LocationConfirmForm';
import { locateCurrentPlace } from './locateCurrentPlace';

export class ChatLocation {
  /**
   * Locates the user and lets them correct the name of the place. Returns null if there is nothing
   * to send. Locating takes a while, so the dialog opens only if `isWanted` still returns true
   * afterwards.
   */
  static async promptSend(isWanted = () => true): Promise<LocationValue | null> {
    if (!(await ensureLocationPermission())) return null;
    if (!(await areLocationServicesOn())) {
      message.error('请先开启系统定位服务');
      return null;
    }
    const located = await withLoading('定位中…', locateCurrentPlace).catch((error) => {
      console.warn('[ChatLocation]', error);
      message.error('定位失败，请稍后重试');
    });
    if (!located || !isWanted()) return null;

    const draft = { place: located.place, address: located.address };
    const isConfirmed = await askDialog({
      title: '发送位置',
      content: <LocationConfirmForm draft={draft} />,
      confirmText: '发送',
      cancelText: '取消',
    });
    if (!isConfirmed) return null;
    const place = draft.place.trim();
    if (place === '') {
      message.error('请填写地点名称');
      return null;
    }
    return { ...located, place, address: draft.address.trim() };
  }
}
