import { cutText } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';

export const AnalyticsEventName = {
  AppFirstOpen: 'app_first_open',
  AppOpen: 'app_open',
  SessionStart: 'session_start',
  WelcomeView: 'welcome_view',
  AuthSuccess: 'auth_success',
  AuthenticatedVisit: 'authenticated_visit',
  RegisterSuccess: 'register_success',
  RegistrationComplete: 'registration_complete',
  FriendAddSuccess: 'friend_add_success',
  ChatSessionOpen: 'chat_session_open',
  ChatMessageSend: 'chat_message_send',
  ChatMessageTranslateSuccess: 'chat_message_translate_success',
  AgentReplySuccess: 'agent_reply_success',
  ChatEnergyInsufficient: 'chat_energy_insufficient',
  DivinationStart: 'divination_start',
  DivinationComplete: 'divination_complete',
  DivinationInterpretationView: 'divination_interpretation_view',
  ConfessionPublishSuccess: 'confession_publish_success',
  MomentsFeedView: 'moments_feed_view',
  MomentsInteractSuccess: 'moments_interact_success',
  MeditationStart: 'meditation_start',
  MeditationComplete: 'meditation_complete',
  CreationStart: 'creation_start',
  CreationPublishSuccess: 'creation_publish_success',
  CreationReviewCancelSuccess: 'creation_review_cancel_success',
  AiGenerateTextSuccess: 'ai_generate_text_success',
  BlueprintLikeSuccess: 'blueprint_like_success',
  SkitSectionMediaSuccess: 'skit_section_media_success',
  DiyAppearanceUpdateSuccess: 'diy_appearance_update_success',
  PromotionInviteClaimSuccess: 'promotion_invite_claim_success',
  UserTaskSubmitSuccess: 'user_task_submit_success',
  OtaUpdatePrompt: 'ota_update_prompt',
  OtaUpdateApplyStart: 'ota_update_apply_start',
  OtaUpdateApplySuccess: 'ota_update_apply_success',
  OtaUpdateApplyFail: 'ota_update_apply_fail',
} as const;
export type AnalyticsEventName = ValueOf<typeof AnalyticsEventName>;

/** Generic events of controls and pages. */
export const TrackEventType = {
  Expose: 'expose',
  ExposeEnd: 'expose_end',
  Click: 'click',
  RouteView: 'route_view',
  RouteViewEnd: 'route_view_end',
} as const;
export type TrackEventType = ValueOf<typeof TrackEventType>;

export const TrackEventSource = { Client: 'client', Server: 'server' } as const;
export type TrackEventSource = ValueOf<typeof TrackEventSource>;

export const TRACK_ERROR_MESSAGE_MAX_LEN = 600;

export function clipTrackErrorMessage(message: string): string {
  return cutText(message, TRACK_ERROR_MESSAGE_MAX_LEN);
}
