import { SkitSectionMediaKind } from '@/shared/chat/message-content';
import type { MaterialIconName } from '@/ui/controls/Icon';

type SectionMediaAction = {
  id: string;
  icon: MaterialIconName;
  label: string;
  kind: SkitSectionMediaKind;
};

export const SKIT_SECTION_MEDIA_ACTIONS: readonly SectionMediaAction[] = [
  {
    id: 'generate_image',
    icon: 'image-outline',
    label: '生图',
    kind: SkitSectionMediaKind.Image,
  },
  {
    id: 'generate_video',
    icon: 'video-outline',
    label: '生视频',
    kind: SkitSectionMediaKind.Video,
  },
];
