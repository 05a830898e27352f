export type Coordinates = { latitude: number; longitude: number };

export type GeocodedPlace = {
  name?: string | null;
  street?: string | null;
  streetNumber?: string | null;
  district?: string | null;
  city?: string | null;
  subregion?: string | null;
  region?: string | null;
  formattedAddress?: string | null;
};

export type LocationPermission = { granted: boolean; canAskAgain: boolean };
