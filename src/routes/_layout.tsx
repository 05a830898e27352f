import { BrokenScreen } from '@/shell/BrokenScreen';

export { RootLayout as default } from '@/shell/RootLayout';

export const unstable_settings = { screenErrorBoundary: BrokenScreen };
