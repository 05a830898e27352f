import { memo } from 'react';
import { type DimensionValue, StyleSheet, Text, View } from 'react-native';
import type { SessionRelationship } from '@/shared/chat/records';
import { CURRENT_THEME } from '@/ui/theme/theme';
import { HEART_CELL, HEART_COLS, HEART_ROWS, PixelHeart } from './PixelHeart';
import { getRelationshipProgressMeta } from './relationshipProgress';

const BAR_WIDTH = 150;
const BAR_HEIGHT = 9;
const BAR_BORDER = 1;
const HEART_WIDTH = HEART_COLS * HEART_CELL;
const HEART_HEIGHT = HEART_ROWS * HEART_CELL;
const TRACK_HEIGHT = Math.max(HEART_HEIGHT, BAR_HEIGHT);
const { primary: PROGRESS_FILL, primaryContainer: PROGRESS_TRACK } = CURRENT_THEME.colors;

type RelationshipProgressBarProps = {
  intimacyScore: number | null;
  relationship: SessionRelationship | null;
};

/** Shows how far the relationship with the counterpart has progressed, once that is known. */
export const RelationshipProgressBar = memo(function RelationshipProgressBar({
  intimacyScore,
  relationship,
}: RelationshipProgressBarProps) {
  if (intimacyScore === null || !relationship) return null;
  const meta = getRelationshipProgressMeta(intimacyScore, relationship);
  const cursor = toPercent(meta.cursorRatio);
  const ticks = meta.markerPositions.filter(({ ratio }) => ratio > 0 && ratio < 1);
  return (
    <View style={styles.block}>
      <View style={styles.track}>
        <View style={styles.bar}>
          <View style={[styles.fill, { width: cursor }]} />
          {ticks.map(({ threshold, ratio }) => (
            <View key={threshold} style={[styles.tick, { left: toPercent(ratio) }]}>
              <View style={styles.dot} />
              <View style={styles.dot} />
            </View>
          ))}
        </View>
        <View style={[styles.heart, { left: cursor }]}>
          <PixelHeart />
        </View>
      </View>
      <View style={styles.captions}>
        <Text style={[styles.caption, styles.stage]} numberOfLines={1}>
          {relationship.stage || '—'}
        </Text>
        <Text style={[styles.caption, styles.score]}>{` · 亲密度 ${intimacyScore}`}</Text>
      </View>
    </View>
  );
});

function toPercent(ratio: number): DimensionValue {
  return `${ratio * 100}%`;
}

const styles = StyleSheet.create({
  block: { width: BAR_WIDTH, alignItems: 'center' },
  track: { width: BAR_WIDTH, height: TRACK_HEIGHT, justifyContent: 'center' },
  bar: {
    height: BAR_HEIGHT,
    borderRadius: BAR_HEIGHT / 2,
    borderWidth: BAR_BORDER,
    borderColor: '#1a1a1a',
    backgroundColor: PROGRESS_TRACK,
    overflow: 'hidden',
  },
  fill: { height: '100%', backgroundColor: PROGRESS_FILL },
  tick: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: 1,
    marginLeft: -0.5,
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
  dot: { width: 1.5, height: 1.5, backgroundColor: 'rgba(26, 26, 26, 0.28)' },
  heart: {
    position: 'absolute',
    top: (TRACK_HEIGHT - HEART_HEIGHT) / 2,
    marginLeft: -HEART_WIDTH / 2,
  },
  captions: { flexDirection: 'row', maxWidth: '100%' },
  stage: { flexShrink: 1 },
  score: { flexShrink: 0 },
  caption: { fontSize: 10, color: '#6f6f6f' },
});
