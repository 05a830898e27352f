import { useCallback, useState } from 'react';
import { showFailure, showSignedOut } from '@/platform/server/showFailure';
import { sharedConfig } from '@/shared/config/settings';
import { T } from '@/shared/i18n/translate';
import { useCountdown } from '@/ui/hooks/useCountdown';
import { useNewest } from '@/ui/hooks/useNewest';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';

type Call<Body> = { bodyParams: Body };

type VerificationSenderOptions<Body> = {
  sendRequest: (call: Call<Body>) => Promise<unknown>;
  /** Reads the form. Throws an error with the text to show if the form is invalid. */
  buildSendParams?: () => Call<Body> | null;
  successMessage?: string;
  errorMessage?: string;
};

/** Sends verification codes. After each code, a countdown delays the next one. */
export function useVerificationSender<Body>(options: VerificationSenderOptions<Body>) {
  const newest = useNewest(options);
  const [countdown, startCountdown] = useCountdown();
  const [sendingCode, setSendingCode] = useState(false);
  const guard = usePressGuard();

  const handleSendCode = useCallback(
    (params?: Call<Body>) =>
      guard(async () => {
        const { sendRequest, buildSendParams, successMessage, errorMessage } = newest.current;
        try {
          const call = params ?? buildSendParams?.();
          if (!call) return;
          setSendingCode(true);
          await sendRequest(call);
        } catch (error) {
          showFailure(error, T(errorMessage ?? '发送验证码失败'));
          showSignedOut(error);
          return;
        } finally {
          setSendingCode(false);
        }
        message.success(T(successMessage ?? '验证码已发送'));
        startCountdown(sharedConfig.verification.resendInterval);
      }),
    [],
  );

  return {
    countdown,
    sendingCode,
    sendCodeLabel: countdown > 0 ? `${countdown}s` : T('获取验证码'),
    isSendDisabled: sendingCode || countdown > 0,
    handleSendCode,
  };
}
