import { useRef, useState } from 'react';
import type { TextInputProps } from 'react-native';
import { useNewest } from '@/ui/hooks/useNewest';

type Focusable = { focus: () => void };

/** Input props that control what the Enter key does in a field. */
export type EnterKeyProps = Pick<
  TextInputProps,
  'returnKeyType' | 'submitBehavior' | 'onSubmitEditing'
> & { ref: (field: Focusable | null) => void };

/**
 * Returns the input props for each field. Enter moves to the next field, or submits the form from
 * the last one.
 */
export function useFieldOrder(fieldCount: number, submit: () => unknown) {
  const fields = useRef<(Focusable | null)[]>([]);
  const newestSubmit = useNewest(submit);
  const [enterKeys] = useState(() =>
    Array.from({ length: fieldCount }, (_, index): EnterKeyProps => {
      const isLast = index === fieldCount - 1;
      return {
        ref: (field) => {
          fields.current[index] = field;
        },
        returnKeyType: isLast ? 'go' : 'next',
        submitBehavior: isLast ? 'blurAndSubmit' : 'submit',
        onSubmitEditing: () =>
          isLast ? newestSubmit.current() : fields.current[index + 1]?.focus(),
      };
    }),
  );
  return enterKeys;
}
