import { useRef } from 'react';
import { type HostInstance, type LayoutRectangle, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { PressableExt } from '@/ui/controls/PressableExt';
import { usePressGuard } from '@/ui/hooks/usePressGuard';
import { useDialogStore } from '../dialog/useDialogStore';
import { OverlayLayer } from '../OverlayLayer';
import { OverlayPortal } from '../OverlayPortal';
import { useBackKey } from '../useBackKey';
import { TourTooltipExt } from './TourTooltipExt';
import { tour } from './tour';
import { useTargetFrame } from './useTargetFrame';
import { type TourStep, useTourStore } from './useTourStore';

export function TourHost() {
  const { tour: shown, index } = useTourStore();
  // The tour waits while a dialog is open, for example the one about a new version of the story.
  const isDialogOpen = useDialogStore((state) => state.visible);
  const step = shown?.steps[index];
  return (
    step &&
    !isDialogOpen && (
      // A new layer for each step, above anything that the previous step has opened.
      <OverlayPortal key={`${shown.id}:${index}`}>
        <TourStepLayer step={step} isFirst={index === 0} />
      </OverlayPortal>
    )
  );
}

function TourStepLayer({ step, isFirst }: { step: TourStep; isFirst: boolean }) {
  const layer = useRef<HostInstance>(null);
  const target = useTargetFrame(step, layer);
  const guard = usePressGuard();
  useBackKey(true, tour.end);

  const { padding, onTargetPress } = step;
  const showNextStep = () => {
    void guard(async () => {
      await onTargetPress?.();
      tour.move(step, 1);
    });
  };
  const hole = target && {
    x: target.x - padding,
    y: target.y - padding,
    width: target.width + 2 * padding,
    height: target.height + 2 * padding,
  };
  const requiresTargetTap = Boolean(hole && onTargetPress);
  return (
    <OverlayLayer isOpen>
      <View ref={layer} collapsable={false} style={styles.layer}>
        <View style={styles.shade}>
          <Svg width="100%" height="100%">
            <Path d={drawShade(hole)} fillRule="evenodd" fill="rgba(0, 0, 0, 0.6)" />
          </Svg>
        </View>
        {hole && onTargetPress && (
          <PressableExt
            accessibilityLabel={step.description}
            onPress={showNextStep}
            style={({ pressed }) => [
              styles.hole,
              { left: hole.x, top: hole.y, width: hole.width, height: hole.height },
              pressed && styles.pressed,
            ]}
          />
        )}
        {target !== undefined && (
          <TourTooltipExt
            title={step.title}
            description={step.description}
            side={step.side}
            target={target}
            onNext={requiresTargetTap ? undefined : showNextStep}
            onPrev={isFirst ? undefined : () => tour.move(step, -1)}
          />
        )}
      </View>
    </OverlayLayer>
  );
}

const HOLE_RADIUS = 8;
/** Larger than any screen. */
const SHADE = 'M0 0H10000V10000H0Z';

function drawShade(hole: LayoutRectangle | null | undefined): string {
  if (!hole) return SHADE;
  const { x, y, width, height } = hole;
  const r = Math.min(HOLE_RADIUS, width / 2, height / 2);
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
  const [across, down] = [width - 2 * r, height - 2 * r];
  return [
    `${SHADE}M${x + r} ${y}`,
    `h${across}${corner(r, r)}v${down}${corner(-r, r)}`,
    `h${-across}${corner(-r, -r)}v${-down}${corner(r, -r)}Z`,
  ].join('');
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  shade: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  hole: { position: 'absolute', borderRadius: HOLE_RADIUS },
  pressed: { backgroundColor: 'rgba(255, 255, 255, 0.16)' },
});
