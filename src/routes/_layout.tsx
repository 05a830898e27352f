import { OutdatedScreen } from '@/shell/OutdatedScreen';

export { RootLayout as default } from '@/shell/RootLayout';

export const unstable_settings = { screenErrorBoundary: OutdatedScreen };
