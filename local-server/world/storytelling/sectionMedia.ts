import {
  ChatMessageType,
  type SkitSectionMedia,
  SkitSectionMediaKind,
  SkitSectionMediaStatus,
  type UserOrAgentContent,
} from '@/shared/chat/message-content';
import type { ServerChatMessage } from '@/shared/chat/message-list';
import { MediaSceneType } from '@/shared/chat/sessions';
import type {
  SkitMediaGenerateRequest,
  SkitMediaTaskResult,
  SkitSectionMediaKey,
} from '@/shared/chat/skit-records';
import type { GenerateMediaAspectRatio } from '@/shared/generation/media-params';
import { generateId } from '@/shared/ids';
import { trimText } from '@/shared/util/text';
import { Refusal } from '../../reply';
import type { Agenda } from '../agenda';
import type { DrawingVendor } from '../drawingVendor';
import type { FreeUses } from '../freeUses';
import { pickPicture } from '../pickPicture';
import type { Sessions } from '../sessions';
import type { ServerUser } from '../users';
import type { Works } from '../works';

const WORKING_MS: Record<SkitSectionMediaKind, number> = { image: 6000, video: 15_000 };

type Services = {
  agenda: Agenda;
  drawingVendor: DrawingVendor;
  freeUses: FreeUses;
  sessions: Sessions;
  works: Works;
};

/** Generates images and videos for the sections of a story. */
export class SectionMedia {
  constructor(private readonly world: Services) {}

  /**
   * Starts the generation. A repeated request returns the existing item, unless its generation
   * failed.
   */
  generate(user: ServerUser, request: SkitMediaGenerateRequest): SkitMediaTaskResult {
    const { agenda, drawingVendor, freeUses } = this.world;
    const { media_id, kind, image_params } = request;
    if (!media_id) throw new Refusal('缺少媒体编号');
    if (!(kind in WORKING_MS)) throw new Refusal('不支持的素材类型');
    const { message, content } = this.getSection(user, request);
    const known = findItem(content, media_id);
    if (known && known.status !== SkitSectionMediaStatus.Failed) return describe(content, known);

    const prompt = trimText(request.prompt);
    const refer_image_urls = request.refer_image_urls ?? [];
    const item: SkitSectionMedia = {
      media_id,
      type: kind,
      status: SkitSectionMediaStatus.Pending,
      value: '',
      created_at_ms: known?.created_at_ms ?? Date.now(),
      prompt,
      refer_image_urls,
      task_id: generateId('media-task'),
    };
    const failure = drawingVendor.findRefusal(prompt);
    if (!failure) freeUses.consume(user, kind);
    this.putItem(message, content, item);
    const ratio = image_params?.ratio;
    agenda.plan(WORKING_MS[kind], this, this.finish, message, item, failure, ratio);
    return describe(content, item);
  }

  getTask(user: ServerUser, key: SkitSectionMediaKey): SkitMediaTaskResult {
    const { content } = this.getSection(user, key);
    const item = findItem(content, key.media_id);
    if (!item) throw new Refusal('这个媒体已经删除');
    return describe(content, item);
  }

  remove(user: ServerUser, key: SkitSectionMediaKey): SkitSectionMedia[] {
    const { message, content } = this.getSection(user, key);
    // Also succeeds if the item is already deleted, because the app may repeat the request after a
    // lost response.
    content.section_medias = itemsOf(content).filter(({ media_id }) => media_id !== key.media_id);
    this.world.sessions.markChanged(message);
    return content.section_medias;
  }

  private finish(
    message: ServerChatMessage,
    pending: SkitSectionMedia,
    failure?: string,
    ratio?: GenerateMediaAspectRatio,
  ): void {
    const { content } = message;
    if (!isSection(content) || findItem(content, pending.media_id) !== pending) return; // deleted
    const { task_id: _, ...item } = pending;
    if (failure) {
      const status = SkitSectionMediaStatus.Failed;
      this.putItem(message, content, { ...item, status, error_message: failure });
      return;
    }
    const title =
      this.world.works.find(String(message.from_user_id))?.draft.userFields.nickname ?? '';
    const value = draw(title, content, item, ratio);
    this.putItem(message, content, { ...item, status: SkitSectionMediaStatus.Succeeded, value });
  }

  private putItem(
    message: ServerChatMessage,
    content: UserOrAgentContent,
    item: SkitSectionMedia,
  ): void {
    const items = itemsOf(content);
    const isKnown = findItem(content, item.media_id) !== undefined;
    content.section_medias = isKnown
      ? items.map((other) => (other.media_id === item.media_id ? item : other))
      : [...items, item];
    this.world.sessions.markChanged(message);
  }

  private getSection(user: ServerUser, { session_id, message_id }: SkitSectionMediaKey) {
    const { session, message } = this.world.sessions.getMessage(message_id, user);
    const { content } = message;
    if (session.sessionId !== session_id || !isSection(content)) {
      throw new Refusal('只能为剧情小节生成影像');
    }
    return { message, content };
  }
}

const isSection = (content: ServerChatMessage['content']): content is UserOrAgentContent =>
  content.type === ChatMessageType.UserOrAgentMessage;

const itemsOf = ({ section_medias }: UserOrAgentContent): SkitSectionMedia[] =>
  section_medias ?? [];

const findItem = (content: UserOrAgentContent, id: string | undefined) =>
  itemsOf(content).find(({ media_id }) => media_id === id);

function describe(content: UserOrAgentContent, item: SkitSectionMedia): SkitMediaTaskResult {
  const { status, type, task_id, error_message } = item;
  return { status, kind: type, task_id, error_message, section_medias: itemsOf(content) };
}

/**
 * Picks an image or video for the prompt or, without a prompt, for the section's text and the
 * story's title.
 */
function draw(
  title: string,
  content: UserOrAgentContent,
  { type, prompt }: SkitSectionMedia,
  ratio: GenerateMediaAspectRatio | undefined,
): string {
  const sectionText = (content.contents ?? []).map(({ value }) => String(value)).join('\n');
  const known = itemsOf(content).map(({ value }) =>
    value.replace(VIDEO_EXTENSION, PICTURE_EXTENSION),
  );
  const request = {
    scene_type: MediaSceneType.Background,
    prompt: prompt || `${title} ${sectionText}`,
  };
  return type === SkitSectionMediaKind.Video
    ? pickPicture(request, known).replace(PICTURE_EXTENSION, VIDEO_EXTENSION)
    : pickPicture({ ...request, ratio }, known);
}

/** Each tall background image also exists as a video with the same name. */
const PICTURE_EXTENSION = '.webp';
const VIDEO_EXTENSION = '.webm';
