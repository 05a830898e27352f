import { StyleSheet, Text, View } from 'react-native';
import { MediaCreatedFrom } from '@/shared/chat/sessions';
import type { WorkingImage } from '../types';
import { appearanceSceneLabel } from './assetLibraryTabs';

type AssetBadgesProps = Pick<WorkingImage, 'scene_type' | 'created_from'> & {
  title?: string;
};

/** Badges on an image: its purpose, its title and whether AI made it. */
export function AssetBadges({ scene_type, created_from, title }: AssetBadgesProps) {
  return (
    <View style={styles.row}>
      <View style={[styles.badge, styles.scene]}>
        <Text style={styles.label}>{appearanceSceneLabel(scene_type)}</Text>
      </View>
      {Boolean(title) && (
        <View style={[styles.badge, styles.dark, styles.title]}>
          <Text numberOfLines={1} style={styles.label}>
            {title}
          </Text>
        </View>
      )}
      {created_from === MediaCreatedFrom.Ai && (
        <View style={[styles.badge, styles.dark, styles.ai]}>
          <Text style={styles.label}>AI</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    top: 8,
    left: 8,
    right: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    pointerEvents: 'none',
  },
  badge: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 999 },
  scene: { backgroundColor: '#2F6BFF' },
  dark: { backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  title: { flexShrink: 1 },
  ai: { marginLeft: 'auto' },
  label: { fontSize: 11, lineHeight: 16, fontWeight: '600', color: '#FFFFFF' },
});
