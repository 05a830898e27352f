import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { AuthLink } from '../form-kit/AuthLink';
import { PASSWORD_FIELD } from '../form-kit/fieldHints';
import { VerificationCodeRow } from '../form-kit/VerificationCodeRow';
import { WeChatFormRow } from '../form-kit/WeChatFormRow';
import { type LoginAccount, type LoginMode, useSignInForm } from './useSignInForm';

type SignInFormProps<Body> = {
  account: LoginAccount<Body>;
  initialMode: LoginMode;
  /** Leads from the password to the code. */
  codeLinkLabel: string;
};

/** What follows the account on both sign-in pages. */
export function SignInForm<Body>({ account, initialMode, codeLinkLabel }: SignInFormProps<Body>) {
  const form = useSignInForm(account, initialMode);
  const isCodeMode = form.mode === 'code';
  const submit = () => {
    if (!form.isLoginDisabled) form.handleLogin();
  };
  return (
    <>
      {account.text !== '' && (
        <>
          {isCodeMode ? (
            <VerificationCodeRow
              value={form.verificationCode}
              onChangeText={form.setVerificationCode}
              sendCodeLabel={form.codeSender.sendCodeLabel}
              isSendDisabled={form.codeSender.isSendDisabled}
              onSendCode={form.codeSender.handleSendCode}
              onSubmit={submit}
            />
          ) : (
            <WeChatFormRow
              label="密码"
              placeholder="请填写密码"
              value={form.password}
              onChangeText={form.setPassword}
              inputProps={{ ...PASSWORD_FIELD, returnKeyType: 'go', onSubmitEditing: submit }}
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
