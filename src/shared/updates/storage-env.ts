import type { ValueOf } from '@/shared/util/types';
import { ownValue } from '@/shared/util/values';

/** The top-level storage folder of each environment. */
export const OssEnvPrefix = {
  Development: 'env-development',
  Test: 'env-test',
  Pre: 'env-pre',
  Production: 'env-production',
} as const;
export type OssEnvPrefix = ValueOf<typeof OssEnvPrefix>;

const FOLDER_BY_CHANNEL = { pre: OssEnvPrefix.Pre, production: OssEnvPrefix.Production };
const FOLDER_BY_NODE_ENV = {
  ...FOLDER_BY_CHANNEL,
  development: OssEnvPrefix.Development,
  test: OssEnvPrefix.Test,
};

/** Channels from which installed apps receive updates. */
export type OtaChannel = keyof typeof FOLDER_BY_CHANNEL;

export class OssEnv {
  static resolveFromNodeEnv(name: string | null | undefined): OssEnvPrefix {
    if (!name) throw new Error('OssEnv.resolveFromNodeEnv: NODE_ENV 未设置');
    const folder = ownValue(FOLDER_BY_NODE_ENV, name);
    if (!folder) throw new Error(`OssEnv.resolveFromNodeEnv: 不支持的 NODE_ENV「${name}」`);
    return folder;
  }

  static resolveFromOtaChannel(channel: string | null | undefined): OssEnvPrefix | undefined {
    return ownValue(FOLDER_BY_CHANNEL, channel);
  }

  static assertOtaChannelFolder(channel: string): OssEnvPrefix {
    const folder = OssEnv.resolveFromOtaChannel(channel);
    if (!folder) throw new Error(`OTA channel 没有对应的存储目录：${channel}`);
    return folder;
  }
}
