import { T } from '@/shared/i18n/translate';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { EMAIL_FIELD } from '../form-kit/fieldHints';

type EmailInputProps = {
  value: string;
  onChangeText: (text: string) => void;
  label?: string;
};

export function EmailInput({ label = '邮箱', ...rest }: EmailInputProps) {
  return <TextInputExt mode="outlined" label={T(label)} {...EMAIL_FIELD} {...rest} />;
}
