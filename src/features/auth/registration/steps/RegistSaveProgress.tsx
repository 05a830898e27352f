import { type Href, router, useIsFocused } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { isRefused } from '@/platform/server/ApiClientError';
import { useUserProfile } from '@/platform/user/useUserProfile';
import { T } from '@/shared/i18n/translate';
import { PageLoading } from '@/ui/chrome/PageLoading';
import { saveRegistInfo } from '../saveRegistInfo';

/**
 * Saves the answers, then opens the next page. Neither starts while another page covers this one.
 */
export function RegistSaveProgress() {
  const isFocused = useIsFocused();
  const { height } = useWindowDimensions();
  const { updateUser } = useUserProfile();
  const [failure, setFailure] = useState<unknown>();
  const [target, setTarget] = useState<Href>();

  const save = () => {
    setFailure(undefined);
    saveRegistInfo(updateUser).then(setTarget, setFailure);
  };
  const hasStarted = useRef(false);
  useEffect(() => {
    if (!isFocused || hasStarted.current) return;
    hasStarted.current = true;
    save();
  }, [isFocused]);

  useEffect(() => {
    // Goes back if the next page is already in the stack, instead of opening a second copy.
    if (isFocused && target) router.dismissTo(target);
  }, [isFocused, target]);

  const reason = failure instanceof Error ? failure.message : '';
  return (
    <PageLoading
      error={failure ? reason || T('保存失败，请重试') : null}
      onRetry={isRefused(failure) && failure.kind !== 'failed' ? undefined : save}
      loadingTip={T('正在保存您的信息')}
      containerHeight={height}
    />
  );
}
