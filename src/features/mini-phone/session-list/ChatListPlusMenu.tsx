import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { openCharacterCreateEditor } from '@/features/creation-kit/stores/openCharacterCreateEditor';
import { openSkitCreateEditor } from '@/features/creation-kit/stores/openSkitCreateEditor';
import { navigateToDivinationAsk } from '@/features/divination/navigateToDivinationAsk';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import type { AgentMode } from '@/shared/chat/sessions';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { T } from '@/shared/i18n/translate';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { WechatMenu } from '@/ui/display/WechatMenu';
import { WechatMenuItem } from '@/ui/display/WechatMenuItem';
import { MarkAllSessionsReadMenuItem } from './MarkAllSessionsReadMenuItem';

const ENTRIES = [
  { title: '创作剧本', icon: 'book-open-outline', open: openSkitCreateEditor },
  { title: '创建角色', icon: 'robot-outline', open: openCharacterCreateEditor },
  ...(UNSUPPORT_FEATURES.DIVINATION
    ? []
    : [{ title: '每日一卦', icon: 'crystal-ball', open: navigateToDivinationAsk }]),
];

export function ChatListPlusMenu({ agentMode }: { agentMode?: AgentMode }) {
  const [menuVisible, setMenuVisible] = useState(false);
  const close = () => setMenuVisible(false);
  return (
    <WechatMenu
      visible={menuVisible}
      onDismiss={close}
      anchor={
        <TrackReport name="加号菜单" event={TrackEventType.Click}>
          <TouchableOpacityExt
            style={styles.button}
            accessibilityLabel={T('打开菜单')}
            onPress={() => setMenuVisible(true)}
          >
            <Icon name="plus" size={24} color="#000000" />
          </TouchableOpacityExt>
        </TrackReport>
      }
    >
      {ENTRIES.map(({ title, icon, open }) => (
        <WechatMenuItem
          key={title}
          title={title}
          leadingIcon={icon}
          onPress={() => {
            close();
            open();
          }}
        />
      ))}
      <MarkAllSessionsReadMenuItem agentMode={agentMode} beforeMark={close} />
    </WechatMenu>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
