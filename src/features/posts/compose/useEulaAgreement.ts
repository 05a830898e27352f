import { useNavigation } from 'expo-router';
import { useRef } from 'react';
import { showFailure } from '@/platform/server/showFailure';
import { apiUsersGetMe } from '@/platform/user/api';
import type { CurrentUser } from '@/shared/account/session';
import { T } from '@/shared/i18n/translate';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { dialog } from '@/ui/overlays/dialog/dialog';
import { apiUsersUpdateEulaAgreement } from '../api';
import { EULA_CONTENT } from './eulaContent';

const READING_SECONDS = 10;

/**
 * Returns a function that checks whether the user may publish. It shows the agreement to users who
 * haven't accepted it yet.
 */
export function useEulaAgreement(): () => Promise<boolean> {
  const navigation = useNavigation();
  const closeAgreement = useRef<() => void>(undefined);
  usePageClosed(() => closeAgreement.current?.());
  return async () => {
    let user: CurrentUser | null;
    try {
      user = await apiUsersGetMe();
      if (!user) throw new Error('未找到用户');
    } catch (error) {
      showFailure(error, (reason) => `${T('检查用户协议失败')}: ${reason}`);
      return false;
    }
    if (user.eula_agreed_at) return true;
    // The dialog belongs to this page and must not appear above another page.
    if (!navigation.isFocused()) return false;
    return new Promise((resolve) => {
      closeAgreement.current = dialog.confirm({
        title: T('发布前请先同意用户协议'),
        content: EULA_CONTENT,
        cancelText: T('取消'),
        confirmText: T('我已同意'),
        countdownSeconds: READING_SECONDS,
        countdownText: T('请先阅读（[seconds]秒）'),
        onConfirm: async () => resolve(await recordAgreement()),
        onCancel: () => resolve(false),
      });
    });
  };
}

async function recordAgreement(): Promise<boolean> {
  try {
    await apiUsersUpdateEulaAgreement();
    return true;
  } catch (error) {
    showFailure(error, (reason) => `${T('更新用户协议同意状态失败')}: ${reason}`);
    return false;
  }
}
