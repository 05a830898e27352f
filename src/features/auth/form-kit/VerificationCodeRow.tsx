import { memo } from 'react';
import { Text, type TextInputProps, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { sharedConfig } from '@/shared/config/settings';
import { PressableExt } from '@/ui/controls/PressableExt';
import { NO_SPELL_CHECK } from './fieldHints';
import { formRowStyles as styles } from './formRowStyles';
import type { EnterKeyProps } from './useFieldOrder';
import { WeChatFormRow, type WeChatFormRowProps } from './WeChatFormRow';

type VerificationCodeRowProps = Pick<WeChatFormRowProps, 'variant' | 'value' | 'onChangeText'> & {
  sendCodeLabel: string;
  isSendDisabled: boolean;
  onSendCode: () => void;
  enterKey?: EnterKeyProps;
};

const CODE_FIELD: TextInputProps = {
  ...NO_SPELL_CHECK,
  keyboardType: 'number-pad',
  maxLength: sharedConfig.verification.codeLength,
  autoComplete: 'one-time-code',
};

export const VerificationCodeRow = memo(function VerificationCodeRow({
  variant = 'auth',
  value,
  onChangeText,
  sendCodeLabel,
  isSendDisabled,
  onSendCode,
  enterKey,
}: VerificationCodeRowProps) {
  return (
    <WeChatFormRow
      variant={variant}
      label="验证码"
      placeholder="请输入验证码"
      value={value}
      onChangeText={onChangeText}
      inputProps={{ ...CODE_FIELD, ...enterKey }}
      trailing={
        <TrackReport name="发送验证码" event={TrackEventType.Click}>
          <PressableExt
            disabled={isSendDisabled}
            // Leaves out the press event, because `onSendCode` may have parameters of its own.
            onPress={() => onSendCode()}
            style={({ pressed }) => [styles.sendButton, pressed && styles.pressed]}
          >
            <View style={styles.sendPill}>
              <Text
                style={[styles.sendText, isSendDisabled && styles[`${variant}SendTextDisabled`]]}
              >
                {sendCodeLabel}
              </Text>
            </View>
          </PressableExt>
        </TrackReport>
      }
    />
  );
});
