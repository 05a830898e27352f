import { create } from 'zustand';
import { registerOtherUserReset } from '@/platform/session/userScopedStores';
import { MediaSceneType } from '@/shared/chat/sessions';
import type { CreationAiSourceDraft } from '@/shared/creation/ai-source-text';
import {
  CreationImageCropMode,
  type CreationImagePickRequest,
  type CreationImagePickResult,
  type CropAspect,
  type WaitingDescription,
  type WorkingImage,
} from '../types';

type OnPicked = (result: CreationImagePickResult, drawnFrom: string | null) => void;

type PickSession = {
  working: WorkingImage | null;
  cropMode: CreationImageCropMode;
  scene_type: MediaSceneType;
  cropAspect: CropAspect | null;
  onPicked: OnPicked | null;
  description: WaitingDescription | null;
  /** The description that the AI has drawn the working picture from. */
  drawnFrom: string | null;
  ai_source_draft: CreationAiSourceDraft | null;
  current_image_url: string | null;
  /** Set while the library is open only to choose a reference picture. */
  referImageOnPicked: ((address: string) => void) | null;
  /** How many screens the standing crop closes when it ends the pick. */
  imageOnlyDismissCount: number;
};

type CreationImagePickState = PickSession & {
  /**
   * Names the pick: a page notes it when it opens and hands it over with what it has made, since
   * the pick may have ended or given way to another one by then.
   */
  pickId: number;
  /** Takes the place of an unfinished pick. Gives the new pick's id. */
  beginPick: (
    request: Omit<CreationImagePickRequest, 'onPicked'> & {
      onPicked: OnPicked;
      description?: WaitingDescription | null;
    },
  ) => number;
  setReferImageOnPicked: (onPicked: ((address: string) => void) | null) => void;
  setWorking: (working: WorkingImage) => void;
  clearWorking: () => void;
  /** Ends the pick and gives its crop mode; null, and nothing done, when it is over already. */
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
  drawnFrom: null,
  ai_source_draft: null,
  current_image_url: null,
  referImageOnPicked: null,
  imageOnlyDismissCount: 1,
};

/** The one pick of a creation image; its pages hand the picture on through it. */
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
    const { cropMode, onPicked, drawnFrom, pickId: runningId, reset } = get();
    if (pickId !== runningId) return null;
    // Pages that were opened by their address serve no caller, so they can go on afterwards.
    if (onPicked) reset();
    else set(NO_PICK);
    onPicked?.(result, drawnFrom);
    return cropMode;
  },

  reset: () => set(({ pickId }) => ({ ...NO_PICK, pickId: pickId + 1 })),
}));

registerOtherUserReset(() => useCreationImagePickStore.getState().reset());
