import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
  reverseGeocodeAsync,
} from 'expo-location';
import type { Coordinates, GeocodedPlace, LocationPermission } from './locationRecords';

export function readLocationPermission(): Promise<LocationPermission> {
  return getForegroundPermissionsAsync();
}

export function requestLocationPermission(): Promise<LocationPermission> {
  return requestForegroundPermissionsAsync();
}

/** Whether the user has location switched on for the whole phone. */
export function areLocationServicesOn(): Promise<boolean> {
  return hasServicesEnabledAsync();
}

export async function readLastPosition(): Promise<Coordinates | null> {
  return (await getLastKnownPositionAsync())?.coords ?? null;
}

export async function findCurrentPosition(): Promise<Coordinates> {
  return (await getCurrentPositionAsync({ accuracy: Accuracy.Balanced })).coords;
}

export function reverseGeocode({ latitude, longitude }: Coordinates): Promise<GeocodedPlace[]> {
  return reverseGeocodeAsync({ latitude, longitude });
}
