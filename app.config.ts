import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Lumo',
  slug: 'lumo',
  scheme: 'lumo',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'web'],
  android: { package: 'com.brightkeel.lumochat' },
  web: { bundler: 'metro', output: 'single' },
  plugins: [['expo-router', { root: 'src/routes' }], 'expo-splash-screen'],
  experiments: { typedRoutes: false },
};

export default config;
