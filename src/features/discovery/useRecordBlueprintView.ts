import { useEffect } from 'react';
import { FN_NOOP } from '@/shared/util/timing';
import { apiUsersRecordBlueprintView } from './api';

/** Counts that the page of a live work is being looked at. */
export function useRecordBlueprintView(userId: string, isLive: boolean): void {
  useEffect(() => {
    if (isLive) apiUsersRecordBlueprintView({ bodyParams: { userId } }).catch(FN_NOOP);
  }, [userId, isLive]);
}
