import { useEffect } from 'react';
import { FN_NOOP } from '@/shared/util/timing';
import { apiUsersRecordBlueprintView } from './api';

export function useRecordBlueprintView(userId: string, isLive: boolean): void {
  useEffect(() => {
    if (isLive) apiUsersRecordBlueprintView({ bodyParams: { userId } }).catch(FN_NOOP);
  }, [userId, isLive]);
}
