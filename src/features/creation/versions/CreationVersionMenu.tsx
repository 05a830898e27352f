import { StyleSheet, Text } from 'react-native';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { formatVersionMenuItemA11yLabel } from '@/shared/creation/versions';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { WechatMenu } from '@/ui/display/WechatMenu';
import { WechatMenuItem } from '@/ui/display/WechatMenuItem';
import { useTheme } from '@/ui/theme/useTheme';
import { useVersionMenu, type VersionMenuOptions } from './useVersionMenu';
import { VersionMenuItemTitle } from './VersionMenuItemTitle';

type CreationVersionMenuProps = VersionMenuOptions & { disabled: boolean };

/** Lists the versions of a work. The author can restore a published one as the draft. */
export function CreationVersionMenu({ disabled, ...options }: CreationVersionMenuProps) {
  const { colors } = useTheme();
  const menu = useVersionMenu(options);
  const isLocked = disabled || menu.loading;
  const color = isLocked ? colors.textMuted : colors.onSurface;
  return (
    <WechatMenu
      visible={menu.isOpen}
      onDismiss={menu.close}
      presentation="modal"
      anchorPosition="bottom"
      contentStyle={styles.panel}
      anchor={
        <TrackReport name="打开历史版本" event={TrackEventType.Click}>
          <PressableExt
            accessibilityLabel="已发布历史版本"
            accessibilityState={{ expanded: menu.isOpen, busy: menu.loading }}
            disabled={isLocked}
            onPress={menu.open}
            style={styles.anchor}
          >
            <Text style={[styles.anchorText, { color }]}>
              {menu.loading ? '加载中…' : '历史版本'}
            </Text>
            <Icon name="chevron-down" size={16} color={color} />
          </PressableExt>
        </TrackReport>
      }
    >
      {menu.versions.length === 0 && <WechatMenuItem title="暂无版本记录" disabled />}
      <ScrollViewExt style={styles.list}>
        {menu.versions.map((version) => (
          <WechatMenuItem
            key={version.version_id}
            accessibilityLabel={formatVersionMenuItemA11yLabel(version)}
            titleContent={<VersionMenuItemTitle item={version} />}
            disabled={version.is_pending_review}
            onPress={() => menu.restore(version)}
          />
        ))}
      </ScrollViewExt>
    </WechatMenu>
  );
}

const styles = StyleSheet.create({
  list: { maxHeight: 400 },
  panel: { maxWidth: 280, alignItems: 'flex-start' },
  anchor: { minWidth: 44, height: 44, flexDirection: 'row', alignItems: 'center', gap: 2 },
  anchorText: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
});
