import { type ComponentProps, memo } from 'react';
import { View } from 'react-native';
import { useTrackReport } from '@/platform/analytics/useTrackReport';
import { useUserHabit } from '@/platform/user/habit/useUserHabit';
import { TrackEventType } from '@/shared/analytics/events';
import type { ContentScale } from '@/shared/chat/sessions';
import { ContentScalePicker } from './ContentScalePicker';
import { resolveEffectiveContentScale } from './contentScale';

type ContentScaleSettingProps = Pick<
  ComponentProps<typeof ContentScalePicker>,
  'theme' | 'padded' | 'showBottomBorder'
> & {
  /**
   * Whether the session is with the viewer's own copy of a work. Otherwise the setting is hidden.
   */
  isOwnedForkViewer: boolean;
  /** Used by the tour of the story page to find the row. */
  tourRef?: ComponentProps<typeof View>['ref'];
};

export const ContentScaleSetting = memo(function ContentScaleSetting({
  isOwnedForkViewer,
  tourRef,
  ...rowProps
}: ContentScaleSettingProps) {
  const { contentScale, setContentScale } = useUserHabit();
  const report = useTrackReport();
  if (!isOwnedForkViewer) return null;
  const change = (content_scale: ContentScale) => {
    const name = '对话设置内容尺度切换';
    report({ event: TrackEventType.Click, name, extra: { content_scale } });
    setContentScale(content_scale);
  };
  return (
    <View ref={tourRef} collapsable={false}>
      <ContentScalePicker
        {...rowProps}
        selectedScale={resolveEffectiveContentScale(contentScale)}
        onChange={change}
      />
    </View>
  );
});
