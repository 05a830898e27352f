import {
  isWebChunkLoadError,
  promptReloadWebAppOnChunkError,
} from '@/features/updates/dialogs/promptReload';
import {
  addBreadcrumb,
  captureException,
  IGNORED_ERROR_MESSAGES,
} from '@/platform/crash/crashReporting';
import {
  onUnhandledRejection,
  type UnhandledRejection,
} from '@/platform/device/unhandledRejections';
import { env } from '@/platform/env/env';
import { ApiClientError } from '@/platform/server/ApiClientError';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { toError } from '@/shared/util/errors';
import { waitForRouteStack } from '@/ui/navigation/routeStack';
import { systemAlert } from '@/ui/overlays/systemAlert';
import { goHome } from './goHome';

type ErrorSource = 'native' | 'promise';

const USER_TEXTS: Record<ErrorSource, string> = {
  promise: 'A network or async task error occurred.',
  native: 'A system error occurred.',
};

const REFUSAL_ERROR_NAMES = ['AbortError', 'NetworkError', 'NotAllowedError', 'NotSupportedError'];

/** True if a browser refused something optional, such as playing a video or loading a font. */
const isRefusal = (error: Error) =>
  error.message.startsWith('Fetching the font') ||
  (typeof DOMException !== 'undefined' &&
    error instanceof DOMException &&
    REFUSAL_ERROR_NAMES.includes(error.name));

/** Handles all uncaught errors and promise rejections. */
export class GlobalErrorHandler {
  static initialize(): void {
    if (typeof ErrorUtils !== 'undefined') {
      const previousHandler = ErrorUtils.getGlobalHandler();
      ErrorUtils.setGlobalHandler((reason, canEndApp = false) => {
        // `previousHandler` and `catchNativeError` get the same error object, so that the crash
        // service reports the error only once.
        const error = toError(reason);
        // On Android, a fatal error stops all scripts and leaves an empty page. So errors are fatal
        // only during the start, because `expo-updates` then looks for an update that works, and
        // during development, because React Native then just shows its error view.
        const isFatal = canEndApp && (env.IS_DEV || useGlobalAuthStore.getState().isLoading);
        previousHandler?.(error, isFatal);
        GlobalErrorHandler.catchNativeError(error, isFatal);
      });
    }
    // Browsers report errors as events. An event for a layout warning has no `error`.
    globalThis.addEventListener?.('error', ({ error }) => {
      if (error) GlobalErrorHandler.catchNativeError(error, false);
    });
    onUnhandledRejection(GlobalErrorHandler.catchUnhandledPromiseRejection);
    console.debug('[GlobalErrorHandler] installed');
  }

  static catchNativeError(reason: unknown, isFatal: boolean): void {
    const error = toError(reason);
    if (isFatal) {
      console.error('[GlobalErrorHandler] Fatal error:', error);
      if (env.IS_DEBUG) {
        systemAlert(
          'Fatal Native Error',
          `App will restart due to fatal error:\n${error.message}`,
          [{ text: 'OK' }],
        );
      }
    }
    GlobalErrorHandler.handleError(error, 'native');
  }

  static catchUnhandledPromiseRejection(event: UnhandledRejection): void {
    event.preventDefault();
    GlobalErrorHandler.handleError(toError(event.reason), 'promise');
  }

  static handleError(error: Error, source: ErrorSource): void {
    if (error instanceof ApiClientError) {
      console.debug('[GlobalErrorHandler] Shown by the server client already:', error.message);
      return;
    }
    if (isWebChunkLoadError(error)) {
      console.warn('[GlobalErrorHandler] The page is out of date:', error.message);
      promptReloadWebAppOnChunkError(error);
      return;
    }
    console.error(`[GlobalErrorHandler] Uncaught error (${source}):`, error);
    if (isRefusal(error) || IGNORED_ERROR_MESSAGES.some((text) => error.message.includes(text))) {
      console.warn('[GlobalErrorHandler] Known noise, ignored:', error.message);
      return;
    }
    GlobalErrorHandler.reportErrorToSentry(error, source);
    GlobalErrorHandler.showUserFriendlyError(error, source);
  }

  static reportErrorToSentry(error: Error, source: ErrorSource): void {
    const { name, message, stack } = error;
    addBreadcrumb(`Error occurred: ${message}`, 'error', 'error', { source, name, stack });
    if (env.IS_DEV && !env.IS_DEBUG) return;
    captureException(error, {
      tags: { errorSource: source, errorType: name },
      extra: { errorMessage: message, errorStack: stack, source },
      level: source === 'native' ? 'fatal' : 'error',
    });
  }

  static showUserFriendlyError(error: Error, source: ErrorSource): void {
    const details = env.IS_DEBUG
      ? `\nError Info: ${error.message || 'Unknown error occurred'}`
      : '';
    systemAlert('Error', USER_TEXTS[source] + details, [
      { text: 'Dismiss', style: 'cancel' },
      { text: 'Home', onPress: () => waitForRouteStack().then(() => goHome()) },
    ]);
  }
}
