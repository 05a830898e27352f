import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  GestureDetector,
  PointerType,
  useCompetingGestures,
  usePanGesture,
  useTapGesture,
} from 'react-native-gesture-handler';
import { useNewest } from '@/ui/hooks/useNewest';
import { useTheme } from '@/ui/theme/useTheme';
import {
  SLIDER_INSET,
  SLIDER_THUMB_SIZE,
  type SliderRange,
  sliderFractionOf,
  sliderStepOf,
  sliderValueAt,
} from './sliderGeometry';

const STEPS_BY_KEY: Record<string, number> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
};

type VoiceSliderProps = SliderRange & {
  value: number;
  onChange: (value: number) => void;
  accessibilityLabel?: string;
};

export function VoiceSlider({ value, min, max, onChange, accessibilityLabel }: VoiceSliderProps) {
  const { colors } = useTheme();
  const range = { min, max };
  const [width, setWidth] = useState(0);
  const gesture = useSliderGesture({ value, range, width, onChange });

  const stepBy = (steps: number) => {
    const next = Math.round((value + steps * sliderStepOf(range)) * 10) / 10;
    onChange(Math.min(max, Math.max(min, next)));
  };

  const left = sliderFractionOf(value, range) * Math.max(1, width - 2 * SLIDER_INSET);
  return (
    <GestureDetector gesture={gesture}>
      <View
        accessible
        accessibilityRole="adjustable"
        accessibilityLabel={accessibilityLabel}
        accessibilityValue={{ min, max, now: value, text: String(value) }}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) =>
          stepBy(nativeEvent.actionName === 'increment' ? 1 : -1)
        }
        aria-valuemin={min}
        aria-valuemax={max}
        aria-valuenow={value}
        tabIndex={0}
        onKeyDown={(event) => {
          const steps = STEPS_BY_KEY[event.nativeEvent.key];
          if (!steps) return;
          event.preventDefault(); // otherwise, the page scrolls
          stepBy(steps);
        }}
        collapsable={false}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        style={styles.area}
      >
        <View style={[styles.rail, { backgroundColor: colors.chipIdleBorder }]} />
        <View style={[styles.fill, { width: left, backgroundColor: colors.primary }]} />
        <View style={[styles.thumb, { left, backgroundColor: colors.onSurface }]} />
      </View>
    </GestureDetector>
  );
}

type SliderGestureOptions = {
  value: number;
  range: SliderRange;
  width: number;
  onChange: (value: number) => void;
};

/** Configures the gesture only once, not at each step of a drag. */
function useSliderGesture(options: SliderGestureOptions) {
  const newest = useNewest(options);
  const [{ panConfig, tapConfig }] = useState(() => {
    let valueBefore = 0;
    let isSliderGesture = false;
    const setAt = ({ x, pointerType }: { x: number; pointerType?: PointerType }) => {
      // react-native-gesture-handler treats the space and Enter keys as a tap in the middle.
      if (pointerType === PointerType.KEY) return;
      const { width, range, onChange } = newest.current;
      onChange(sliderValueAt(x, width, range));
    };
    // Lets browsers scroll the page vertically. If this were set on the `GestureDetector`,
    // react-native-gesture-handler would lose it.
    const touchAction = 'pan-y';
    return {
      panConfig: {
        runOnJS: true,
        touchAction,
        activeOffsetX: [-4, 4] as [number, number],
        failOffsetY: [-10, 10] as [number, number],
        onBegin: (event: { x: number }) => {
          valueBefore = newest.current.value;
          isSliderGesture = false;
          setAt(event);
        },
        onActivate: () => {
          isSliderGesture = true;
        },
        onUpdate: setAt,
        onFinalize: () => {
          // Restores the value if the touch has turned into a scroll of the page.
          if (!isSliderGesture) newest.current.onChange(valueBefore);
        },
      },
      tapConfig: {
        runOnJS: true,
        touchAction,
        maxDuration: 10_000,
        maxDistance: 10,
        onActivate: (event: { x: number }) => {
          isSliderGesture = true;
          setAt(event);
        },
      },
    };
  });
  return useCompetingGestures(usePanGesture(panConfig), useTapGesture(tapConfig));
}

const styles = StyleSheet.create({
  area: { flex: 1, height: 28, justifyContent: 'center' },
  rail: {
    position: 'absolute',
    left: SLIDER_INSET,
    right: SLIDER_INSET,
    height: 3,
    borderRadius: 2,
    pointerEvents: 'none',
  },
  fill: {
    position: 'absolute',
    left: SLIDER_INSET,
    height: 3,
    borderRadius: 2,
    pointerEvents: 'none',
  },
  thumb: {
    position: 'absolute',
    width: SLIDER_THUMB_SIZE,
    height: SLIDER_THUMB_SIZE,
    borderRadius: SLIDER_THUMB_SIZE / 2,
    pointerEvents: 'none',
  },
});
