import { cloneElement, Fragment, isValidElement, type ReactElement, type ReactNode } from 'react';
import { TrackEventType } from '@/shared/analytics/events';
import { trackReport } from './track';
import type { TrackReportInput } from './types';

type PressableElement = ReactElement<{ onPress?: (...args: unknown[]) => unknown }>;

/** Makes a control report each tap. Strings, arrays and fragments are returned unchanged. */
export function injectClickTracker(
  child: ReactNode,
  click: Omit<TrackReportInput, 'event'>,
): ReactNode {
  if (!isValidElement(child) || child.type === Fragment) return child;
  const control = child as PressableElement;
  return cloneElement(control, {
    onPress: (...args) => {
      trackReport({ event: TrackEventType.Click, ...click });
      return control.props.onPress?.(...args);
    },
  });
}
