import { T } from '@/shared/i18n/translate';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { EMAIL_FIELD } from '../form-kit/fieldHints';
import type { EnterKeyProps } from '../form-kit/useFieldOrder';

type EmailInputProps = {
  value: string;
  onChangeText: (text: string) => void;
  label?: string;
  enterKey?: EnterKeyProps;
};

export function EmailInput({ label = '邮箱', enterKey, ...rest }: EmailInputProps) {
  return <TextInputExt mode="outlined" label={T(label)} {...EMAIL_FIELD} {...enterKey} {...rest} />;
}
