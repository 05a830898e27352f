import { StyleSheet, View } from 'react-native';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { AUTH_LAYOUT } from '@/ui/theme/authLayout';
import { AuthSheet } from '../form-kit/AuthSheet';

type LoginMoreOptionsSheetProps = {
  visible: boolean;
  onClose: () => void;
  onEmailPress?: () => void;
  onPhonePress?: () => void;
  /** Ignored, because Apple sign-in requires iOS and the app has no iOS build. */
  onApplePress?: () => void;
  appleLoading?: boolean;
};

export function LoginMoreOptionsSheet({
  visible,
  onClose,
  onEmailPress,
  onPhonePress,
}: LoginMoreOptionsSheetProps) {
  const options = [
    { title: '通过邮箱登录', onPress: onEmailPress },
    { title: '通过手机号登录', onPress: onPhonePress },
  ];
  return (
    <AuthSheet visible={visible} title="选择登录方式" trackName="登录方式弹框" onClose={onClose}>
      <View style={styles.options}>
        {options.map(
          ({ title, onPress }) =>
            onPress && (
              <WeChatPrimaryButton
                key={title}
                title={title}
                trackName={title}
                onPress={() => {
                  onClose();
                  onPress();
                }}
                style={styles.option}
              />
            ),
        )}
      </View>
    </AuthSheet>
  );
}

const styles = StyleSheet.create({
  options: { gap: 12, paddingTop: 8, paddingHorizontal: AUTH_LAYOUT.horizontalPadding },
  option: { marginTop: 0 },
});
