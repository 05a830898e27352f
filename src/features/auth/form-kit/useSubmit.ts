import { useState } from 'react';
import { showFailure, showSignedOut } from '@/platform/server/showFailure';
import { T } from '@/shared/i18n/translate';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';

type Submission<Result> = {
  /** Calls the server. May check the input first, because any error that it throws is shown. */
  request: () => Promise<Result>;
  /** Shown for an error without a message. */
  failureText: string;
  onSuccess?: (response: Result) => unknown;
};

/** Submits a form. Further taps are ignored until the submission ends. */
export function useSubmit() {
  const [isSubmitting, setIsSubmitting] = useState(false);
  const guard = usePressGuard();

  const submit = <Result>({ request, failureText, onSuccess }: Submission<Result>) =>
    guard(async () => {
      setIsSubmitting(true);
      message.destroy(); // hides the error of the last attempt
      let response: Result;
      try {
        response = await request();
      } catch (error) {
        showFailure(error, T(failureText));
        showSignedOut(error);
        return;
      } finally {
        setIsSubmitting(false);
      }
      await onSuccess?.(response);
    });

  return { isSubmitting, submit };
}
