import type { Coordinates, GeocodedPlace, LocationPermission } from './locationTypes';

export async function readLocationPermission(): Promise<LocationPermission> {
  const { state } = await navigator.permissions.query({ name: 'geolocation' });
  return { granted: state === 'granted', canAskAgain: state !== 'denied' };
}

/** Requests a position, because that makes the browser ask for the permission. */
export async function requestLocationPermission(): Promise<LocationPermission> {
  await findCurrentPosition().catch(() => {}); // only the permission matters here, not the position
  return readLocationPermission();
}

export async function areLocationServicesOn(): Promise<boolean> {
  return 'geolocation' in navigator;
}

/** Always null, because `findCurrentPosition` already accepts a cached position. */
export async function readLastPosition(): Promise<Coordinates | null> {
  return null;
}

export function findCurrentPosition(): Promise<Coordinates> {
  return new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(({ coords }) => resolve(coords), reject, {
      maximumAge: Number.POSITIVE_INFINITY,
    }),
  );
}

/** Describes the place by its coordinates, because a browser has no geocoder. */
export async function reverseGeocode(position: Coordinates): Promise<GeocodedPlace[]> {
  const latitude = `${position.latitude < 0 ? '南' : '北'}纬 ${Math.abs(position.latitude).toFixed(4)}°`;
  const longitude = `${position.longitude < 0 ? '西' : '东'}经 ${Math.abs(position.longitude).toFixed(4)}°`;
  return [{ name: '我的位置', formattedAddress: `${latitude}，${longitude}` }];
}
