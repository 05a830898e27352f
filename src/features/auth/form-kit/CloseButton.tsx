import { StyleSheet } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { T } from '@/shared/i18n/translate';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';

type CloseButtonProps = { trackName?: string; onPress: () => void };

export function CloseButton({ trackName = '关闭', onPress }: CloseButtonProps) {
  return (
    <TrackReport name={trackName} event={TrackEventType.Click}>
      <PressableExt accessibilityLabel={T('关闭')} onPress={onPress} style={styles.button}>
        <Icon name="close" size={24} />
      </PressableExt>
    </TrackReport>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
