import { ModerationStatus, VoteType } from '@/shared/social/moderation';
import type { PostLifeEvent, PostLocation } from '@/shared/social/post';
import { Refusal } from '../reply';
import { countFrom } from './countFrom';
import { startClock } from './startClock';

type Entry = {
  id: string;
  /** The id of a user, a character or a user's copy of a character. */
  authorId: string;
  content: string;
  createdAt: number;
  status: ModerationStatus;
  rejectedReason?: string;
  /** The users and characters who like the entry, latest first. */
  likerIds: string[];
};

export type Post = Entry & {
  isPublic: boolean;
  isPurified: boolean;
  images: string[];
  videos: string[];
  location?: PostLocation;
  lifeEvent?: PostLifeEvent | null;
};

export type PostComment = Entry & {
  post: Post;
  /** Null for a comment on the post itself. */
  parent: PostComment | null;
};

type NewPost = Pick<Post, 'authorId' | 'content'> & Partial<Omit<Post, 'id'>>;
type NewComment = Pick<PostComment, 'post' | 'authorId' | 'content'> &
  Partial<Omit<PostComment, 'id'>>;

/** All posts and their comments. */
export class Posts {
  all: readonly Post[] = [];
  comments: readonly PostComment[] = [];
  private readonly nextPostId = countFrom(1);
  private readonly nextCommentId = countFrom(1);
  private readonly tick = startClock();

  find(id: string | undefined): Post | undefined {
    return this.all.find((post) => post.id === id);
  }

  findComment(id: string | undefined): PostComment | undefined {
    return this.comments.find((comment) => comment.id === id);
  }

  /** Returns the post if the user is its author. Refuses otherwise. */
  getOwn(id: string | undefined, userId: string): Post {
    const post = this.find(id);
    if (post?.authorId !== userId) throw new Refusal('帖子不存在或已删除');
    return post;
  }

  getOwnComment(id: string | undefined, userId: string): PostComment {
    const comment = this.findComment(id);
    if (comment?.authorId !== userId) throw new Refusal('评论不存在或已删除');
    return comment;
  }

  add(fields: NewPost): Post {
    const post: Post = {
      createdAt: this.tick(),
      status: ModerationStatus.APPROVED,
      likerIds: [],
      isPublic: true,
      isPurified: false,
      images: [],
      videos: [],
      ...fields,
      id: String(this.nextPostId()),
    };
    this.all = [...this.all, post];
    return post;
  }

  addComment(fields: NewComment): PostComment {
    const comment: PostComment = {
      createdAt: this.tick(),
      status: ModerationStatus.APPROVED,
      likerIds: [],
      parent: null,
      ...fields,
      id: String(this.nextCommentId()),
    };
    this.comments = [...this.comments, comment];
    return comment;
  }

  remove(post: Post): void {
    this.all = this.all.filter((other) => other !== post);
    this.comments = this.comments.filter((comment) => comment.post !== post);
  }

  /** Removes the comment and all replies below it. */
  removeComment(comment: PostComment): void {
    const isInThread = (other: PostComment): boolean =>
      other === comment || (other.parent !== null && isInThread(other.parent));
    this.comments = this.comments.filter((other) => !isInThread(other));
  }

  /** Returns the time of the author's latest post. */
  lastTimeOf(authorId: string): number | undefined {
    const ownPosts = this.all.filter((post) => post.authorId === authorId);
    return ownPosts.length > 0
      ? Math.max(...ownPosts.map(({ createdAt }) => createdAt))
      : undefined;
  }

  commentsOf(post: Post): PostComment[] {
    return this.comments.filter((comment) => comment.post === post);
  }
}

/** Adds the user's like, or removes it if the user already likes the entry. */
export function toggleLike(entry: Entry, userId: string): VoteType {
  const others = entry.likerIds.filter((id) => id !== userId);
  const isLiked = others.length < entry.likerIds.length;
  entry.likerIds = isLiked ? others : [userId, ...others];
  return isLiked ? VoteType.NO_VOTE : VoteType.UPVOTE;
}

export function passesModeration({ status }: Pick<Entry, 'status'>): boolean {
  return status === ModerationStatus.APPROVED || status === ModerationStatus.NO_NEED;
}
