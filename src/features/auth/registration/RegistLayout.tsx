import { Stack } from 'expo-router';
import { AUTH_FLOW_STACK_SCREEN_OPTIONS } from '@/ui/theme/authLayout';

/** The navigation stack of the registration questionnaire. */
export function RegistLayout() {
  return (
    <Stack
      screenOptions={{
        ...AUTH_FLOW_STACK_SCREEN_OPTIONS,
        headerShown: false,
        animation: 'slide_from_right',
      }}
    />
  );
}
