import { useEffect, useState } from 'react';
import { DEFAULT_PHONE_COUNTRY_CODE } from '@/shared/account/phone-countries';
import {
  type CachedPhone,
  formatPhoneDisplay,
  loadCachedPhone,
  saveCachedPhone,
} from '../form-kit/phone';

/** Manages the phone number to sign in with. Starts with the number last used on this device. */
export function usePhoneLoginState() {
  const [isReady, setIsReady] = useState(false);
  const [displayMode, setDisplayMode] = useState<'editing' | 'detected'>('editing');
  const [phoneNumber, setPhoneNumber] = useState<CachedPhone>({
    countryCode: DEFAULT_PHONE_COUNTRY_CODE,
    phone: '',
  });

  useEffect(() => {
    void loadCachedPhone().then((cached) => {
      if (cached) {
        setPhoneNumber(cached);
        setDisplayMode('detected');
      }
      setIsReady(true);
    });
  }, []);

  return {
    isReady,
    displayMode,
    ...phoneNumber,
    formattedPhone: formatPhoneDisplay(phoneNumber.countryCode, phoneNumber.phone),
    setCountryCode: (countryCode: string) =>
      setPhoneNumber((current) => ({ ...current, countryCode })),
    setPhone: (phone: string) => setPhoneNumber((current) => ({ ...current, phone })),
    switchToEditing: () => setDisplayMode('editing'),
    confirmPhone: async () => {
      setDisplayMode('detected');
      try {
        await saveCachedPhone(phoneNumber);
      } catch (error) {
        console.warn('[usePhoneLoginState] 手机号未能记住:', error);
      }
    },
  };
}
