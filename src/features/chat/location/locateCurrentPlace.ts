import { findCurrentPosition, readLastPosition, reverseGeocode } from '@/platform/device/location';
import type { Coordinates } from '@/platform/device/locationTypes';
import { withTimeout } from '@/shared/util/timing';
import { buildPlaceFromGeocode, type LocationDraft } from './buildPlaceFromGeocode';

const BUDGET_MS = 5000;
const GEOCODE_MIN_MS = 1000;

/** Returns the user's position and its name. Throws if either can't be found in time. */
export async function locateCurrentPlace(): Promise<LocationDraft & Coordinates> {
  const startedAt = Date.now();
  const { latitude, longitude } =
    (await readLastPosition()) ?? (await withTimeout(findCurrentPosition(), BUDGET_MS));

  const timeLeft = Math.max(GEOCODE_MIN_MS, BUDGET_MS - (Date.now() - startedAt));
  const [address] = await withTimeout(reverseGeocode({ latitude, longitude }), timeLeft);
  const location = address && buildPlaceFromGeocode(address);
  if (!location?.place) throw new Error('The geocoder found no place');
  return { ...location, latitude, longitude };
}
