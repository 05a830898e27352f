import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import {
  createThrottledAppTask,
  type ThrottledAppTask,
} from '@/platform/tasks/createThrottledAppTask';
import { waitForAppUiReady } from '@/platform/tasks/waitForAppUiReady';
import { APPSTORE_REVIEW_EMAIL } from '@/shared/config/settings';
import { trimText } from '@/shared/util/text';
import { dismissKeyboard } from '@/ui/controls/dismissKeyboard';
import { apiAnnouncementsGetActiveList } from '../api';
import { getReadAnnouncementIds } from '../readAnnouncements';
import { useAnnouncementModalStore } from '../useAnnouncementModalStore';

const ANNOUNCEMENT_CHECK_THROTTLE_MS = 0;
const ANNOUNCEMENT_POLL_INTERVAL_MS = 3_600_000;

/** Regularly fetches the announcements and shows those that haven't been read on this device. */
export class AnnouncementCheckService {
  static task: ThrottledAppTask | null = null;

  static start(): void {
    if (AnnouncementCheckService.task) {
      console.warn('公告检测服务已在运行');
      return;
    }
    AnnouncementCheckService.task = createThrottledAppTask({
      id: 'announcement-check',
      intervalMs: ANNOUNCEMENT_CHECK_THROTTLE_MS,
      pollIntervalMs: ANNOUNCEMENT_POLL_INTERVAL_MS,
      run: AnnouncementCheckService.checkAndPresent,
    });
    AnnouncementCheckService.task.start();
  }

  static stop(): void {
    AnnouncementCheckService.task?.stop();
    AnnouncementCheckService.task = null;
  }

  /**
   * Returns false if an announcement is open at the end. The check then doesn't count as a
   * successful run of the task.
   */
  static async checkAndPresent(): Promise<boolean> {
    if (isStoreReviewer()) return true;
    if (isReading()) return false;
    const { items } = await apiAnnouncementsGetActiveList();
    await waitForAppUiReady();
    const readIds = await getReadAnnouncementIds();
    const unread = items.filter(
      ({ announcement_id, content }) => !readIds.has(announcement_id) && trimText(content),
    );
    if (unread.length === 0) return true;
    // The user may have opened an announcement from the list in the meantime.
    if (!isReading()) {
      dismissKeyboard();
      useAnnouncementModalStore.getState().show(unread);
    }
    return false;
  }
}

function isReading(): boolean {
  return useAnnouncementModalStore.getState().visible;
}

function isStoreReviewer(): boolean {
  return useGlobalAuthStore.getState().authData?.user.email === APPSTORE_REVIEW_EMAIL;
}
