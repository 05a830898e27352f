import { useState } from 'react';
import { type LayoutRectangle, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TouchableOpacityExt } from '@/ui/controls/TouchableOpacityExt';
import {
  placeTourCard,
  TOUR_TOOLTIP_TRIANGLE_SIZE,
  TOUR_TOOLTIP_WIDTH,
  type TourSide,
} from './placeTourCard';

const TOUR_TOOLTIP_BG = '#2C2C2E';

type TourTooltipExtProps = {
  title?: string;
  description: string;
  side: TourSide;
  target: LayoutRectangle | null;
  onNext?: () => void;
  onPrev?: () => void;
};

/** The card with a step's text. If the step has a visible target, an arrow points at it. */
export function TourTooltipExt({
  title,
  description,
  side,
  target,
  onNext,
  onPrev,
}: TourTooltipExtProps) {
  const insets = useSafeAreaInsets();
  const screen = useWindowDimensions();
  const [cardHeight, setCardHeight] = useState<number>();
  const place = placeTourCard({ target, side, cardHeight: cardHeight ?? 150, screen, insets });
  return (
    <View
      role="dialog"
      accessibilityLabel={title || description}
      onLayout={({ nativeEvent }) => setCardHeight(Math.round(nativeEvent.layout.height))}
      style={[
        styles.card,
        { left: place.left, top: place.top },
        cardHeight === undefined && styles.unmeasured,
      ]}
    >
      {place.side && <Arrow side={place.side} offset={place.arrowOffset} />}
      {title && <Text style={styles.title}>{title}</Text>}
      <Text style={styles.description}>{description}</Text>
      {(onPrev || onNext) && (
        <View style={styles.buttons}>
          {onPrev ? <TourButton label="上一步" style={styles.back} onPress={onPrev} /> : <View />}
          {onNext && <TourButton label="知道了" style={styles.forward} onPress={onNext} />}
        </View>
      )}
    </View>
  );
}

type TourButtonProps = { label: string; style: { color: string }; onPress: () => void };

function TourButton({ label, style, onPress }: TourButtonProps) {
  return (
    <TouchableOpacityExt hitSlop={TOUCH_MARGIN} onPress={onPress}>
      <Text style={[styles.label, style]}>{label}</Text>
    </TouchableOpacityExt>
  );
}

const TOUCH_MARGIN = 13;

function Arrow({ side, offset }: { side: TourSide; offset: number }) {
  const isVertical = side === 'top' || side === 'bottom';
  return (
    <View style={[styles.arrow, ARROWS[side], isVertical ? { left: offset } : { top: offset }]} />
  );
}

const OUTSIDE_CARD = 1 - TOUR_TOOLTIP_TRIANGLE_SIZE;

/** A box without a size that has only one visible border appears as a triangle. */
const ARROWS = StyleSheet.create({
  top: { bottom: OUTSIDE_CARD, borderBottomWidth: 0, borderTopColor: TOUR_TOOLTIP_BG },
  bottom: { top: OUTSIDE_CARD, borderTopWidth: 0, borderBottomColor: TOUR_TOOLTIP_BG },
  left: { right: OUTSIDE_CARD, borderRightWidth: 0, borderLeftColor: TOUR_TOOLTIP_BG },
  right: { left: OUTSIDE_CARD, borderLeftWidth: 0, borderRightColor: TOUR_TOOLTIP_BG },
});

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    width: TOUR_TOOLTIP_WIDTH,
    paddingHorizontal: 16,
    paddingTop: 16,
    paddingBottom: 14,
    borderRadius: 16,
    backgroundColor: TOUR_TOOLTIP_BG,
  },
  unmeasured: { opacity: 0 },
  arrow: {
    position: 'absolute',
    width: 0,
    height: 0,
    borderWidth: TOUR_TOOLTIP_TRIANGLE_SIZE,
    borderColor: 'transparent',
  },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: '#FFFFFF', marginBottom: 8 },
  description: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: '#FFFFFF' },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 14 },
  label: { fontSize: 13, lineHeight: 18, fontWeight: '500' },
  back: { color: 'rgba(255, 255, 255, 0.45)' },
  forward: { color: 'rgba(255, 255, 255, 0.55)' },
});
