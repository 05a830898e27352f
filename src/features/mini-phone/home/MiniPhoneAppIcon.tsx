import { StyleSheet, Text, View } from 'react-native';
import type { MiniPhoneApp } from '@/features/phone-navigator/apps';
import { MiniPhoneUnreadBadge } from '@/features/sessions/unread/MiniPhoneUnreadBadge';
import { Icon } from '@/ui/controls/Icon';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import { HOME_TEXT_SHADOW } from './homeStyle';

type MiniPhoneAppIconProps = {
  app: MiniPhoneApp;
  /** The current unread count. Without it, the app's own `badge` is shown. */
  badge?: number;
  onPress: () => void;
  size?: 'grid' | 'dock';
};

const SIZES = { grid: { tile: 58, glyph: 28 }, dock: { tile: 54, glyph: 30 } };

export function MiniPhoneAppIcon({ app, badge, onPress, size = 'grid' }: MiniPhoneAppIconProps) {
  const { tile, glyph } = SIZES[size];
  return (
    <TouchableOpacityExt style={styles.app} onPress={onPress} accessibilityLabel={app.name}>
      <View style={[styles.tile, { width: tile, height: tile, backgroundColor: app.color }]}>
        <Icon name={app.icon} size={glyph} color="#FFFFFF" />
        <MiniPhoneUnreadBadge
          count={badge ?? app.badge ?? 0}
          accessibilityLabel={`${app.name}未读`}
          style={styles.badge}
        />
      </View>
      {size === 'grid' && (
        <Text style={styles.name} numberOfLines={1}>
          {app.name}
        </Text>
      )}
    </TouchableOpacityExt>
  );
}

const styles = StyleSheet.create({
  app: { alignItems: 'center', gap: 4 },
  tile: { alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
  badge: { position: 'absolute', top: -4, right: -8 },
  name: {
    maxWidth: 72,
    fontSize: 11,
    lineHeight: 14,
    textAlign: 'center',
    color: '#FFFFFF',
    ...HOME_TEXT_SHADOW,
  },
});
