import { View } from 'react-native';
import { DevTools } from '@/features/dev-tools/DevTools';
import { openOfficialHelpCenter } from '@/platform/navigation/officialPages';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { sharedConfig } from '@/shared/config/settings';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { copyWithNotice } from '@/ui/overlays/toast/copyWithNotice';
import { styles } from '../accountStyles';
import { ActionRow } from './ActionRow';
import { DeleteAccountButton } from './DeleteAccountButton';
import { emailSupport, SUPPORT_QQ, SUPPORT_WECHAT } from './supportContacts';

export function AccountActions() {
  const guard = usePressGuard();
  return (
    <View style={styles.group}>
      <ActionRow label="使用指南" onPress={openOfficialHelpCenter} />
      <View style={styles.divider} />
      <ActionRow
        label={`客服QQ：${SUPPORT_QQ}`}
        trackName="官方客服QQ"
        accessibilityLabel="复制官方客服QQ"
        icon="content-copy"
        onPress={() => copyWithNotice(SUPPORT_QQ)}
      />
      <View style={styles.divider} />
      <ActionRow
        label={`客服微信：${SUPPORT_WECHAT}`}
        trackName="官方客服微信"
        accessibilityLabel="复制官方客服微信"
        icon="content-copy"
        onPress={() => copyWithNotice(SUPPORT_WECHAT)}
      />
      <View style={styles.divider} />
      <ActionRow
        label={`客服邮箱：${sharedConfig.supportEmail}`}
        trackName="官方客服邮箱"
        accessibilityLabel="发送官方客服邮箱"
        icon="email-outline"
        onPress={emailSupport}
      />
      <DevTools.EntryRow />
      <View style={styles.divider} />
      <ActionRow label="退出登录" onPress={() => guard(() => UserAuthService.logout())} />
      <View style={styles.divider} />
      <DeleteAccountButton />
    </View>
  );
}
