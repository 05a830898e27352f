import { showFailure } from '@/platform/server/showFailure';
import { loadCurrentUser } from '@/platform/user/loadCurrentUser';
import type { CurrentUser } from '@/shared/account/session';
import { T } from '@/shared/i18n/translate';
import { message } from '@/ui/overlays/toast/message';
import { useVerificationSender } from '../../form-kit/useVerificationSender';
import type { BindableCredential } from './credentials';

/**
 * Sends verification codes and binds the phone number or e-mail address. Call this outside the
 * form, so that closing the form doesn't reset the countdown.
 */
export function useCredentialBind<Account>(
  { assertValid, sendCode, codeSentText, bind, isBound, boundText }: BindableCredential<Account>,
  onSuccess: (user: CurrentUser) => unknown,
) {
  const { handleSendCode, sendCodeLabel, isSendDisabled } = useVerificationSender<Account>({
    sendRequest: async (call) => {
      assertValid(call.bodyParams);
      await sendCode(call);
    },
    successMessage: codeSentText,
  });

  const handleBindConfirm = async (account: Account, verificationCode: string) => {
    let user: CurrentUser | null;
    try {
      const bodyParams = { ...account, verificationCode };
      user = await bind(
        { bodyParams },
        {
          isDone: async (options) => {
            const currentUser = await loadCurrentUser(options);
            return isBound(currentUser, account) && currentUser;
          },
        },
      );
    } catch (error) {
      showFailure(error, T('绑定失败'));
      return;
    }
    if (!user) return;
    message.success(T(boundText));
    await onSuccess(user);
  };

  return { handleSendCode, sendCodeLabel, isSendDisabled, handleBindConfirm };
}
