import { create } from 'zustand';
import type { ValueOf } from '@/shared/util/types';

/** The overlays that close or are suspended when the app shows another page. */
export const OverlayCoveringId = {
  PageSheet: 'page-sheet',
  ActionSheet: 'action-sheet',
  TextEditor: 'text-editor',
  ImageGallery: 'image-gallery',
  FullScreenVideo: 'full-screen-video',
  MediaPicker: 'media-picker',
  SkitSettingsDrawer: 'skit-settings-drawer',
  StickerPage: 'sticker-page',
  Menu: 'menu',
  Bubble: 'bubble',
} as const;
export type OverlayCoveringId = ValueOf<typeof OverlayCoveringId>;

export type OverlayCoveringOptions = {
  /** Closes or suspends the overlay when the app shows another page. */
  onLeaveForRoute?: () => void;
};

type OverlayCoveringState = {
  coverings: Partial<Record<OverlayCoveringId, true>>;
  register: (id: OverlayCoveringId, options?: OverlayCoveringOptions) => void;
  unregister: (id: OverlayCoveringId) => void;
  leaveForRoute: () => void;
};

const leaveActions = new Map<OverlayCoveringId, () => void>();

export const useOverlayCoveringStore = create<OverlayCoveringState>()((set, get) => ({
  coverings: {},

  register: (id, { onLeaveForRoute } = {}) => {
    leaveActions.delete(id);
    if (onLeaveForRoute) leaveActions.set(id, onLeaveForRoute);
    if (!get().coverings[id]) set(({ coverings }) => ({ coverings: { ...coverings, [id]: true } }));
  },

  unregister: (id) => {
    leaveActions.delete(id);
    const { [id]: registered, ...others } = get().coverings;
    if (registered) set({ coverings: others });
  },

  leaveForRoute: () => {
    // Copied, in case closing one overlay registers or unregisters another.
    for (const leave of [...leaveActions.values()]) leave();
  },
}));

export function isRootCoveredByOverlay({
  coverings,
}: Pick<OverlayCoveringState, 'coverings'>): boolean {
  return Object.keys(coverings).length > 0;
}

/** Closes or suspends the open overlays of `OverlayCoveringId`. */
export function leaveOverlayCoveringsForRoute(): void {
  useOverlayCoveringStore.getState().leaveForRoute();
}
