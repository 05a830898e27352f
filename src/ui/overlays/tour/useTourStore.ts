import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';
import { create } from 'zustand';
import { closeAtSignOut } from '../closeAtSignOut';
import type { TourSide } from './placeTourCard';

export type TourStep = {
  target: RefObject<HostInstance | null>;
  title?: string;
  description: string;
  /** The side of the target on which the card is shown if there is enough space. */
  side: TourSide;
  /** The width of the bright area around the target. */
  padding: number;
  /** The delay before the target is measured. */
  delayMs?: number;
  /** Runs when the user taps the target, or the card's button if the target isn't visible. */
  onTargetPress?: () => unknown;
  /** Runs before the tour moves on or back. */
  onLeave?: () => void;
};

export type Tour = { id: string; steps: readonly TourStep[] };

type TourState = { tour: Tour | null; index: number };

export const useTourStore = create<TourState>()(() => ({ tour: null, index: 0 }));

closeAtSignOut(() => useTourStore.setState({ tour: null }));
