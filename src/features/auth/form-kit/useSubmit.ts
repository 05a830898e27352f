import { useState } from 'react';
import { showPressFailure } from '@/platform/server/showFailure';
import { T } from '@/shared/i18n/translate';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { message } from '@/ui/overlays/toast/message';

type Submission<Answer> = {
  /** Checks the form and calls the server. What it throws is shown. */
  request: () => Promise<Answer>;
  /** Shown for an error without a text of its own. */
  failureText: string;
  onSuccess?: (answer: Answer) => unknown;
};

/** Sends a form once, however often its button is pressed. */
export function useSubmit() {
  const [isSubmitting, setIsSubmitting] = useState(false);
  const guard = usePressGuard();

  const submit = <Answer>({ request, failureText, onSuccess }: Submission<Answer>) =>
    guard(async () => {
      setIsSubmitting(true);
      message.destroy(); // what the last attempt has said is out of date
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
