import { router } from 'expo-router';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { LoginGate } from '@/platform/session/LoginGate';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { Icon } from '@/ui/controls/Icon';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { apiAuthPhoneLogin, apiAuthSendPhoneVerification } from '../api';
import { AuthLink } from '../form-kit/AuthLink';
import { AuthPageLayout } from '../form-kit/AuthPageLayout';
import { authScreenLayoutStyles as styles } from '../form-kit/authScreenLayoutStyles';
import { CloseButton } from '../form-kit/CloseButton';
import { assertPhone } from '../form-kit/credentialChecks';
import { PhoneNumberRows } from '../form-kit/PhoneNumberRows';
import { AppLogo } from '../welcome/AppLogo';
import { AuthProtocolNotice } from '../welcome/AuthProtocolNotice';
import { LoginMoreOptionsSheet } from './LoginMoreOptionsSheet';
import { SignInForm } from './SignInForm';
import { useAppleLogin } from './social/useAppleLogin';
import { usePhoneLoginState } from './usePhoneLoginState';

/** The default sign-in page, which asks for a phone number. */
export function PhoneLoginScreen() {
  const [isChoosingMethod, setIsChoosingMethod] = useState(false);
  const { loginWithApple, appleLoading } = useAppleLogin();
  const { isReady, displayMode, countryCode, phone, confirmPhone, ...state } = usePhoneLoginState();
  return (
    <>
      <AuthPageLayout
        header={<CloseButton trackName="关闭登录页" onPress={() => LoginGate.cancel()} />}
        footer={
          <>
            <View style={styles.footerLinks}>
              <AuthLink label="其他登录方式" onPress={() => setIsChoosingMethod(true)} />
            </View>
            <AuthProtocolNotice preface="登录即表示您同意我们的" />
          </>
        }
      >
        {isReady ? (
          <SignInForm
            initialMode="code"
            codeLinkLabel="用短信验证码登录"
            renderAccount={(enterKey) =>
              displayMode === 'detected' ? (
                <View style={styles.phoneHero}>
                  <View style={styles.avatar}>
                    <Icon name="account" size={40} color={CURRENT_THEME.colors.primary} />
                  </View>
                  <Text style={styles.phoneDisplay}>{state.formattedPhone}</Text>
                  <AuthLink
                    label="用其他号码登录"
                    trackName="使用其他号码登录"
                    onPress={state.switchToEditing}
                  />
                </View>
              ) : (
                <>
                  <View style={styles.brandBlock}>
                    <AppLogo />
                  </View>
                  <PhoneNumberRows
                    enterKey={enterKey}
                    countryCode={countryCode}
                    phone={phone}
                    onChangeCountryCode={state.setCountryCode}
                    onChangePhone={state.setPhone}
                  />
                </>
              )
            }
            account={{
              text: phone,
              buildBody: () => {
                assertPhone(countryCode, phone);
                return { countryCode, phone };
              },
              sendCode: apiAuthSendPhoneVerification,
              codeSentText: '验证码已发送，请查收短信',
              logIn: async (call) => {
                await confirmPhone();
                return apiAuthPhoneLogin(call);
              },
            }}
          />
        ) : (
          <PageLoading showBackButton={false} />
        )}
      </AuthPageLayout>
      <LoginMoreOptionsSheet
        visible={isChoosingMethod}
        onClose={() => setIsChoosingMethod(false)}
        onEmailPress={() => router.navigate('/login')}
        onApplePress={loginWithApple}
        appleLoading={appleLoading}
      />
    </>
  );
}
