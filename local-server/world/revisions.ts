import type { Agenda } from './agenda';
import { liveVersionNumberOf, type Work, type Works } from './works';

/** New introductions, published some minutes after a user opens a chat with the work. */
const REVISIONS: Record<string, { afterMinutes: number; introduction: string }> = {
  'wu-ya': {
    afterMinutes: 3,
    introduction: '住在停摆的钟楼里，长期收购你不想要的五分钟。新开夜场，凭一句没说出口的话入内。',
  },
};

/** Publishes new versions of copied works, so that owners of copies are offered an upgrade. */
export class Revisions {
  private readonly begun = new Set<Work>();

  constructor(
    private readonly agenda: Agenda,
    private readonly works: Works,
  ) {}

  schedule(work: Work): void {
    const revision = Object.entries(REVISIONS).find(([key]) => this.works.findByKey(key) === work);
    if (!revision || this.begun.has(work)) return;
    this.begun.add(work);
    const [, { afterMinutes, introduction }] = revision;
    this.agenda.plan(afterMinutes * 60_000, this, this.release, work, introduction);
  }

  private release(work: Work, introduction: string): void {
    const draft = structuredClone(work.draft);
    draft.userFields.introduction = introduction;
    const number = (liveVersionNumberOf(work) ?? 0) + 1;
    this.works.goLive(work, { number, draft, savedAt: Date.now() });
  }
}
