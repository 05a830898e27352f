import { router, useNavigation } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { T } from '@/shared/i18n/translate';
import { HeaderBackButton } from '@/ui/chrome/HeaderBackButton';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { AUTH_LAYOUT } from '@/ui/theme/authLayout';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { AuthLink } from '../form-kit/AuthLink';
import { AuthPageLayout } from '../form-kit/AuthPageLayout';
import { AuthFormFields } from './AuthFormFields';

const SIGN_IN_PAGE = '/login';

export function ForgotPasswordScreen() {
  const navigation = useNavigation();
  const openSignIn = () => {
    // Does nothing if the user has left the page in the meantime, because they may have signed in
    // by other means.
    if (!navigation.isFocused()) return;
    const { isAuthenticated } = useGlobalAuthStore.getState();
    if (isAuthenticated) void UserAuthService.logout({ redirectTo: SIGN_IN_PAGE });
    // Keeps the pages that were open before the sign-in, so that a guest can continue where they
    // left off.
    else router.dismissTo(SIGN_IN_PAGE);
  };
  return (
    <AuthPageLayout
      header={
        <HeaderBackButton onPress={() => routerBackOrReplace({ fallbackRoute: SIGN_IN_PAGE })} />
      }
    >
      <Text accessibilityRole="header" style={styles.title}>
        {T('重置密码')}
      </Text>
      <Text style={styles.hint}>{T('输入邮箱收取验证码')}</Text>
      <AuthFormFields onSuccess={openSignIn} />
      <View style={styles.remembered}>
        <Text style={styles.hint}>{T('想起密码了？')}</Text>
        <AuthLink
          label="登录"
          trackName="返回登录"
          onPress={() => router.dismissTo(SIGN_IN_PAGE)}
        />
      </View>
    </AuthPageLayout>
  );
}

const { colors } = CURRENT_THEME;

const styles = StyleSheet.create({
  title: {
    marginTop: 12,
    marginBottom: 4,
    fontSize: AUTH_LAYOUT.phoneDisplayFontSize,
    lineHeight: 34,
    fontWeight: '600',
    color: colors.onSurface,
  },
  hint: {
    fontSize: AUTH_LAYOUT.switchAuthModeFontSize,
    lineHeight: 21,
    color: colors.textSecondaryOnLight,
  },
  remembered: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
