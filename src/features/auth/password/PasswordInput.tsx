import { useState } from 'react';
import { PASSWORD_VALIDATION } from '@/shared/account/profile';
import { T } from '@/shared/i18n/translate';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { NEW_PASSWORD_FIELD } from '../form-kit/fieldHints';
import type { EnterKeyProps } from '../form-kit/useFieldOrder';

type PasswordInputProps = {
  value: string;
  onChangeText: (text: string) => void;
  label?: string;
  placeholder?: string;
  enterKey?: EnterKeyProps;
};

export function PasswordInput({
  label = '密码',
  placeholder = PASSWORD_VALIDATION.TIPS.PLACEHOLDER,
  enterKey,
  ...rest
}: PasswordInputProps) {
  const [isHidden, setIsHidden] = useState(true);
  return (
    <TextInputExt
      mode="outlined"
      label={T(label)}
      placeholder={T(placeholder)}
      {...NEW_PASSWORD_FIELD}
      {...enterKey}
      {...rest}
      secureTextEntry={isHidden}
      right={
        <TextInputExt.Icon
          icon={isHidden ? 'eye' : 'eye-off'}
          accessibilityLabel={T(isHidden ? '显示密码' : '隐藏密码')}
          onPress={() => setIsHidden(!isHidden)}
        />
      }
    />
  );
}
