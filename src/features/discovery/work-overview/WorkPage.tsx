import { router } from 'expo-router';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AgentCastSnapshotPanel } from '@/features/creation-kit/cast-snapshot/AgentCastSnapshotPanel';
import type { CastSnapshot } from '@/features/creation-kit/cast-snapshot/AgentCastSnapshotView';
import { useScrollIntoView } from '@/features/posts/comment-bar/useScrollIntoView';
import { useBlueprintLike } from '@/features/works/like/useBlueprintLike';
import { useCloseWhenDeleted } from '@/features/works/useCloseWhenDeleted';
import type { WorkOverview } from '@/shared/works/records';
import { HintBanner } from '@/ui/chrome/HintBanner';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { displayNickname } from '@/ui/display/displayNickname';
import { EmptyState } from '@/ui/display/EmptyState';
import { CommentsPanel } from '../comments/CommentsPanel';
import { StickyCommentBar } from '../comments/StickyCommentBar';
import { useWorkComments } from '../comments/useWorkComments';
import { useRecordBlueprintView } from '../useRecordBlueprintView';
import { CastPanel } from './CastPanel';
import { WORK_OVERVIEW_COLORS } from './colors';
import { IntroPanel } from './IntroPanel';
import { OpeningPanel } from './OpeningPanel';
import { parseWorkTab, WorkOverviewTab } from './tabs';
import { updateWork } from './useWorkOverview';
import { WorkBottomBar } from './WorkBottomBar';
import { WorkHero } from './WorkHero';
import { WorkStats } from './WorkStats';
import { WorkTabs } from './WorkTabs';
import { WorkTopBar } from './WorkTopBar';
import { resolveWorkHint } from './workRules';

/** The top bar shows the work's name beyond this scroll offset. */
const TITLE_SCROLL_OFFSET = 180;
/**
 * Space above a new comment after the page has scrolled to it. It leaves room for the top bar and
 * for the comment that a reply answers.
 */
const SPACE_ABOVE_COMMENT = 200;

type WorkPageProps = { userId: string; work: WorkOverview; tabParam?: string };

export function WorkPage({ userId, work, tabParam }: WorkPageProps) {
  const [tab, setTab] = useState(() => parseWorkTab(tabParam) ?? WorkOverviewTab.Intro);
  const [isScrolled, setIsScrolled] = useState(false);
  const [shownMember, setShownMember] = useState<CastSnapshot | null>(null);
  const update = (changes: Partial<WorkOverview>) => updateWork(userId, changes);
  const like = useBlueprintLike({ userId, initialState: work, onToggled: update });
  const isCommenting = tab === WorkOverviewTab.Comments;
  const { scrollView, content, scrollIntoView } = useScrollIntoView(SPACE_ABOVE_COMMENT);
  const comments = useWorkComments({
    userId,
    enabled: isCommenting,
    commentCount: work.comment_count,
    onCommentCountChange: (comment_count) => update({ comment_count }),
    scrollIntoView,
  });
  useRecordBlueprintView(userId, work.is_blueprint_live_published);
  useCloseWhenDeleted(userId);
  const hint = resolveWorkHint(work);

  const screenEnd = useRef(0);
  const [minHeight, setMinHeight] = useState(0);
  const selectTab = (selected: WorkOverviewTab) => {
    // Prevents a jump if the new tab is too short for the current scroll position.
    setMinHeight(screenEnd.current);
    setTab(selected);
    // Keeps the tab in the URL, because the page restarts when the session changes.
    router.setParams({ tab: selected });
  };

  return (
    <View style={styles.page}>
      <ScrollViewExt
        ref={scrollView}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
          screenEnd.current = contentOffset.y + layoutMeasurement.height;
          setIsScrolled(contentOffset.y > TITLE_SCROLL_OFFSET);
        }}
      >
        <View ref={content} collapsable={false} style={{ minHeight }}>
          <WorkHero work={work} />
          {hint && <HintBanner {...hint} floating avoidBackButton />}
          <WorkStats work={work} likeCount={like.like_count} />
          <WorkTabs work={work} selected={tab} onSelect={selectTab} />
          <View style={styles.panel}>
            {tab === WorkOverviewTab.Intro && <IntroPanel work={work} />}
            {tab === WorkOverviewTab.Opening && <OpeningPanel work={work} />}
            {tab === WorkOverviewTab.Characters && (
              <CastPanel cast={work.characters ?? []} onOpen={setShownMember} />
            )}
            {tab === WorkOverviewTab.Guardians && (
              <EmptyState icon="shield-outline" text="守护内容稍后接入" />
            )}
            {isCommenting && <CommentsPanel comments={comments} />}
          </View>
        </View>
      </ScrollViewExt>
      <WorkTopBar title={isScrolled ? work.nickname : ''} />
      {isCommenting ? (
        <StickyCommentBar
          ref={comments.stickyBarRef}
          value={comments.draft}
          onChangeText={comments.setDraft}
          replyToNickname={comments.replyingTo && displayNickname(comments.replyingTo.nickname)}
          onCancelReply={comments.handleCancelReply}
          onSubmit={comments.handleSubmit}
          submitting={comments.submitting}
        />
      ) : (
        <WorkBottomBar userId={userId} work={work} like={like} />
      )}
      <AgentCastSnapshotPanel snapshot={shownMember} onClose={() => setShownMember(null)} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: WORK_OVERVIEW_COLORS.pageBg },
  panel: { minHeight: 160, paddingBottom: 32 },
});
