import { create } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationAiSourceDraft } from '@/shared/creation/ai-source-text';
import {
  CreationImageCropMode,
  type CreationImagePickRequest,
  type CreationImagePickResult,
  type CropAspect,
  type StoredDescription,
  type WorkingImage,
} from '../types';

type OnPicked = (result: CreationImagePickResult, generatedFrom: string | null) => void;

type PickSession = {
  working: WorkingImage | null;
  cropMode: CreationImageCropMode;
  scene_type: MediaSceneType;
  cropAspect: CropAspect | null;
  onPicked: OnPicked | null;
  description: StoredDescription | null;
  /** The description from which the AI has generated the current image. */
  generatedFrom: string | null;
  ai_source_draft: CreationAiSourceDraft | null;
  current_image_url: string | null;
  /** Set while the library is open to choose a reference image. */
  referImageOnPicked: ((address: string) => void) | null;
  /** How many pages `useStandingCrop` closes when it ends the pick. */
  imageOnlyDismissCount: number;
};

type CreationImagePickState = PickSession & {
  /**
   * Identifies the current pick. Each page of a pick remembers the id on opening and passes it on
   * with its result. If the pick has ended or been replaced by then, the result is ignored.
   */
  pickId: number;
  /** Starts a pick, which replaces an unfinished one. Returns the new pick's id. */
  beginPick: (
    request: Omit<CreationImagePickRequest, 'onPicked'> & {
      onPicked: OnPicked;
      description?: StoredDescription | null;
    },
  ) => number;
  setReferImageOnPicked: (onPicked: ((address: string) => void) | null) => void;
  setWorking: (working: WorkingImage) => void;
  clearWorking: () => void;
  /** Ends the pick and returns its crop mode, or null if `pickId` isn't the current pick. */
  publishResult: (result: CreationImagePickResult, pickId: number) => CreationImageCropMode | null;
  reset: () => void;
};

const NO_PICK: PickSession = {
  working: null,
  cropMode: CreationImageCropMode.Full,
  scene_type: MediaSceneType.Standing,
  cropAspect: null,
  onPicked: null,
  description: null,
  generatedFrom: null,
  ai_source_draft: null,
  current_image_url: null,
  referImageOnPicked: null,
  imageOnlyDismissCount: 1,
};

/** The current pick of an image, shared by the pages that take part in it. */
export const useCreationImagePickStore = create<CreationImagePickState>()((set, get) => ({
  ...NO_PICK,
  pickId: 0,

  beginPick: (request) => {
    const pickId = get().pickId + 1;
    set({
      ...NO_PICK,
      pickId,
      cropMode: request.cropMode,
      scene_type: request.scene_type,
      onPicked: request.onPicked,
      description: request.description ?? null,
      cropAspect: request.cropAspect ?? null,
      working: request.working ?? null,
      ai_source_draft: request.ai_source_draft ?? null,
      current_image_url: request.current_image_url || null,
    });
    return pickId;
  },

  setReferImageOnPicked: (referImageOnPicked) => set({ referImageOnPicked }),
  setWorking: (working) => set({ working }),
  clearWorking: () => set({ working: null }),

  publishResult: (result, pickId) => {
    const { cropMode, onPicked, generatedFrom, pickId: runningId, reset } = get();
    if (pickId !== runningId) return null;
    // If the page was opened by its URL, there is no `onPicked`. The pick then keeps its id,
    // because a new one would make the page unusable.
    if (onPicked) reset();
    else set(NO_PICK);
    onPicked?.(result, generatedFrom);
    return cropMode;
  },

  reset: () => set(({ pickId }) => ({ ...NO_PICK, pickId: pickId + 1 })),
}));

registerOtherUserReset(() => useCreationImagePickStore.getState().reset());
