import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EVerificationType } from '@/shared/account/profile';
import { sharedConfig } from '@/shared/config/settings';
import { T } from '@/shared/i18n/translate';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { message } from '@/ui/overlays/toast/message';
import { apiAuthResetPassword, apiAuthSendEmailVerification } from '../api';
import {
  assertEmail,
  assertNewPassword,
  assertVerificationCode,
} from '../form-kit/credentialChecks';
import { NO_SPELL_CHECK } from '../form-kit/fieldHints';
import { useFieldOrder } from '../form-kit/useFieldOrder';
import { useSubmit } from '../form-kit/useSubmit';
import { useVerificationSender } from '../form-kit/useVerificationSender';
import { EmailInput } from './EmailInput';
import { PasswordInput } from './PasswordInput';

/** The form that resets a forgotten password with a code sent by e-mail. */
export function AuthFormFields({ onSuccess }: { onSuccess?: () => void }) {
  const [email, setEmail] = useState('');
  const [newPassword, setNewPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const [verificationCode, setVerificationCode] = useState('');
  const { isSubmitting, submit } = useSubmit();
  const { countdown, sendingCode, sendCodeLabel, isSendDisabled, handleSendCode } =
    useVerificationSender({
      sendRequest: apiAuthSendEmailVerification,
      buildSendParams: () => {
        assertEmail(email);
        return { bodyParams: { email, type: EVerificationType.Reset } };
      },
      successMessage: `${T('验证码已发送，请查收邮箱')} (${email})`,
    });

  const reset = () =>
    submit({
      failureText: '密码重置失败',
      request: async () => {
        assertEmail(email);
        assertNewPassword(newPassword);
        if (confirmation !== newPassword) throw new Error(T('两次密码不一致'));
        assertVerificationCode(verificationCode);
        await apiAuthResetPassword({ bodyParams: { email, verificationCode, newPassword } });
      },
      onSuccess: () => {
        message.success(T('密码重置成功可登录'));
        onSuccess?.();
      },
    });

  const isFilled = [email, newPassword, confirmation, verificationCode].every(Boolean);
  const enterKeys = useFieldOrder(4, () => isFilled && reset());
  return (
    <View style={styles.form}>
      <EmailInput value={email} onChangeText={setEmail} enterKey={enterKeys[0]} />
      <PasswordInput
        label="新密码"
        value={newPassword}
        onChangeText={setNewPassword}
        enterKey={enterKeys[1]}
      />
      <PasswordInput
        label="确认密码"
        placeholder="再次输入密码"
        value={confirmation}
        onChangeText={setConfirmation}
        enterKey={enterKeys[2]}
      />
      <View style={styles.codeRow}>
        <TextInputExt
          mode="outlined"
          label={T('验证码')}
          {...NO_SPELL_CHECK}
          {...enterKeys[3]}
          keyboardType="number-pad"
          autoComplete="one-time-code"
          maxLength={sharedConfig.verification.codeLength}
          value={verificationCode}
          onChangeText={setVerificationCode}
          style={styles.code}
        />
        <WeChatPrimaryButton
          title={countdown > 0 ? sendCodeLabel : '发送验证码'}
          trackName="发送验证码"
          loading={sendingCode}
          disabled={isSendDisabled}
          onPress={() => handleSendCode()}
          style={styles.send}
        />
      </View>
      <WeChatPrimaryButton
        title="重置密码"
        trackName="重置密码"
        loading={isSubmitting}
        disabled={!isFilled}
        onPress={reset}
        style={styles.submit}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 12, paddingTop: 24, paddingBottom: 8 },
  codeRow: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  code: { flex: 1 },
  send: { height: 50, minWidth: 124, marginTop: 0, paddingHorizontal: 12 },
  submit: { marginTop: 12 },
});
