import type { AuthData } from '@/shared/account/session';
import { apiAuthSocialLogin } from '../../api';
import type { RegistInfo } from '../../registration/useRegistrationStore';
import {
  AppleAuthProvider,
  FacebookAuthProvider,
  GoogleAuthProvider,
  type SocialAuthProvider,
} from './providers';

/** Signs users in through third-party identity providers. */
export class SocialAuthManager {
  private readonly providers = new Map<string, SocialAuthProvider>();

  /** Replaces an earlier provider of the same name. */
  registerProvider(provider: SocialAuthProvider): void {
    this.providers.set(provider.provider, provider);
  }

  getProvider(name: string): SocialAuthProvider {
    const provider = this.providers.get(name);
    if (!provider) throw new Error(`第三方认证平台 ${name} 未找到`);
    return provider;
  }

  async isAvailable(name: string): Promise<boolean> {
    try {
      return await this.getProvider(name).isAvailable();
    } catch {
      return false;
    }
  }

  async signIn(
    name: string,
    { registInfo = {} }: { registInfo?: RegistInfo } = {},
  ): Promise<AuthData> {
    const provider = this.getProvider(name);
    await provider.initialize();
    const credential = await provider.signIn();
    const authData = await apiAuthSocialLogin({ bodyParams: { ...credential, registInfo } });
    if (!authData) throw new Error('认证失败：无认证数据返回');
    return authData;
  }

  async signOut(name: string): Promise<void> {
    await this.getProvider(name).signOut();
  }
}

export const socialAuthManager = new SocialAuthManager();
for (const provider of [AppleAuthProvider, GoogleAuthProvider, FacebookAuthProvider]) {
  socialAuthManager.registerProvider(provider);
}
