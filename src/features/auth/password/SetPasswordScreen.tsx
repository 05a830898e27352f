import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import { Platform, Text, View } from 'react-native';
import { T } from '@/shared/i18n/translate';
import { Icon } from '@/ui/controls/Icon';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useBackKey } from '@/ui/overlays/useBackKey';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { AuthLink } from '../form-kit/AuthLink';
import { AuthPageLayout } from '../form-kit/AuthPageLayout';
import { authScreenLayoutStyles as styles } from '../form-kit/authScreenLayoutStyles';
import { NEW_PASSWORD_FIELD } from '../form-kit/fieldHints';
import { useFieldOrder } from '../form-kit/useFieldOrder';
import { WeChatFormRow } from '../form-kit/WeChatFormRow';
import { useSetPassword } from './useSetPassword';

/** Shown after a sign-in if the user has no password yet. Setting one is optional. */
export function SetPasswordScreen() {
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const { isSaving, save, finish } = useSetPassword();
  const isFilled = password !== '' && confirmation !== '';
  const submit = () => {
    if (isFilled) save(password, confirmation);
  };
  const enterKeys = useFieldOrder(2, submit);
  // The back key also finishes the sign-in. In a browser, "back" follows the history instead.
  useBackKey(useIsFocused() && Platform.OS !== 'web', finish);
  return (
    <AuthPageLayout
      footer={
        <View style={styles.footerLinks}>
          <AuthLink label="稍后再说" trackName="稍后设置密码" onPress={finish} />
        </View>
      }
    >
      <View style={styles.phoneHero}>
        <View style={styles.avatar}>
          <Icon name="lock-outline" size={36} color={CURRENT_THEME.colors.primary} />
        </View>
        <Text accessibilityRole="header" style={styles.phoneDisplay}>
          {T('设置登录密码')}
        </Text>
        <Text style={styles.phoneHeroHint}>{T('设置后可使用密码登录')}</Text>
      </View>
      <WeChatFormRow
        label="密码"
        placeholder="请填写6到20位密码"
        value={password}
        onChangeText={setPassword}
        inputProps={{ ...NEW_PASSWORD_FIELD, ...enterKeys[0] }}
      />
      <WeChatFormRow
        label="确认密码"
        placeholder="请再次输入密码"
        value={confirmation}
        onChangeText={setConfirmation}
        inputProps={{ ...NEW_PASSWORD_FIELD, ...enterKeys[1] }}
      />
      <WeChatPrimaryButton title="完成" disabled={!isFilled} loading={isSaving} onPress={submit} />
    </AuthPageLayout>
  );
}
