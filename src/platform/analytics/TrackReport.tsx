import { type ReactNode, useEffect } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { TrackEventType } from '@/shared/analytics/events';
import { dataTracker } from './dataTracker';
import { injectClickTracker } from './injectClickTracker';
import { getPathId, TrackPathProvider, useTrackPathContext } from './trackPath';
import type { TrackReportInput } from './types';

type Props = Pick<TrackReportInput, 'value' | 'extra'> & {
  /** The wrapped element's name in analytics. */
  name: string;
  enabled?: boolean;
  /** Distinguishes elements of the same name, such as the rows of a list. */
  exposeKey?: string;
  event: TrackReportInput['event'] | readonly TrackReportInput['event'][];
  onLayout?: (event: LayoutChangeEvent) => void;
  children?: ReactNode;
};

/** Reports the first appearance of the wrapped control, its taps, or both, depending on `event`. */
export function TrackReport({
  name,
  enabled = true,
  exposeKey,
  event,
  value,
  extra,
  onLayout,
  children,
}: Props) {
  const pathId = getPathId(useTrackPathContext(), name);
  const events = new Set([event].flat());
  const details = { name, pathId, value, extra };

  useEffect(() => {
    if (!enabled) return;
    for (const eventType of events) {
      if (eventType === TrackEventType.Click) continue;
      const dedupeKey = [pathId, exposeKey, eventType].filter(Boolean).join('::');
      dataTracker.trackExposeOnce({ event: eventType, ...details, dedupeKey });
    }
  }, [enabled, exposeKey, pathId]);

  const tracksClicks = enabled && events.has(TrackEventType.Click);
  const content = tracksClicks ? injectClickTracker(children, details) : children;
  return (
    <TrackPathProvider name={name}>
      {onLayout ? (
        <View collapsable={false} onLayout={onLayout}>
          {content}
        </View>
      ) : (
        content
      )}
    </TrackPathProvider>
  );
}
