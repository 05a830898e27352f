import { ModerationStatus } from '@/shared/social/moderation';
import { Refusal } from '../reply';
import { countFrom } from './countFrom';
import { hasContactDetails } from './hasContactDetails';
import type { People } from './people';
import { startClock } from './startClock';
import { THREADS, type ThreadScript } from './threads';
import type { ServerUser } from './users';
import type { Work, Works } from './works';

export type Comment = {
  id: string;
  work: Work;
  /** Null for a comment on the work itself. */
  root: Comment | null;
  replyTo: Comment | null;
  writer: ServerUser;
  content: string;
  createdAt: number;
  /** The number of likes from before the server started. */
  pastLikes: number;
  likedBy: Set<string>;
  status: ModerationStatus;
};

type NewComment = Pick<Comment, 'work' | 'writer' | 'content'> & {
  replyTo?: Comment | null;
  createdAt?: number;
  likes?: number;
};

const DAY = 86_400_000;

export class Comments {
  private all: Comment[] = [];
  private readonly nextId = countFrom(1);
  private readonly tick = startClock();

  constructor(people: People, works: Works) {
    for (const [key, threads] of Object.entries(THREADS)) {
      const work = works.findByKey(key);
      if (!work) throw new Error(`No work is called ${key}`);
      for (const thread of threads.toReversed()) this.addThread(work, thread, people);
    }
  }

  /** Returns the comment. If `work` is given, a comment on another work is refused. */
  get(id: string | undefined, work?: Work): Comment {
    const comment = this.all.find((entry) => entry.id === id);
    if (!comment || (work && comment.work !== work)) throw new Refusal('评论不存在或已删除');
    return comment;
  }

  add({ work, writer, content, replyTo = null, createdAt, likes = 0 }: NewComment): Comment {
    const comment: Comment = {
      id: String(this.nextId()),
      work,
      root: replyTo && (replyTo.root ?? replyTo),
      replyTo,
      writer,
      content,
      createdAt: createdAt ?? this.tick(),
      pastLikes: likes,
      likedBy: new Set(),
      status: hasContactDetails(content)
        ? ModerationStatus.UNDER_REVIEW
        : ModerationStatus.APPROVED,
    };
    this.all.push(comment);
    return comment;
  }

  /** Removes a comment and, for a root, all its replies. Returns everything that was removed. */
  remove(comment: Comment): Comment[] {
    const removed = this.all.filter((other) => other === comment || other.root === comment);
    this.all = this.all.filter((other) => !removed.includes(other));
    return removed;
  }

  countOf(work: Work): number {
    return this.all.filter((comment) => comment.work === work && isApproved(comment)).length;
  }

  /**
   * Returns the replies below `root`, or the work's root comments if `root` is null. Unapproved
   * comments are returned only to their writers.
   */
  list(work: Work, root: Comment | null, viewerId: string | undefined): Comment[] {
    return this.all
      .filter((comment) => comment.work === work && comment.root === root)
      .filter((comment) => isApproved(comment) || comment.writer.user_id === viewerId);
  }

  private addThread(work: Work, thread: ThreadScript, people: People): void {
    const writerOf = (key: string) => {
      const writer = people.get(key);
      if (!writer) throw new Error(`No person is called ${key}`);
      return writer;
    };
    const age = thread.daysAgo * DAY;
    const root = this.add({
      work,
      writer: writerOf(thread.by),
      content: thread.text,
      createdAt: Math.round(Date.now() - age),
      likes: thread.likes,
    });
    const replies = thread.replies ?? [];
    const comments = [root];
    for (const [index, { by, to, text, likes }] of replies.entries()) {
      const repliedTo = comments.findLast(({ writer }) => writer.nickname === to) ?? root;
      const createdAt = Math.round(root.createdAt + (age * (index + 1)) / (replies.length + 2));
      comments.push(
        this.add({
          work,
          writer: writerOf(by),
          content: text,
          replyTo: repliedTo,
          createdAt,
          likes,
        }),
      );
    }
  }
}

export function isApproved({ status }: Comment): boolean {
  return status === ModerationStatus.APPROVED;
}
