import { useState } from 'react';
import type { AuthData } from '@/shared/account/session';
import type { LoginCredential } from '../api';
import { isCompleteCode } from '../form-kit/credentialChecks';
import { useVerificationSender } from '../form-kit/useVerificationSender';
import { useSignIn } from './useSignIn';

export type LoginMode = 'code' | 'password';

/** Who wants in: all that differs between a phone number and an e-mail address. */
export type LoginAccount<Body> = {
  /** Empty until something has been typed. */
  text: string;
  /** The account as the server wants it; throws the text to show when it can't be one. */
  read: () => Body;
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
    buildSendParams: () => ({ bodyParams: account.read() }),
    successMessage: account.codeSentText,
  });

  // One each, so that a slow answer to one of them doesn't keep the user from trying the other.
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
        return account.logIn({ bodyParams: { ...account.read(), ...credential } });
      }),
  };
}
