import { useState } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';
import { VersionCheckService } from './VersionCheckService';

export function useManualVersionCheck() {
  const [checkingUpdate, setCheckingUpdate] = useState(false);
  const guard = usePressGuard();

  const handleCheckUpdate = () =>
    guard(async () => {
      setCheckingUpdate(true);
      try {
        const result = await VersionCheckService.checkVersionManually();
        if (result === 'already-latest') message.success('当前已是最新版本');
      } catch (error) {
        showFailure(error, (reason) => `检查更新失败：${reason}`);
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
