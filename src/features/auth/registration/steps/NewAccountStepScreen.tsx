import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { AuthLink } from '../../form-kit/AuthLink';
import { LoginMoreOptionsSheet } from '../../sign-in/LoginMoreOptionsSheet';
import { RegistrationLayout } from '../RegistrationLayout';
import { RegistSaveProgress } from './RegistSaveProgress';

/**
 * The last page of the questionnaire. Saves a signed-in user's answers, and asks guests to sign in.
 */
export function NewAccountStepScreen() {
  const isAuthenticated = useGlobalAuthStore((state) => state.isAuthenticated);
  const [isChoosingMethod, setIsChoosingMethod] = useState(false);
  if (isAuthenticated) return <RegistSaveProgress />;
  return (
    <RegistrationLayout title="敬请期待" description="创建账号以保存进度">
      <View style={styles.options}>
        <WeChatPrimaryButton
          title="通过手机号登录"
          onPress={() => router.navigate('/phone-login')}
        />
        <AuthLink
          label="更多登录方式"
          onPress={() => setIsChoosingMethod(true)}
          style={styles.moreOptions}
        />
      </View>
      <LoginMoreOptionsSheet
        visible={isChoosingMethod}
        onClose={() => setIsChoosingMethod(false)}
        onEmailPress={() => router.navigate('/login')}
      />
    </RegistrationLayout>
  );
}

const styles = StyleSheet.create({
  options: { flex: 1, justifyContent: 'center' },
  moreOptions: { alignSelf: 'center', marginTop: 8 },
});
