import { useNavigation } from 'expo-router';
import { useRef } from 'react';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { T } from '@/shared/i18n/translate';
import { message } from '@/ui/overlays/toast/message';
import { apiAuthSetPassword } from '../api';
import { finishSignIn } from '../finishSignIn';
import { assertNewPassword } from '../form-kit/credentialChecks';
import { useSubmit } from '../form-kit/useSubmit';

export function useSetPassword() {
  const { isSubmitting, submit } = useSubmit();
  const navigation = useNavigation();

  // A second tap or a late response must not navigate again.
  const hasFinished = useRef(false);
  const finish = () => {
    if (hasFinished.current || !navigation.isFocused()) return;
    hasFinished.current = true;
    finishSignIn();
  };

  const save = (password: string, confirmation: string) =>
    submit({
      failureText: '设置密码失败',
      request: async () => {
        assertNewPassword(password);
        if (confirmation !== password) throw new Error(T('两次输入的密码不一致'));
        const authData = await apiAuthSetPassword({ bodyParams: { password } });
        if (!authData?.token) throw new Error(T('密码设置失败，请重试'));
        await UserAuthService.applySession(authData);
      },
      onSuccess: () => {
        message.success(T('密码设置成功'));
        finish();
      },
    });

  return { isSaving: isSubmitting, save, finish };
}
