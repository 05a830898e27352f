import { type RefObject, useEffect, useState } from 'react';
import type { HostInstance, LayoutRectangle } from 'react-native';
import type { TourStep } from './useTourStore';

const DEFAULT_DELAY_MS = 100;
const MEASURE_INTERVAL_MS = 50;
/** After this time, the position is returned even if the target is still moving. */
const MAX_WAIT_MS = 1000;

/**
 * Returns the target's position within the layer, null if it isn't visible, or undefined before it
 * is measured. Follows a target that moves, for example when the screen rotates.
 */
export function useTargetFrame(
  { target, delayMs = DEFAULT_DELAY_MS }: TourStep,
  layer: RefObject<HostInstance | null>,
): LayoutRectangle | null | undefined {
  const [frame, setFrame] = useState<LayoutRectangle | null>();

  useEffect(() => {
    let latest: LayoutRectangle | null | undefined;
    let previous: LayoutRectangle | null | undefined;
    let waited = 0;
    const update = () => {
      // The result of an earlier call's measurement, or undefined if it hasn't arrived yet, as in a
      // busy browser.
      const measured = latest;
      latest = target.current ? undefined : null;
      measure(target.current, layer.current, (result) => {
        latest = result;
      });
      waited += MEASURE_INTERVAL_MS;
      if (measured === undefined) return;
      if (isSameFrame(measured, previous) || waited > MAX_WAIT_MS) {
        setFrame((current) => (isSameFrame(current, measured) ? current : measured));
      }
      previous = measured;
    };
    let interval: ReturnType<typeof setInterval>;
    const timer = setTimeout(() => {
      update();
      interval = setInterval(update, MEASURE_INTERVAL_MS);
    }, delayMs);
    return () => {
      clearTimeout(timer);
      clearInterval(interval);
    };
  }, []);

  return frame;
}

function measure(
  target: HostInstance | null,
  layer: HostInstance | null,
  onMeasured: (frame: LayoutRectangle | null) => void,
): void {
  // The layer may not start at the window's corner, so its position is subtracted from the
  // target's.
  layer?.measureInWindow((layerX, layerY, layerWidth, layerHeight) => {
    target?.measureInWindow((windowX, windowY, width, height) => {
      const [x, y] = [windowX - layerX, windowY - layerY];
      const isInSight =
        width > 0 &&
        height > 0 &&
        isWithin(x + width / 2, layerWidth) &&
        isWithin(y + height / 2, layerHeight);
      onMeasured(isInSight ? { x, y, width, height } : null);
    });
  });
}

const isWithin = (place: number, length: number) => place >= 0 && place <= length;

function isSameFrame(
  a: LayoutRectangle | null | undefined,
  b: LayoutRectangle | null | undefined,
): boolean {
  if (!a || !b) return a === b;
  return a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;
}
