import { ClientUpdate, type ClientUpdatePlanInput, type ClientUpdateStatus } from './client-update';

test.each([
  ['1.2.0', '1.2', false],
  ['1.2.3-ota.4', '1.2.3', false],
  ['1.9.0', '1.10.0', true],
  ['1.08', '1.9', true],
  ['版本 1.2', 'v1.3', true],
  ['Unknown', '9.0.0', false],
  ['1.0.0', '', false],
])('for version %s, %s is an update: %p', (current, candidate, higher) => {
  expect(ClientUpdate.isHigherVersion(current, candidate)).toBe(higher);
});

const ota = { localOtaUpdateId: 'old', latestOtaUpdateId: 'new', latestOtaLabel: '1.0.0-ota.2' };
const apk = { apkTargetVersion: '1.2.0', apkUrl: 'https://lumo.example/lumo.apk' };
const minimum = { minSupportedClientVersion: '1.1.0' };

const forced = { needsForceUpdate: true, needsSoftUpdate: false };
const offered = { needsForceUpdate: false, needsSoftUpdate: true };
const upToDate = { needsForceUpdate: false, needsSoftUpdate: false };

test.each<[string, Partial<ClientUpdatePlanInput>, Partial<ClientUpdateStatus>]>([
  [
    'a web client below the minimum is forced to reload',
    { platform: 'web', deployVersion: '1.1.0', ...minimum },
    { updateAction: 'web-reload', latestDeployVersion: '1.1.0', ...forced },
  ],
  [
    'a web client is also offered a reload after a rollback',
    { platform: 'web', deployVersion: '0.9.0' },
    { updateAction: 'web-reload', ...offered },
  ],
  [
    'a web client with the deployed version is up to date',
    { platform: 'web', deployVersion: '1.0.0' },
    { updateAction: 'web-reload', ...upToDate },
  ],
  [
    'a package takes precedence over a script update',
    { platform: 'android', ...apk, ...ota },
    { updateAction: 'apk-install', latestApkVersion: '1.2.0', apkUrl: apk.apkUrl, ...offered },
  ],
  [
    'a package of the same version is returned but not offered',
    { platform: 'android', ...apk, apkTargetVersion: '1.0.0', ...ota },
    { updateAction: 'apk-install', latestApkVersion: '1.0.0', apkUrl: apk.apkUrl, ...upToDate },
  ],
  [
    'Android without a package is forced to the store',
    { platform: 'android', ...minimum },
    { updateAction: 'app-store', latestStoreVersion: '1.1.0', ...forced },
  ],
  [
    'iOS is not forced to update before the store has a supported version',
    { platform: 'ios', ...minimum, storeLatestVersion: '1.0.5' },
    { updateAction: 'app-store', latestStoreVersion: '1.0.5', ...offered },
  ],
  [
    'iOS is forced to update once the store has a supported version, even on the pre-release channel',
    { platform: 'ios', otaChannel: 'pre', ...minimum, storeLatestVersion: '1.1.0', ...ota },
    { updateAction: 'app-store', ...forced },
  ],
  [
    'iOS is offered a newer store version before a script update',
    { platform: 'ios', storeLatestVersion: '1.0.5', ...ota },
    { updateAction: 'app-store', latestStoreVersion: '1.0.5', ...offered },
  ],
  [
    'iOS on the pre-release channel is offered the script update before a newer store version',
    { platform: 'ios', otaChannel: 'pre', storeLatestVersion: '1.0.5', ...ota },
    { updateAction: 'ota-reload', latestOtaLabel: '1.0.0-ota.2', ...offered },
  ],
  [
    'a client without any script update is offered the latest one',
    { platform: 'android', ...ota, localOtaUpdateId: '' },
    { updateAction: 'ota-reload', latestOtaUpdateId: 'new', ...offered },
  ],
  [
    'a client with the latest script update is up to date',
    { platform: 'android', ...ota, localOtaUpdateId: 'new' },
    { updateAction: 'app-store', otaRejectedByClientPolicy: false, ...upToDate },
  ],
  [
    'a refused script update is not offered again',
    { platform: 'android', ...ota, skippedOtaUpdateId: ' new ,, other' },
    { updateAction: 'app-store', otaRejectedByClientPolicy: true, ...upToDate },
  ],
  [
    'a script update for another version of the app is not offered',
    { platform: 'android', currentVersion: '1.0.1', ...ota },
    { updateAction: 'app-store', otaRejectedByClientPolicy: false, ...upToDate },
  ],
  [
    'an iOS client without a version is not asked to update from the store',
    { platform: 'ios', currentVersion: ' ', ...minimum, storeLatestVersion: '2.0.0' },
    { currentVersion: 'Unknown', ...upToDate },
  ],
])('%s', (_, input, status) => {
  expect(ClientUpdate.resolvePlan({ currentVersion: '1.0.0', ...input })).toMatchObject(status);
});
