import type { ValueOf } from '@/shared/util/types';
import { AnalyticsEventName, TrackEventType } from './events';

/** The value of an event's `event` field. */
type EventValue = AnalyticsEventName | TrackEventType;

/** Events that count as a visit. */
export const ANALYTICS_ACCESS_EVENT_NAMES: readonly EventValue[] = [
  TrackEventType.RouteView,
  AnalyticsEventName.AppFirstOpen,
  AnalyticsEventName.AppOpen,
  AnalyticsEventName.SessionStart,
];

/** Events that count as engaged use. */
export const ANALYTICS_ENGAGED_EVENT_NAMES: readonly EventValue[] = [
  TrackEventType.Click,
  AnalyticsEventName.ChatMessageSend,
  AnalyticsEventName.ChatMessageTranslateSuccess,
  AnalyticsEventName.AgentReplySuccess,
  AnalyticsEventName.FriendAddSuccess,
  AnalyticsEventName.DivinationComplete,
  AnalyticsEventName.MomentsInteractSuccess,
  AnalyticsEventName.MeditationComplete,
  AnalyticsEventName.CreationPublishSuccess,
];

/** A user counts as active on each day with at least one of these events. */
export const ANALYTICS_DAU_EVENT_NAMES: readonly EventValue[] = [
  ...ANALYTICS_ACCESS_EVENT_NAMES,
  AnalyticsEventName.ChatSessionOpen,
  ...ANALYTICS_ENGAGED_EVENT_NAMES,
];

export const ANALYTICS_PATH_EXPOSURE_EVENT_NAMES: readonly EventValue[] = [
  TrackEventType.RouteView,
  TrackEventType.Expose,
];

export const ANALYTICS_PATH_EVENT_NAMES: readonly EventValue[] = [
  ...ANALYTICS_PATH_EXPOSURE_EVENT_NAMES,
  TrackEventType.Click,
];

export const ANALYTICS_CORE_FEATURE_EVENT_NAMES: readonly EventValue[] = [
  AnalyticsEventName.FriendAddSuccess,
  AnalyticsEventName.ChatSessionOpen,
  AnalyticsEventName.ChatMessageSend,
  AnalyticsEventName.AgentReplySuccess,
  AnalyticsEventName.ConfessionPublishSuccess,
  AnalyticsEventName.MomentsFeedView,
  AnalyticsEventName.MomentsInteractSuccess,
  AnalyticsEventName.MeditationStart,
  AnalyticsEventName.MeditationComplete,
  AnalyticsEventName.CreationStart,
  AnalyticsEventName.CreationPublishSuccess,
  AnalyticsEventName.DivinationStart,
  AnalyticsEventName.DivinationComplete,
  AnalyticsEventName.DivinationInterpretationView,
];

export const AnalyticsFunnelType = {
  FullConversion: 'full_conversion',
  Activation: 'activation',
  Chat: 'chat',
} as const;
export type AnalyticsFunnelType = ValueOf<typeof AnalyticsFunnelType>;

export type AnalyticsFunnelStep = {
  /** Unique within its funnel only. */
  id: string;
  label: string;
  /** Any one of these events completes the step. */
  events: readonly EventValue[];
};

const CHAT_MESSAGE_SEND_STEP: AnalyticsFunnelStep = {
  id: 'chat_message_send',
  label: '发送消息',
  events: [AnalyticsEventName.ChatMessageSend],
};

const AGENT_REPLY_SUCCESS_STEP: AnalyticsFunnelStep = {
  id: 'agent_reply_success',
  label: '收到回复',
  events: [AnalyticsEventName.AgentReplySuccess],
};

export const ANALYTICS_FUNNEL_DEFINITIONS: Readonly<
  Record<AnalyticsFunnelType, readonly AnalyticsFunnelStep[]>
> = {
  full_conversion: [
    {
      id: 'product_open',
      label: '打开 App / Web',
      events: [
        AnalyticsEventName.AppFirstOpen,
        AnalyticsEventName.AppOpen,
        TrackEventType.RouteView,
      ],
    },
    {
      id: 'authenticated_visit',
      label: '登录态到达',
      events: [AnalyticsEventName.AuthenticatedVisit],
    },
    {
      id: 'core_feature_use',
      label: '使用核心功能',
      events: ANALYTICS_CORE_FEATURE_EVENT_NAMES,
    },
  ],
  activation: [
    {
      id: 'register_success',
      label: '注册成功',
      events: [AnalyticsEventName.RegisterSuccess],
    },
    {
      id: 'friend_add_success',
      label: '添加好友',
      events: [AnalyticsEventName.FriendAddSuccess],
    },
    CHAT_MESSAGE_SEND_STEP,
    AGENT_REPLY_SUCCESS_STEP,
  ],
  chat: [
    {
      id: 'chat_session_open',
      label: '打开会话',
      events: [AnalyticsEventName.ChatSessionOpen],
    },
    CHAT_MESSAGE_SEND_STEP,
    AGENT_REPLY_SUCCESS_STEP,
  ],
};

export const ANALYTICS_PREFERENCES_WINDOW_DAYS = 30;
export const ANALYTICS_PREFERENCES_TOP_PATH_LIMIT = 10;

export type AnalyticsPreferenceDomain = {
  key: string;
  label: string;
  events: readonly EventValue[];
};

/** The product's feature domains; no event belongs to two of them. */
export const ANALYTICS_PREFERENCE_DOMAINS: readonly AnalyticsPreferenceDomain[] = [
  {
    key: 'chat',
    label: '聊天',
    events: [
      AnalyticsEventName.ChatSessionOpen,
      AnalyticsEventName.ChatMessageSend,
      AnalyticsEventName.AgentReplySuccess,
    ],
  },
  {
    key: 'divination',
    label: '占卜',
    events: [
      AnalyticsEventName.DivinationStart,
      AnalyticsEventName.DivinationComplete,
      AnalyticsEventName.DivinationInterpretationView,
    ],
  },
  {
    key: 'moments',
    label: '朋友圈',
    events: [
      AnalyticsEventName.MomentsFeedView,
      AnalyticsEventName.MomentsInteractSuccess,
      AnalyticsEventName.ConfessionPublishSuccess,
    ],
  },
  {
    key: 'meditation',
    label: '冥想',
    events: [AnalyticsEventName.MeditationStart, AnalyticsEventName.MeditationComplete],
  },
  {
    key: 'creation',
    label: '角色创作',
    events: [
      AnalyticsEventName.CreationStart,
      AnalyticsEventName.CreationPublishSuccess,
      AnalyticsEventName.CreationReviewCancelSuccess,
    ],
  },
];

export function listAnalyticsPreferenceEventNames(): EventValue[] {
  return [...new Set(ANALYTICS_PREFERENCE_DOMAINS.flatMap((domain) => domain.events))];
}
