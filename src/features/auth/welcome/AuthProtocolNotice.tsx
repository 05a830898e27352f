import { StyleSheet, Text } from 'react-native';
import { resolvePublicServerUrl } from '@/platform/env/apiEnvOverride';
import { T } from '@/shared/i18n/translate';
import { PressableExt } from '@/ui/controls/PressableExt';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { Link } from './Link';

/** Terms that the user accepts by continuing. */
export function AuthProtocolNotice({ preface }: { preface: string }) {
  const baseUrl = `${resolvePublicServerUrl()}/protocol`;
  return (
    <PressableExt accessible={false} style={styles.notice}>
      <Text style={styles.text}>
        {T(preface)}{' '}
        <Link href={`${baseUrl}/service-terms`} trackName="查看服务条款">
          {T('服务条款')}
        </Link>
        {T('、')}
        <Link href={`${baseUrl}/privacy`} trackName="查看隐私政策">
          {T('隐私政策')}
        </Link>
        {T('和')}
        <Link href={`${baseUrl}/terms-of-service`} trackName="查看用户协议">
          {T('用户协议')}
        </Link>
        {T('。请在继续之前仔细阅读它们。')}
      </Text>
      <Text style={styles.text}>{T('阿里云&字节跳动提供 AI 能力和技术支持')}</Text>
    </PressableExt>
  );
}

const styles = StyleSheet.create({
  notice: { gap: 4 },
  text: {
    fontSize: 12,
    lineHeight: 18,
    textAlign: 'center',
    color: CURRENT_THEME.colors.textTertiaryOnLight,
  },
});
