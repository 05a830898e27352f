import { useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { usePressGuard } from '@/ui/controls/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { apiVersion } from './api';
import { presentVersionUpdateDialog } from './presentVersionUpdateDialog';

/** Behind the "look for an update" link: whatever comes out, the user is told. */
export function useManualVersionCheck() {
  const [checkingUpdate, setCheckingUpdate] = useState(false);
  const guard = usePressGuard();

  const handleCheckUpdate = () =>
    guard(async () => {
      setCheckingUpdate(true);
      try {
        const { update } = await apiVersion();
        if (!update) throw new Error('当前平台暂不支持版本检测');
        if (update.needsForceUpdate || update.needsSoftUpdate) presentVersionUpdateDialog(update);
        else message.success('当前已是最新版本');
      } catch (error) {
        showFailure('检查更新失败：', error);
      } finally {
        setCheckingUpdate(false);
      }
    });

  return {
    checkingUpdate,
    checkUpdateLabel: checkingUpdate ? '检查中…' : '检查更新',
    handleCheckUpdate,
  };
}
