import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { WeChatPrimaryButton } from '@/ui/controls/WeChatPrimaryButton';
import { useBottomPadding } from '@/ui/navigation/systemButtons';
import { AppLogo } from './AppLogo';
import { AuthProtocolNotice } from './AuthProtocolNotice';

const START_LABEL = '开始和 TA 对话';

export function WelcomeScreen() {
  const paddingBottom = useBottomPadding(16, { isAboveSystemButtons: true });
  return (
    <TrackReport name="欢迎页" event={TrackEventType.Expose}>
      <View style={[styles.page, { paddingBottom }]}>
        <View style={styles.centre}>
          <AppLogo />
        </View>
        <WeChatPrimaryButton
          title={START_LABEL}
          trackName="开始对话"
          onPress={() => router.navigate('/phone-login')}
        />
        <AuthProtocolNotice preface={`当您点击「${START_LABEL}」时，即您同意我们的`} />
      </View>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: 16, paddingHorizontal: 32 },
  centre: { flex: 1, justifyContent: 'center' },
});
