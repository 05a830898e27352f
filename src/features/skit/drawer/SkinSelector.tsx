import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { PressableExt } from '@/ui/controls/PressableExt';
import { useTheme } from '@/ui/theme/useTheme';

const SKINS = [
  { key: 'default', name: '默认', background: '#3B3B3D', accent: '#FFFFFF' },
  { key: 'minimal', name: '极简', background: '#232326', accent: '#8B8B90' },
  { key: 'midnight', name: '午夜', background: '#17172A', accent: '#734AC4' },
  { key: 'sunset', name: '暮色', background: '#2C211F', accent: '#C8794F' },
] as const;
export type SkinKey = (typeof SKINS)[number]['key'];

type SkinSelectorProps = { selectedSkin: SkinKey; onSelect: (key: SkinKey) => void };

export function SkinSelector({ selectedSkin, onSelect }: SkinSelectorProps) {
  const { colors } = useTheme();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.tiles}
    >
      {SKINS.map(({ key, name, background, accent }) => (
        <PressableExt
          key={key}
          accessibilityLabel={`聊天皮肤${name}`}
          accessibilityState={{ selected: key === selectedSkin }}
          onPress={() => onSelect(key)}
          style={styles.tile}
        >
          <View
            style={[
              styles.preview,
              { backgroundColor: background },
              key === selectedSkin && styles.selected,
            ]}
          >
            <View style={[styles.bubble, styles.theirs]} />
            <View style={[styles.bubble, styles.own, { backgroundColor: accent }]} />
          </View>
          <Text numberOfLines={1} style={[styles.name, { color: colors.onSurface }]}>
            {name}
          </Text>
        </PressableExt>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  tiles: { gap: 10 },
  tile: { width: 122, gap: 8 },
  preview: {
    height: 86,
    padding: 12,
    justifyContent: 'space-between',
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: 14,
  },
  selected: { borderColor: '#E8E8EA' },
  bubble: { height: 14, borderRadius: 7 },
  theirs: { width: 62, backgroundColor: 'rgba(0, 0, 0, 0.32)' },
  own: { alignSelf: 'flex-end', width: 54 },
  name: { fontSize: 13, lineHeight: 20, textAlign: 'center' },
});
