import { create } from 'zustand';

/** How many layers have been put above the app so far: the toast goes above each new one. */
export const useLayerCount = create<{ layers: number }>()(() => ({ layers: 0 }));
