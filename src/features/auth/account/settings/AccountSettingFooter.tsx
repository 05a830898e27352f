import { StyleSheet, Text, View } from 'react-native';
import { useClientVersionLine } from '@/features/updates/useClientVersionLine';
import { useManualVersionCheck } from '@/features/updates/useManualVersionCheck';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { MIIT_BEIAN_URL, siteCompanyInfo } from '@/shared/config/settings';
import { PressableExt } from '@/ui/controls/PressableExt';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { Link } from '../../welcome/Link';
import { COLORS } from '../accountStyles';

export function AccountSettingFooter() {
  const versionLine = useClientVersionLine();
  const { checkingUpdate, checkUpdateLabel, handleCheckUpdate } = useManualVersionCheck();
  const { legalName, icpNumber } = siteCompanyInfo;
  return (
    <View style={styles.footer}>
      <View style={styles.version}>
        <Text style={styles.text}>{versionLine}</Text>
        <TrackReport name="检查更新" event={TrackEventType.Click}>
          <PressableExt
            disabled={checkingUpdate}
            onPress={handleCheckUpdate}
            style={styles.checkButton}
          >
            <Text style={[styles.text, styles.checkText]}>{checkUpdateLabel}</Text>
          </PressableExt>
        </TrackReport>
      </View>
      {legalName !== '' && <Text style={styles.text}>© {legalName}</Text>}
      {icpNumber !== '' && (
        <Link
          href={MIIT_BEIAN_URL}
          tryInApp={false}
          trackName="查看ICP备案"
          style={[styles.text, styles.filing]}
        >
          {icpNumber}
        </Link>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { alignItems: 'center', gap: 4, paddingHorizontal: 16, paddingTop: 4 },
  version: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 8,
  },
  checkButton: { height: 44, justifyContent: 'center' },
  text: { fontSize: 12, lineHeight: 18, textAlign: 'center', color: COLORS.value },
  checkText: { color: CURRENT_THEME.colors.primary },
  filing: { textDecorationLine: 'underline' },
});
