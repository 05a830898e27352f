import { useMutation, useQuery } from '@tanstack/react-query';
import { applyUserRecord } from '@/platform/energy/energyBalances';
import { notice } from '@/platform/notice';
import { queryClient } from '@/platform/server/queryClient';
import { showFailure } from '@/platform/server/showFailure';
import { UserAuthService } from '@/platform/session/UserAuthService';
import { useCurrentUser, useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import type { UserUpdatable } from '@/shared/account/profile';
import type { CurrentUser } from '@/shared/account/session';
import { apiUsersChangeAvatarByUrl, apiUsersUpdate } from './api';
import { pickAvatar } from './avatarPicker';
import { loadCurrentUser } from './loadCurrentUser';

const QUERY_KEY = 'user-profile-get-me';

/** Provides the signed-in user's full record. The session keeps only some fields up to date. */
export function useUserProfile({ enabled = true } = {}) {
  const userId = useCurrentUser()?.user_id;
  const profile = useQuery(
    {
      queryKey: [QUERY_KEY, userId],
      queryFn: loadProfile,
      enabled: enabled && userId !== undefined,
      refetchOnMount: 'always',
    },
    queryClient,
  );
  const update = useMutation({ mutationFn: updateUser }, queryClient);
  const avatarUpload = useMutation({ mutationFn: uploadAvatar }, queryClient);
  return {
    user: profile.data,
    isLoading: profile.isFetching,
    refresh,
    updateUser: update.mutateAsync,
    updateUserError: update.error,
    applyBoundCredential,
    uploadAvatar: () => avatarUpload.mutateAsync(),
    isUploadingAvatar: avatarUpload.isPending,
  };
}

function refresh(): Promise<void> {
  return queryClient.refetchQueries({ queryKey: [QUERY_KEY] });
}

async function loadProfile(): Promise<CurrentUser> {
  try {
    const user = await loadCurrentUser();
    await applyUserRecord(user);
    return user;
  } catch (error) {
    console.error('Failed to load user profile:', error);
    showFailure(error, (reason) => `加载资料失败：${reason}`);
    throw error;
  }
}

async function updateUser(fields: UserUpdatable): Promise<void> {
  const user = await apiUsersUpdate({ bodyParams: fields }).catch((error) => {
    console.error('Failed to update user profile:', error);
    throw error;
  });
  if (user) await applyBoundCredential(user);
  else void refresh();
}

async function applyBoundCredential(user: CurrentUser): Promise<void> {
  await UserAuthService.syncFromUser(user);
  // Shows the change until the full record has loaded.
  queryClient.setQueryData<CurrentUser>([QUERY_KEY, user.user_id], (known) => ({
    ...known,
    ...user,
  }));
  void refresh();
}

async function uploadAvatar(): Promise<void> {
  const user_id = useGlobalAuthStore.getState().authData?.user.user_id;
  try {
    const picked = await pickAvatar();
    if (!picked) return;
    const bodyParams = { avatar_url: picked };
    const response = await apiUsersChangeAvatarByUrl({ bodyParams });
    await UserAuthService.syncFromUser({ user_id, avatar_url: response?.avatar_url ?? picked });
  } catch (error) {
    console.error('Failed to upload avatar:', error);
    showFailure(error, (reason) => `上传头像失败：${reason}`);
    throw error;
  }
  void refresh();
  notice.success('头像已更新');
}
