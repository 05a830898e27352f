import { useState } from 'react';
import { showPressFailure } from '@/platform/server/showFailure';
import { T } from '@/shared/i18n/translate';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';

type Submission<Answer> = {
  /** Validates the form and calls the server. Errors that it throws are shown. */
  request: () => Promise<Answer>;
  /** Shown for an error without a message. */
  failureText: string;
  onSuccess?: (answer: Answer) => unknown;
};

/** Submits a form. Further taps are ignored until the submission ends. */
export function useSubmit() {
  const [isSubmitting, setIsSubmitting] = useState(false);
  const guard = usePressGuard();

  const submit = <Answer>({ request, failureText, onSuccess }: Submission<Answer>) =>
    guard(async () => {
      setIsSubmitting(true);
      message.destroy(); // hides the error of the last attempt
      let answer: Answer;
      try {
        answer = await request();
      } catch (error) {
        showPressFailure(error, T(failureText));
        return;
      } finally {
        setIsSubmitting(false);
      }
      await onSuccess?.(answer);
    });

  return { isSubmitting, submit };
}
