import { Hono } from 'hono';
import {
  ForumEntityType,
  REPORT_REASON_LABELS,
  REPORT_RELATED_TYPE_LABELS,
  type ReportReason,
} from '@/shared/social/moderation';
import { ownValue } from '@/shared/util/values';
import { Refusal, reply } from '../reply';
import { requireUser } from '../requireUser';
import type { World } from '../world';
import { describeEntity } from '../world/describePosts';

/**
 * Blocks reported content for the user, except for comments on works. Reports aren't stored, because
 * nobody would review them.
 */
export function reportsRoutes(world: World) {
  const { blocks } = world;
  return new Hono().post('/reports/create', async (c) => {
    const reporter = requireUser(c, world);
    const { relatedType, relatedId } = c.req.query();
    const { reason } = await c.req.json<{ reason: ReportReason }>();
    if (!isReportable(relatedType) || !relatedId) throw new Refusal('举报的内容不存在');
    if (!ownValue(REPORT_REASON_LABELS, reason)) throw new Refusal('请选择举报原因');
    if (relatedType !== ForumEntityType.WORK_COMMENT) {
      const snapshot = describeEntity(world, relatedType, relatedId, reporter);
      if (snapshot) {
        blocks.add({ userId: reporter.user_id, type: relatedType, id: relatedId, snapshot });
      }
    }
    return reply(c);
  });
}

function isReportable(type: string | undefined): type is keyof typeof REPORT_RELATED_TYPE_LABELS {
  return ownValue(REPORT_RELATED_TYPE_LABELS, type) !== undefined;
}
