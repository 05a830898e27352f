import {
  BLUEPRINT_LIKED_NOTIFY_MERGE_WINDOW_MS,
  type BlueprintLikedNotifyExtra,
  buildBlueprintLikedTitle,
  maskNicknameForDisplay,
  mergeBlueprintLikedNotifyState,
} from '@/shared/social/liked-work-notice';
import { ForumEntityType } from '@/shared/social/moderation';
import { NotificationScene, NotificationType } from '@/shared/social/notifications';
import { contentPreview } from '@/shared/util/text';
import { type Comment, isApproved } from './comments';
import type { Notice, Notices } from './notices';
import type { ServerUser } from './users';
import type { Work } from './works';

/** Notifies creators about their works, and users about their comments on works. */
export class WorkNotices {
  /** The users whose likes a notice combines, in the order of their likes. */
  private readonly likers = new Map<Notice, ServerUser[]>();

  constructor(private readonly notices: Notices) {}

  /**
   * Notifies the creator of a like. A like within an hour of the previous one updates the same
   * notice.
   */
  onLiked(work: Work, liker: ServerUser): void {
    const { creator, userId } = work;
    if (!creator || !this.notices.isWanted(creator.user_id, liker.user_id)) return;
    const latest = this.findLikes(work).at(-1);
    const isOpen = latest && Date.now() - latest.createdAt < BLUEPRINT_LIKED_NOTIFY_MERGE_WINDOW_MS;
    const notice = isOpen
      ? this.notices.renew(latest)
      : this.notices.add({
          userId: creator.user_id,
          type: NotificationType.BLUEPRINT_LIKED,
          content: quoteName(work),
          relatedType: ForumEntityType.USER_AGENT,
          relatedId: userId,
        });
    this.setLikers(notice, [...this.likersOf(notice), liker]);
  }

  onUnliked(work: Work, liker: ServerUser): void {
    for (const notice of this.findLikes(work)) {
      const remaining = this.likersOf(notice).filter((other) => other !== liker);
      if (remaining.length > 0) this.setLikers(notice, remaining);
      else this.notices.withdraw((other) => other === notice);
    }
  }

  /** Notifies the work's creator and, for a reply, the author of the answered comment. */
  onCommented(comment: Comment): void {
    if (!isApproved(comment)) return;
    const { content, replyTo, work, writer } = comment;
    const notice = {
      ...this.aboutComment(comment, writer),
      content: contentPreview(content, { maxLength: 100 }),
    };
    if (replyTo) {
      this.notices.notify({
        ...notice,
        userId: replyTo.writer.user_id,
        type: NotificationType.WORK_COMMENT_REPLY,
        title: `${writer.nickname} 回复了你的评论`,
      });
    }
    if (work.creator && work.creator !== replyTo?.writer) {
      this.notices.notify({
        ...notice,
        userId: work.creator.user_id,
        type: NotificationType.WORK_COMMENT,
        title: `${writer.nickname} 评论了${quoteName(work)}`,
      });
    }
  }

  onCommentLiked(comment: Comment, liker: ServerUser): void {
    this.notices.notify({
      ...this.aboutComment(comment, liker),
      userId: comment.writer.user_id,
      type: NotificationType.WORK_COMMENT_LIKED,
      title: `${liker.nickname} 赞了你的评论`,
      content: contentPreview(comment.content, { maxLength: 50 }),
    });
  }

  onCommentUnliked({ id }: Comment, { user_id }: ServerUser): void {
    this.notices.withdraw(
      ({ type, relatedId, actorId }) =>
        type === NotificationType.WORK_COMMENT_LIKED && relatedId === id && actorId === user_id,
    );
  }

  /** Notifies the creator of a review's result. `reason` is given if the work was rejected. */
  onReviewed(work: Work, reason?: string): void {
    if (!work.creator) return;
    this.notices.add({
      userId: work.creator.user_id,
      type: reason
        ? NotificationType.CREATION_PUBLISH_REJECTED
        : NotificationType.CREATION_PUBLISH_APPROVED,
      title: reason ? '作品审核未通过' : '作品已发布上架',
      content: `${quoteName(work)}${reason ? `：${reason}` : '现在所有人都能看到了'}`,
      relatedType: ForumEntityType.USER_AGENT,
      relatedId: work.userId,
    });
  }

  /** Deletes the notices about deleted comments. */
  forget(comments: readonly Comment[]): void {
    this.notices.withdraw(
      ({ relatedType, relatedId }) =>
        relatedType === ForumEntityType.WORK_COMMENT && comments.some(({ id }) => id === relatedId),
    );
  }

  private aboutComment({ id, work }: Comment, { user_id }: ServerUser) {
    const relatedType = ForumEntityType.WORK_COMMENT;
    return { actorId: user_id, relatedType, relatedId: id, contextId: work.userId };
  }

  private findLikes({ creator, userId }: Work): Notice[] {
    if (!creator) return [];
    return this.notices
      .list(creator.user_id, NotificationScene.SystemMessage)
      .filter(
        (notice) => notice.type === NotificationType.BLUEPRINT_LIKED && notice.relatedId === userId,
      );
  }

  private likersOf(notice: Notice): ServerUser[] {
    return this.likers.get(notice) ?? [];
  }

  private setLikers(notice: Notice, likers: ServerUser[]): void {
    this.likers.set(notice, likers);
    notice.title = makeLikesTitle(likers);
  }
}

const quoteName = ({ draft }: Work): string => `“${draft.userFields.nickname}”`;

function makeLikesTitle(likers: readonly ServerUser[]): string {
  let state: BlueprintLikedNotifyExtra | undefined;
  for (const { nickname } of likers) {
    const candidateMaskedName = maskNicknameForDisplay(nickname ?? '');
    state = mergeBlueprintLikedNotifyState({
      existing: state,
      candidateMaskedName,
      likeDelta: 1,
      isReal: true,
    });
  }
  return state ? buildBlueprintLikedTitle(state) : '';
}
