import {
  readClientPlatform,
  readClientVersion,
  readDeviceName,
  readInstalledPackage,
  readOsVersion,
} from '@/platform/device/appInfo';
import { readBuildInfo } from '@/platform/device/buildInfo';
import { readRuntimeVersion, updateRuntime } from '@/platform/device/updateRuntime';
import {
  formatApiUrlOverrideLabel,
  resolveNativeApiUrlFromChannel,
  useApiEnvOverrideStore,
} from '@/platform/env/apiEnvOverride';
import { env } from '@/platform/env/env';
import { readLocalOtaIdentity } from '@/platform/updates/otaIdentity';
import { type DevToolsInfoItem, formatPlain, formatYesNo, UPDATE_PACKAGE } from './infoItems';

/** Describes the build, the device and the server in use. */
export function collectEnvInfo(): DevToolsInfoItem[] {
  const build = readBuildInfo();
  const installed = readInstalledPackage();
  const ota = readLocalOtaIdentity();
  const rows: [label: string, value: unknown][] = [
    ['系统平台', readClientPlatform()],
    ['系统版本', readOsVersion()],
    ['NODE_ENV', env.NODE_ENV],
    ['开发模式 IS_DEV', formatYesNo(env.IS_DEV)],
    ['调试模式 IS_DEBUG', formatYesNo(env.IS_DEBUG)],
    ['API 覆盖', formatApiUrlOverrideLabel(useApiEnvOverrideStore.getState().override)],
    ['API 地址', env.API_URL],
    ['营销版本号（安装包）', build.version],
    ['客户端版本号', readClientVersion()],
    ['热更 runtimeVersion', readRuntimeVersion()],
    ['设备名', readDeviceName()],
    ['原生应用版本', installed.version],
    ['原生构建号', installed.buildNumber],
    ['应用 ID', installed.id],
    ['包名 / BundleId', build.identifier],
    ['buildNumber / versionCode', build.buildNumber],
    ['频道解析出的 API', resolveNativeApiUrlFromChannel()],
    ['热更开关', ota.isEnabled ? '开' : '关'],
    ['热更频道', ota.channel],
    ['本机热更 updateId', ota.updateId],
    ['本机热更序号 ota_seq', ota.otaSeq],
    [
      '是否嵌入包启动',
      ota.isEmbeddedLaunch ? '是（未应用热更，跑安装包自带 JS）' : '否（已应用热更包）',
    ],
    [
      `${UPDATE_PACKAGE} 紧急回退`,
      updateRuntime?.running.isEmergencyLaunch ? '是（热更启动失败后滚回嵌入包）' : '否',
    ],
  ];
  return rows.map(([label, value]) => ({ label, value: formatPlain(value) }));
}
