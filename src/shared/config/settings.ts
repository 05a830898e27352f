import { trimText, trimTextList } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';

export const AppId = { Lumo: 'app-lumo' } as const;
export type AppId = ValueOf<typeof AppId>;

export const DEFAULT_APP_ID = AppId.Lumo;
export const ALL_APP_IDS: readonly AppId[] = Object.values(AppId);

export function isValidAppId(value: unknown): value is AppId {
  return ALL_APP_IDS.some((appId) => appId === value);
}

export const NATIVE_APP_PACKAGE_ID = 'com.brightkeel.lumochat';
export const DEFAULT_API_TIMEOUT = 300_000;

/** A second local server, for testing the switch between servers. */
const SECOND_LOCAL_SERVER_URL = 'http://localhost:9001';
/** The address at which an Android emulator reaches its host machine. */
export const ANDROID_EMULATOR_HOST_LOOPBACK = '10.0.2.2';

// The bundler replaces only literal "process.env.EXPO_PUBLIC_…" expressions, so each one is written
// out below.
export function setting(value: string | undefined, fallback: string): string {
  return trimText(value) || fallback;
}

/** `npm start` sets the address, because it uses another port if 9000 is taken. */
const LOCAL_SERVER_URL = setting(process.env.EXPO_PUBLIC_LOCAL_SERVER_URL, 'http://localhost:9000');

export const sharedConfig = {
  locale: 'zh-CN',
  serverUrls: {
    local: LOCAL_SERVER_URL,
    pre: setting(process.env.EXPO_PUBLIC_PRE_SERVER_URL, SECOND_LOCAL_SERVER_URL),
    production: setting(process.env.EXPO_PUBLIC_PRODUCTION_SERVER_URL, LOCAL_SERVER_URL),
  },
  cdnUrl: setting(process.env.EXPO_PUBLIC_CDN_URL, `${LOCAL_SERVER_URL}/cdn`),
  defaultLanguage: 'zh',
  schemaId: 'lumo',
  appId: DEFAULT_APP_ID,
  appAtName: '@Lumo',
  appTitle: 'Lumo',
  appCommonNames: ['Lumo'],
  appSlogan: setting(process.env.EXPO_PUBLIC_APP_SLOGAN, '遇见有趣的角色，写下你们的故事'),
  ios: {
    bundleId: NATIVE_APP_PACKAGE_ID,
    appleId: setting(process.env.EXPO_PUBLIC_IOS_APPLE_ID, '0000000000'),
    teamId: setting(process.env.EXPO_PUBLIC_IOS_TEAM_ID, 'XXXXXXXXXX'),
    apnsKeyId: setting(process.env.EXPO_PUBLIC_IOS_APNS_KEY_ID, 'XXXXXXXXXX'),
  },
  android: {
    package: NATIVE_APP_PACKAGE_ID,
    sha256CertFingerprints: trimTextList(
      setting(process.env.EXPO_PUBLIC_ANDROID_CERT_SHA256, '').split(','),
    ),
  },
  verification: { codeLength: 4, expireTime: 300, resendInterval: 60 },
  questionLength: { min: 10, max: 255 },
  supportEmail: setting(process.env.EXPO_PUBLIC_SUPPORT_EMAIL, 'support@lumo.example'),
  adminEmail: setting(process.env.EXPO_PUBLIC_ADMIN_EMAIL, 'admin@lumo.example'),
  sentryDsn: setting(process.env.EXPO_PUBLIC_SENTRY_DSN, ''),
  meditation: { dailyLimit: 3 },
  user: { nicknameModifyGap: 30 },
};
export type SharedConfig = typeof sharedConfig;

/** The email address with which app-store reviewers sign in. */
export const APPSTORE_REVIEW_EMAIL = setting(
  process.env.EXPO_PUBLIC_APPSTORE_REVIEW_EMAIL,
  'store-review@lumo.example',
);

export const siteCompanyInfo = {
  legalName: setting(process.env.EXPO_PUBLIC_COMPANY_LEGAL_NAME, 'Lumo 开发版'),
  unifiedSocialCreditCode: setting(process.env.EXPO_PUBLIC_COMPANY_CREDIT_CODE, ''),
  icpNumber: setting(process.env.EXPO_PUBLIC_ICP_NUMBER, ''),
};

export const MIIT_BEIAN_URL = setting(
  process.env.EXPO_PUBLIC_ICP_REGISTRY_URL,
  'https://beian.miit.gov.cn/',
);
