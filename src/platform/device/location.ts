import {
  getForegroundPermissionsAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
  reverseGeocodeAsync,
} from 'expo-location';
// The older API of expo-location finds no position on phones without Google services.
import { Location } from 'expo-location/next';
import type { Coordinates, GeocodedPlace, LocationPermission } from './locationTypes';

export function readLocationPermission(): Promise<LocationPermission> {
  return getForegroundPermissionsAsync();
}

export function requestLocationPermission(): Promise<LocationPermission> {
  return requestForegroundPermissionsAsync();
}

/** Whether location is switched on for the whole phone. */
export function areLocationServicesOn(): Promise<boolean> {
  return hasServicesEnabledAsync();
}

export async function readLastPosition(): Promise<Coordinates | null> {
  return (await Location.getPosition({ timeout: 0 }))?.coordinates ?? null;
}

export async function findCurrentPosition(): Promise<Coordinates> {
  const position = await Location.getPosition();
  if (!position) throw new Error('no position found');
  return position.coordinates;
}

export function reverseGeocode({ latitude, longitude }: Coordinates): Promise<GeocodedPlace[]> {
  return reverseGeocodeAsync({ latitude, longitude });
}
