import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';
import { create } from 'zustand';
import { closeAtSignOut } from '../closeAtSignOut';
import type { TourSide } from './placeTourCard';

export type TourStep = {
  target: RefObject<HostInstance | null>;
  title?: string;
  description: string;
  /** Where the card stands, seen from the target, if it has room there. */
  side: TourSide;
  /** How far the light reaches beyond the target. */
  padding: number;
  /** Until the target is measured. */
  delayMs?: number;
  /** The step asks for a touch of its target; only without one in sight a button does the same. */
  onTargetPress?: () => unknown;
  /** Before the tour goes on or back. */
  onLeave?: () => void;
};

export type Tour = { id: string; steps: readonly TourStep[] };

type TourState = { tour: Tour | null; index: number };

export const useTourStore = create<TourState>()(() => ({ tour: null, index: 0 }));

closeAtSignOut(() => useTourStore.setState({ tour: null }));
