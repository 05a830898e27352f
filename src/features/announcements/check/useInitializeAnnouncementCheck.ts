import { useEffect } from 'react';
import { AnnouncementCheckService } from './AnnouncementCheckService';

export function useInitializeAnnouncementCheck(): void {
  useEffect(() => {
    AnnouncementCheckService.start();
    return AnnouncementCheckService.stop;
  }, []);
}
