import { StyleSheet, Text, View } from 'react-native';
import { AgentMode } from '@/shared/chat/sessions';
import type { WorkOverview } from '@/shared/works/records';
import { BottomScrimGradient } from '@/ui/media/BottomScrimGradient';
import { ImageExt } from '@/ui/media/ImageExt';
import {
  WORK_OVERVIEW_COLORS,
  WORK_OVERVIEW_HERO_SCRIM_COLORS,
  WORK_OVERVIEW_HERO_SCRIM_LOCATIONS,
} from './colors';
import { resolveHeroImage } from './workRules';

export function WorkHero({ work }: { work: WorkOverview }) {
  const image = resolveHeroImage(work);
  // The default cover of a story is a cast member's portrait.
  const isPortrait =
    work.agent_mode !== AgentMode.Skit ||
    work.characters?.some(({ portrait_url }) => portrait_url === image);
  return (
    <View style={styles.hero}>
      <ImageExt
        uri={image}
        preset="gallery"
        contentFit="cover"
        // Shows a person's whole head. In other pictures, the name would then cover the faces.
        contentPosition={isPortrait ? { top: '22%' } : 'center'}
        style={StyleSheet.absoluteFill}
      />
      <BottomScrimGradient
        colors={WORK_OVERVIEW_HERO_SCRIM_COLORS}
        locations={WORK_OVERVIEW_HERO_SCRIM_LOCATIONS}
        style={styles.scrim}
        contentStyle={styles.content}
      >
        <Text accessibilityRole="header" style={styles.title}>
          {work.nickname}
        </Text>
        {Boolean(work.tag_names?.length) && (
          <View style={styles.tags}>
            {work.tag_names?.map((name) => (
              <Text key={name} style={styles.tag}>
                #{name}
              </Text>
            ))}
          </View>
        )}
      </BottomScrimGradient>
    </View>
  );
}

const styles = StyleSheet.create({
  hero: {
    height: 360,
    backgroundColor: WORK_OVERVIEW_COLORS.surfaceSolid,
  },
  scrim: { minHeight: '48%' },
  content: { gap: 8, paddingHorizontal: 16, paddingTop: 56, paddingBottom: 16 },
  title: {
    fontSize: 24,
    lineHeight: 32,
    fontWeight: '600',
    color: WORK_OVERVIEW_COLORS.textPrimary,
    // Keeps a long name readable in the upper part of the scrim, which is almost transparent.
    textShadowColor: 'rgba(0, 0, 0, 0.6)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 4,
  },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tag: {
    paddingHorizontal: 10,
    borderRadius: 12,
    fontSize: 12,
    lineHeight: 24,
    color: WORK_OVERVIEW_COLORS.textPrimary,
    backgroundColor: 'rgba(255, 255, 255, 0.14)',
    overflow: 'hidden',
  },
});
