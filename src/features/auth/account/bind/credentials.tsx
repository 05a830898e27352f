import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import { validateEmailAccount } from '@/shared/account/email';
import type { CurrentUser } from '@/shared/account/session';
import { T } from '@/shared/i18n/translate';
import { CURRENT_THEME } from '@/ui/theme/theme';
import type { EmailAccount, PhoneAccount } from '../../api';
import { assertEmail, assertPhone } from '../../form-kit/credentialChecks';
import { EMAIL_FIELD } from '../../form-kit/fieldHints';
import { PhoneNumberRows } from '../../form-kit/PhoneNumberRows';
import { isValidPhoneForCountry } from '../../form-kit/phone';
import type { EnterKeyProps } from '../../form-kit/useFieldOrder';
import { styles } from '../accountStyles';
import {
  apiUsersBindEmail,
  apiUsersBindPhone,
  apiUsersSendBindEmailVerification,
  apiUsersSendBindPhoneVerification,
} from '../api';
import { EditorInput } from '../editors/EditorInput';

/** The texts, checks, requests and fields for an account: an e-mail address or a phone number. */
export type BindableCredential<Account> = {
  kind: 'email' | 'phone';
  title: string;
  /**
   * Returns what the user types: the e-mail address, or the phone number without the country code.
   */
  readText: (account: Account) => string;
  isValid: (account: Account) => boolean;
  /** Throws an error with the text to show if the account is invalid. */
  assertValid: (account: Account) => void;
  sendCode: (call: { bodyParams: Account }) => Promise<void>;
  codeSentText: string;
  bind: (
    call: { bodyParams: Account & { verificationCode: string } },
    options: ApiCallOptions<CurrentUser | null>,
  ) => Promise<CurrentUser | null>;
  /** Whether the account is already bound to the user. */
  isBound: (user: CurrentUser, account: Account) => boolean;
  boundText: string;
  renderFields: (
    account: Account,
    onChange: (account: Account) => void,
    enterKey: EnterKeyProps | undefined,
  ) => ReactNode;
};

export const EMAIL_CREDENTIAL: BindableCredential<EmailAccount> = {
  kind: 'email',
  title: '设置邮箱',
  readText: ({ email }) => email,
  isValid: ({ email }) => validateEmailAccount(email),
  assertValid: ({ email }) => assertEmail(email),
  sendCode: apiUsersSendBindEmailVerification,
  codeSentText: '验证码已发送，请查收邮箱',
  bind: apiUsersBindEmail,
  isBound: (user, { email }) => user.email_verified === 1 && user.email === email,
  boundText: '绑定成功，后续您也可以通过该邮箱登录啦',
  renderFields: ({ email }, onChange, enterKey) => (
    <EditorInput
      {...EMAIL_FIELD}
      {...enterKey}
      accessibilityLabel={T('邮箱')}
      placeholder={T('请填写邮箱')}
      placeholderTextColor={CURRENT_THEME.colors.textHintOnLight}
      value={email}
      onChangeText={(text) => onChange({ email: text.trim() })}
    />
  ),
};

export const PHONE_CREDENTIAL: BindableCredential<PhoneAccount> = {
  kind: 'phone',
  title: '设置手机号',
  readText: ({ phone }) => phone,
  isValid: ({ countryCode, phone }) => isValidPhoneForCountry(countryCode, phone),
  assertValid: ({ countryCode, phone }) => assertPhone(countryCode, phone),
  sendCode: apiUsersSendBindPhoneVerification,
  codeSentText: '验证码已发送，请查收短信',
  bind: apiUsersBindPhone,
  isBound: (user, { phone }) => user.phone_verified === 1 && user.phone === phone,
  boundText: '绑定成功，后续您也可以通过该手机号登录啦',
  renderFields: (account, onChange, enterKey) => (
    <PhoneNumberRows
      variant="modal"
      {...account}
      onChangeCountryCode={(countryCode) => onChange({ ...account, countryCode })}
      onChangePhone={(phone) => onChange({ ...account, phone })}
      divider={<View style={styles.divider} />}
      enterKey={enterKey}
    />
  ),
};
