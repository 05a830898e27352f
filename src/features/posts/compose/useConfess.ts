import { router, useNavigation } from 'expo-router';
import { showFailure } from '@/platform/server/showFailure';
import { createSendableDrafts } from '@/platform/session/createSendableDrafts';
import type { PostRecord } from '@/shared/social/post';
import { usePageClosed } from '@/ui/hooks/usePageClosed';
import { message } from '@/ui/overlays/toast/message';
import { apiConfessionsGetById, apiConfessionsUpdate } from '../api';
import { notifyPostChange } from '../postChanges';
import { findContentProblem } from './findContentProblem';
import { updateCachedPost, useOwnPost } from './ownPost';
import { publishPost } from './publishPost';
import { useEulaAgreement } from './useEulaAgreement';

/** An existing post only has a draft while it is being edited. */
const confessDrafts = createSendableDrafts(
  { text: '', isPublic: true, isEditing: false },
  undefined,
  { name: 'post' },
);

const NEW_POST = 'new';

/** The state and actions of the page on which a post is written, read or edited. */
export function useConfess(confessId?: string) {
  const navigation = useNavigation();
  const ensureAgreement = useEulaAgreement();
  const { post, error, reload } = useOwnPost(confessId);

  const draftKey = confessId ?? NEW_POST;
  const draft = confessDrafts.useDraft(draftKey);
  usePageClosed(() => confessDrafts.leave(draftKey));

  const isReadOnly = confessId !== undefined && !draft.isEditing;

  const savePost = async () => {
    if (!(await ensureAgreement())) return false;
    const { text, isPublic } = confessDrafts.read(draftKey);
    const content = text.trim();
    const problem = findContentProblem(content);
    if (problem) {
      message.warning(problem);
      return false;
    }
    const bodyParams = { content, is_public: isPublic };
    return confessId ? updatePost(confessId, bodyParams) : createPost(bodyParams, navigation);
  };

  return {
    post,
    error,
    reload,
    text: isReadOnly ? (post?.content ?? '') : draft.text,
    isPublic: draft.isPublic,
    isExisting: confessId !== undefined,
    isReadOnly,
    isSaving: draft.sending !== null,
    setText: (text: string) => confessDrafts.write(draftKey, { text }),
    togglePublic: () =>
      confessDrafts.write(draftKey, { isPublic: !confessDrafts.read(draftKey).isPublic }),
    edit: () =>
      confessDrafts.write(draftKey, {
        text: post?.content ?? '',
        isPublic: post?.is_public ?? true,
        isEditing: true,
      }),
    submit: () => confessDrafts.sendOnce(draftKey, savePost),
    markPurified: () => {
      if (confessId) showPostChanges(confessId, { is_purified: true });
    },
  };
}

type PostBody = { content: string; is_public: boolean };

async function createPost(
  bodyParams: PostBody,
  navigation: { isFocused: () => boolean },
): Promise<boolean> {
  const created = await publishPost(bodyParams);
  if (created === false) return false;
  if (!created) {
    message.success('发表成功');
    return true;
  }
  const confessId = created.confession_id;
  updateCachedPost(confessId, { ...bodyParams, ...created });
  if (navigation.isFocused()) router.replace({ pathname: '/confess', params: { confessId } });
  return true;
}

async function updatePost(id: string, bodyParams: PostBody): Promise<boolean> {
  const params = { id };
  let updated: PostRecord | null;
  try {
    // The server may save the post without returning it.
    updated =
      (await apiConfessionsUpdate({ params, bodyParams })) ??
      (await apiConfessionsGetById({ params }));
    if (!updated) throw new Error('更新失败');
  } catch (error) {
    showFailure(error, '更新失败');
    return false;
  }
  showPostChanges(id, { ...bodyParams, ...updated });
  message.success('更新成功～');
  return true;
}

function showPostChanges(id: string, changes: Partial<PostRecord>): void {
  notifyPostChange({ postId: id, post: updateCachedPost(id, changes) });
}
