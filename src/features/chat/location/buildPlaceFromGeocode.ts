import type { GeocodedPlace } from '@/platform/device/locationTypes';
import { trimText } from '@/shared/util/text';

export type LocationDraft = { place: string; address: string };

const joined = (...parts: unknown[]) => parts.map(trimText).filter(Boolean).join(' ');

export function buildPlaceFromGeocode(found: GeocodedPlace): LocationDraft {
  const { name, district, city, subregion, region, formattedAddress } = found;
  const streetLine = joined(found.street, found.streetNumber);
  return {
    place: [name, streetLine, district, city, subregion].map(trimText).find(Boolean) ?? '',
    address: trimText(formattedAddress) || joined(region, city, district, streetLine),
  };
}
