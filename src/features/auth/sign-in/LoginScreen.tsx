import { router } from 'expo-router';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { LoginGate } from '@/platform/session/LoginGate';
import { T } from '@/shared/i18n/translate';
import { apiAuthLogin, apiAuthSendEmailVerification } from '../api';
import { AuthLink } from '../form-kit/AuthLink';
import { AuthPageLayout } from '../form-kit/AuthPageLayout';
import { authScreenLayoutStyles as styles } from '../form-kit/authScreenLayoutStyles';
import { CloseButton } from '../form-kit/CloseButton';
import { assertEmail } from '../form-kit/credentialChecks';
import { EMAIL_FIELD } from '../form-kit/fieldHints';
import { WeChatFormRow } from '../form-kit/WeChatFormRow';
import { LoginMoreOptionsSheet } from './LoginMoreOptionsSheet';
import { SignInForm } from './SignInForm';
import { useAppleLogin } from './social/useAppleLogin';

/** The page for signing in with an e-mail address. */
export function LoginScreen() {
  const [emailText, setEmailText] = useState('');
  const [isChoosingMethod, setIsChoosingMethod] = useState(false);
  const { loginWithApple, appleLoading } = useAppleLogin();
  const email = emailText.trim();
  return (
    <>
      <AuthPageLayout
        header={
          <CloseButton
            trackName="关闭登录页"
            onPress={() => (router.canGoBack() ? router.back() : LoginGate.cancel())}
          />
        }
        footer={
          <View style={styles.footerLinks}>
            <AuthLink label="找回密码" onPress={() => router.navigate('/forgot-password')} />
            <View style={styles.footerDivider} />
            <AuthLink label="其他登录方式" onPress={() => setIsChoosingMethod(true)} />
          </View>
        }
      >
        <Text accessibilityRole="header" style={styles.pageTitle}>
          {T('邮箱登录')}
        </Text>
        <SignInForm
          initialMode="password"
          codeLinkLabel="用验证码登录"
          renderAccount={(enterKey) => (
            <WeChatFormRow
              label="账号"
              placeholder="邮箱"
              value={emailText}
              onChangeText={setEmailText}
              inputProps={{ ...EMAIL_FIELD, ...enterKey }}
            />
          )}
          account={{
            text: email,
            buildBody: () => {
              assertEmail(email);
              return { email };
            },
            sendCode: apiAuthSendEmailVerification,
            codeSentText: '验证码已发送，请查收邮箱',
            logIn: apiAuthLogin,
          }}
        />
      </AuthPageLayout>
      <LoginMoreOptionsSheet
        visible={isChoosingMethod}
        onClose={() => setIsChoosingMethod(false)}
        // Goes back to the phone page if it is in the stack, instead of opening a second copy.
        onPhonePress={() => router.dismissTo('/phone-login')}
        onApplePress={loginWithApple}
        appleLoading={appleLoading}
      />
    </>
  );
}
