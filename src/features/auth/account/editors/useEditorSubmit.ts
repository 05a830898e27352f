import { useState } from 'react';
import { usePressGuard } from '@/ui/hooks/usePressGuard';

type EditorSubmitOptions = {
  isComplete: boolean;
  /** Saves the value, and closes the editor on success. */
  onConfirm: () => Promise<unknown>;
};

/** Handles "完成" and the Enter key of a full-screen editor. Runs one submission at a time. */
export function useEditorSubmit({ isComplete, onConfirm }: EditorSubmitOptions) {
  const guard = usePressGuard();
  const [isSubmitting, setIsSubmitting] = useState(false);
  const confirm = async () => {
    setIsSubmitting(true);
    try {
      await onConfirm();
    } finally {
      setIsSubmitting(false);
    }
  };
  const submit = () => {
    if (isComplete) void guard(confirm);
  };
  return { isComplete, isSubmitting, submit };
}
