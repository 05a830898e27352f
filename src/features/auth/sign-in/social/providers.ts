import type { SocialAuthCredential } from '../../api';

export type SocialAuthProvider = {
  provider: string;
  initialize: () => Promise<void>;
  isAvailable: () => Promise<boolean>;
  signIn: () => Promise<SocialAuthCredential>;
  signOut: () => Promise<void>;
};

/** Returns a placeholder for a provider that this build doesn't support. */
function createAbsentProvider(name: string, reason: string): SocialAuthProvider {
  return {
    provider: name,
    initialize: async () => {},
    isAvailable: async () => false,
    signIn: async () => {
      throw new Error(reason);
    },
    signOut: async () => {},
  };
}

export const AppleAuthProvider = createAbsentProvider('apple', 'Apple 登录仅在 iOS 上可用');
export const GoogleAuthProvider = createAbsentProvider(
  'google',
  'Google Sign In is not implemented yet',
);
export const FacebookAuthProvider = createAbsentProvider(
  'facebook',
  'Facebook Sign In is not implemented yet',
);
