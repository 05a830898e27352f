import { AppStorage } from '@/platform/storage/AppStorage';
import { STORAGE_KEY_PREFIXES } from '@/platform/storage/storageKeys';
import { type Tour, type TourStep, useTourStore } from './useTourStore';

const COMPLETED = 'completed';

const getStorageKey = (id: string) => STORAGE_KEY_PREFIXES.TOUR_GUIDE + id;

async function show(wanted: Tour, isWanted: () => boolean): Promise<void> {
  const state = await AppStorage.getItem(getStorageKey(wanted.id));
  if (state !== COMPLETED && isWanted()) useTourStore.setState({ tour: wanted, index: 0 });
}

function complete({ id }: Tour): void {
  tour.end();
  AppStorage.setItem(getStorageKey(id), COMPLETED).catch((error) =>
    console.warn('[tour] 引导完成状态没有保存:', error),
  );
}

/** Guides the user through the controls of a page. */
export const tour = {
  /** Starts a tour unless it was completed before. Returns a function that ends it. */
  start(wanted: Tour): () => void {
    let isWanted = true;
    show(wanted, () => isWanted).catch((error) => console.warn('[tour] 引导没有开始:', error));
    return () => {
      isWanted = false;
      if (useTourStore.getState().tour === wanted) tour.end();
    };
  },

  /**
   * Moves to the next or previous step, unless the tour has already left `from`. Completes the tour
   * after the last step.
   */
  move(from: TourStep, by: 1 | -1): void {
    const { tour: current, index } = useTourStore.getState();
    if (current?.steps[index] !== from) return;
    from.onLeave?.();
    if (current.steps[index + by]) useTourStore.setState({ index: index + by });
    else complete(current);
  },

  /** Ends the tour without marking it as completed. */
  end(): void {
    useTourStore.setState({ tour: null });
  },
};
