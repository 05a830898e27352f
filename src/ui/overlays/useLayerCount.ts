import { create } from 'zustand';

/** The number of layers opened so far. The toast moves above each new one. */
export const useLayerCount = create<{ layers: number }>()(() => ({ layers: 0 }));
