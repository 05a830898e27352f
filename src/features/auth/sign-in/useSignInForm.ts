import { useState } from 'react';
import type { AuthData } from '@/shared/account/session';
import type { LoginCredential } from '../api';
import { isCompleteCode } from '../form-kit/credentialChecks';
import { useVerificationSender } from '../form-kit/useVerificationSender';
import { useSignIn } from './useSignIn';

export type LoginMode = 'code' | 'password';

/** The phone number or e-mail address of a sign-in form, and the requests that use it. */
export type LoginAccount<Body> = {
  /** Empty if there is no phone number or e-mail address yet. */
  text: string;
  /** Returns the account to send. Throws an error with the text to show if it is invalid. */
  buildBody: () => Body;
  sendCode: (call: { bodyParams: Body }) => Promise<void>;
  codeSentText: string;
  logIn: (call: { bodyParams: Body & LoginCredential }) => Promise<AuthData>;
};

export function useSignInForm<Body>(account: LoginAccount<Body>, initialMode: LoginMode) {
  const [mode, setMode] = useState(initialMode);
  const [verificationCode, setVerificationCode] = useState('');
  const [password, setPassword] = useState('');
  const codeSender = useVerificationSender({
    sendRequest: account.sendCode,
    buildSendParams: () => ({ bodyParams: account.buildBody() }),
    successMessage: account.codeSentText,
  });

  // Each mode has its own request, so that the user can try the other one while a response is slow.
  const signIns = { code: useSignIn(), password: useSignIn() };
  const { isLoggingIn, signIn } = signIns[mode];
  const isCredentialGiven = mode === 'code' ? isCompleteCode(verificationCode) : password !== '';

  return {
    mode,
    setMode,
    verificationCode,
    setVerificationCode,
    password,
    setPassword,
    codeSender,
    isLoggingIn,
    isLoginDisabled: account.text === '' || !isCredentialGiven,
    handleLogin: () =>
      signIn(async () => {
        const credential = mode === 'code' ? { verificationCode } : { password };
        return account.logIn({ bodyParams: { ...account.buildBody(), ...credential } });
      }),
  };
}
