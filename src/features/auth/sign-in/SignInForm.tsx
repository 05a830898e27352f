import type { ReactNode } from 'react';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { AuthLink } from '../form-kit/AuthLink';
import { PASSWORD_FIELD } from '../form-kit/fieldHints';
import { type EnterKeyProps, useFieldOrder } from '../form-kit/useFieldOrder';
import { VerificationCodeRow } from '../form-kit/VerificationCodeRow';
import { WeChatFormRow } from '../form-kit/WeChatFormRow';
import { type LoginAccount, type LoginMode, useSignInForm } from './useSignInForm';

type SignInFormProps<Body> = {
  account: LoginAccount<Body>;
  initialMode: LoginMode;
  /** The label of the link that switches from the password to a code. */
  codeLinkLabel: string;
  /** Renders the phone number or e-mail address, usually as a field. */
  renderAccount: (enterKey: EnterKeyProps | undefined) => ReactNode;
};

/** The form of both sign-in pages: the account and a password or code. */
export function SignInForm<Body>({
  account,
  initialMode,
  codeLinkLabel,
  renderAccount,
}: SignInFormProps<Body>) {
  const form = useSignInForm(account, initialMode);
  const isCodeMode = form.mode === 'code';
  const submit = () => {
    if (!form.isLoginDisabled) form.handleLogin();
  };
  const [accountEnterKey, credentialEnterKey] = useFieldOrder(2, submit);
  return (
    <>
      {renderAccount(accountEnterKey)}
      {account.text !== '' && (
        <>
          {isCodeMode ? (
            <VerificationCodeRow
              value={form.verificationCode}
              onChangeText={form.setVerificationCode}
              sendCodeLabel={form.codeSender.sendCodeLabel}
              isSendDisabled={form.codeSender.isSendDisabled}
              onSendCode={form.codeSender.handleSendCode}
              enterKey={credentialEnterKey}
            />
          ) : (
            <WeChatFormRow
              label="密码"
              placeholder="请填写密码"
              value={form.password}
              onChangeText={form.setPassword}
              inputProps={{ ...PASSWORD_FIELD, ...credentialEnterKey }}
            />
          )}
          <AuthLink
            label={isCodeMode ? '用密码登录' : codeLinkLabel}
            onPress={() => form.setMode(isCodeMode ? 'password' : 'code')}
          />
        </>
      )}
      <WeChatPrimaryButton
        title="登录"
        disabled={form.isLoginDisabled}
        loading={form.isLoggingIn}
        onPress={form.handleLogin}
      />
    </>
  );
}
