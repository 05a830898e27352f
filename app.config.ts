// Must be the first import, because it lets this file load the app's TypeScript modules.
import 'tsx/cjs';
import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withGradleProperties,
  withMainApplication,
} from 'expo/config-plugins';
import { OtaUpdates } from './src/shared/updates/ota-releases';
import { trimText } from './src/shared/util/text';

/** Enables over-the-air updates only if the app can verify their signatures. */
function updates(): ExpoConfig['updates'] {
  const { UPDATES_CERTIFICATE: codeSigningCertificate, EXPO_PUBLIC_UPDATE_CHANNEL: channel } =
    process.env;
  if (!codeSigningCertificate) return { enabled: false };
  return {
    url: OtaUpdates.resolveManifestApiUrlForAppBuild(channel),
    codeSigningCertificate,
    codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
    // The app itself checks for updates and offers them. Expo checks only after a crash.
    checkAutomatically: 'ON_ERROR_RECOVERY',
    requestHeaders: { 'expo-channel-name': trimText(channel) },
  };
}

/** Returns the intent filters that open the website's app links in the app. */
function makeIntentFilters(): NonNullable<ExpoConfig['android']>['intentFilters'] {
  const { EXPO_PUBLIC_PRE_SERVER_URL, EXPO_PUBLIC_PRODUCTION_SERVER_URL } = process.env;
  const data = [EXPO_PUBLIC_PRE_SERVER_URL, EXPO_PUBLIC_PRODUCTION_SERVER_URL].flatMap(
    (address) => {
      if (!address?.trim()) return [];
      const { protocol, hostname: host } = new URL(address.trim());
      const scheme = protocol.replace(':', '');
      return ['/web-app', '/__app__'].flatMap((path) => [
        { scheme, host, path },
        { scheme, host, pathPrefix: `${path}/` },
      ]);
    },
  );
  if (data.length === 0) return [];
  return [{ action: 'VIEW', autoVerify: true, category: ['BROWSABLE', 'DEFAULT'], data }];
}

/**
 * Kotlin code that configures the HTTP client for `XMLHttpRequest` and `fetch` when the app starts.
 */
const NETWORK_RULES = `
    val clients = com.facebook.react.modules.network.OkHttpClientProvider
    clients.setOkHttpClientFactory {
      // These clients have no cache, because it would keep tokens and chats after a sign-out. Their
      // pings detect a connection that the network has silently dropped. Otherwise all requests would
      // keep using it and hang.
      clients.createClientBuilder().addInterceptor { chain ->
        val request = chain.request()
        val body = request.body ?: return@addInterceptor chain.proceed(request)
        // Keeps the client from sending the body again if the connection breaks. The app itself
        // decides whether to retry.
        val sentOnce = object : okhttp3.RequestBody() {
          override fun contentType() = body.contentType()
          override fun contentLength() = body.contentLength()
          override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
          override fun isOneShot() = true
        }
        chain.proceed(request.newBuilder().method(request.method, sentOnce).build())
      }.addNetworkInterceptor { chain ->
        // A ping is sent after all buffered data. Phones may buffer 2 MB of an upload, which takes
        // longer than 30 seconds on a slow connection, so the client would end the upload.
        runCatching { chain.connection()?.socket()?.sendBufferSize = 131_072 }
        chain.proceed(chain.request())
      }.pingInterval(30, java.util.concurrent.TimeUnit.SECONDS).build()
    }`;

/**
 * Kotlin code that notifies `earphones.ts`. Android sends the broadcast before the loudspeaker takes
 * over, but only while something plays. The callback reports earphones that are removed in silence.
 * It ignores changes during playback, because users can also choose the loudspeaker themselves. The
 * receiver needs no export flag, because only the system can send this broadcast.
 */
const EARPHONES_EVENT = `
    fun reportDisconnect() = reactHost.currentReactContext?.emitDeviceEvent("earphonesDisconnect")
    registerReceiver(object : android.content.BroadcastReceiver() {
      override fun onReceive(context: android.content.Context, intent: android.content.Intent) {
        reportDisconnect()
      }
    }, android.content.IntentFilter(android.media.AudioManager.ACTION_AUDIO_BECOMING_NOISY))
    val earphones = setOf(
      android.media.AudioDeviceInfo.TYPE_WIRED_HEADSET,
      android.media.AudioDeviceInfo.TYPE_WIRED_HEADPHONES,
      android.media.AudioDeviceInfo.TYPE_USB_HEADSET,
      android.media.AudioDeviceInfo.TYPE_BLUETOOTH_A2DP,
      android.media.AudioDeviceInfo.TYPE_BLE_HEADSET,
    )
    val audio = getSystemService(android.media.AudioManager::class.java)
    audio.registerAudioDeviceCallback(object : android.media.AudioDeviceCallback() {
      override fun onAudioDevicesRemoved(devices: Array<android.media.AudioDeviceInfo>) {
        val outputs = audio.getDevices(android.media.AudioManager.GET_DEVICES_OUTPUTS)
        val isGone = devices.any { it.type in earphones } && outputs.none { it.type in earphones }
        if (isGone && !audio.isMusicActive) reportDisconnect()
      }
    }, null)`;

/** Adds `NETWORK_RULES` and `EARPHONES_EVENT` to the code that starts the Android app. */
const withStartCode: ConfigPlugin = (config) =>
  withMainApplication(config, (application) => {
    const { modResults } = application;
    const start = 'loadReactNative(this)\n';
    if (!modResults.contents.includes(start)) throw new Error("Can't insert the start code");
    const code = `${start}${NETWORK_RULES}\n${EARPHONES_EVENT}\n`;
    modResults.contents = modResults.contents.replace(start, code);
    return application;
  });

/** On Android, AsyncStorage holds 6 MB by default. A few long unsaved stories could fill it. */
const withLargerStorage: ConfigPlugin = (config) =>
  withGradleProperties(config, (properties) => {
    const key = 'AsyncStorage_db_size_in_MB';
    properties.modResults.push({ type: 'property', key, value: '100' });
    return properties;
  });

/** The app is in Chinese, so Android must not mirror it on phones set to Uyghur or Arabic. */
const withoutMirroring: ConfigPlugin = (config) =>
  withAndroidManifest(config, (manifest) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    application.$['android:supportsRtl'] = 'false';
    return manifest;
  });

const config: ExpoConfig = {
  name: 'Lumo',
  slug: 'lumo',
  scheme: 'lumo',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: './assets/images/icon.png',
  platforms: ['android', 'web'],
  runtimeVersion: { policy: 'appVersion' },
  updates: updates(),
  extra: { deployVersion: process.env.WEB_DEPLOY_VERSION },
  android: {
    package: 'com.brightkeel.lumochat',
    // Lets the app open the package of a new version in the system's installer.
    permissions: ['android.permission.REQUEST_INSTALL_PACKAGES'],
    // Stored data is encrypted with a key that stays on the phone, so a backup would be unreadable.
    allowBackup: false,
    // Expo's project template requests this permission to draw over other apps. The app doesn't
    // need it.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
    intentFilters: makeIntentFilters(),
    adaptiveIcon: {
      foregroundImage: './assets/images/icon-foreground.png',
      backgroundColor: '#FF79A7',
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/images/favicon.png' },
  experiments: {
    // Makes the type check reject links to missing pages. `npm run types` generates the page list.
    typedRoutes: true,
    // Code that only a few pages share is loaded with those pages, not at the start.
    chunking: { mode: 'granular' },
  },
  plugins: [
    ['expo-router', { root: 'src/routes', sitemap: false }],
    [
      'expo-splash-screen',
      { image: './assets/images/splash-icon.png', imageWidth: 200, backgroundColor: '#000000' },
    ],
    // Leaves out the permission for audio files, which is included by default.
    ['expo-media-library', { granularPermissions: ['photo', 'video'] }],
    // Declares the microphone permission and turns off background playback, which is on by default.
    [
      'expo-audio',
      {
        microphonePermission: '允许 Lumo 使用麦克风录制声音，用于复刻音色',
        enableBackgroundPlayback: false,
      },
    ],
    // Speech is uncompressed and plays only while the app is open, so FFmpeg and background
    // playback are left out.
    [
      'react-native-audio-api',
      {
        iosBackgroundMode: false,
        androidPermissions: [],
        androidForegroundService: false,
        disableFFmpeg: true,
      },
    ],
  ],
};

export default withoutMirroring(withLargerStorage(withStartCode(config)));
