import { router, useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { type RegistInfoField, resolveMissRegistFields } from '@/shared/account/registration';
import { findNextRegistRouteAfter, isRegistFieldFilled } from './registRoutes';
import { useRegistrationStore } from './useRegistrationStore';

/**
 * Opens the next page if the server doesn't need `field`, or once the user has answered or skipped
 * the question.
 */
export function useAutoSkipFilledRegistStep(field: RegistInfoField | undefined): void {
  const isFocused = useIsFocused();
  const missRegistFields = useGlobalAuthStore((state) =>
    resolveMissRegistFields(state.authData?.missRegistFields),
  );
  const localRegistInfo = useRegistrationStore((state) => state.registInfo);
  const skippedRegistFields = useRegistrationStore((state) => state.skippedRegistFields);

  useEffect(() => {
    if (!isFocused || !field) return;
    const context = { missRegistFields, localRegistInfo, skippedRegistFields };
    if (isRegistFieldFilled(field, context)) {
      router.replace(findNextRegistRouteAfter(field, context));
    }
  }, [isFocused, field, missRegistFields, localRegistInfo, skippedRegistFields]);
}
