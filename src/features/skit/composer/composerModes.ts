import { SKIT_COLORS } from '@/features/conversation/story-skin/colors';
import { SkitInputType } from '@/shared/chat/message-content';

type SkitComposerMode = typeof SkitInputType.Dialogue | typeof SkitInputType.Direction;

type SkitComposerModeConfig = {
  label: string;
  placeholder: string;
  /** The kind of choices to generate in this mode. */
  skitInputType: SkitComposerMode;
  accentBorder: string;
};

const SKIT_COMPOSER_MODE_CONFIG: Record<SkitComposerMode, SkitComposerModeConfig> = {
  dialogue: {
    label: '对话',
    placeholder: '你想说的台词对白',
    skitInputType: SkitInputType.Dialogue,
    accentBorder: SKIT_COLORS.glassBorder,
  },
  direction: {
    label: '走向',
    placeholder: '自定义剧情走向（请直接用角色名）',
    skitInputType: SkitInputType.Direction,
    accentBorder: SKIT_COLORS.directionModeBorder,
  },
};

export function isSkitComposerMode(type: SkitInputType | undefined): type is SkitComposerMode {
  return type === SkitInputType.Dialogue || type === SkitInputType.Direction;
}

export function toggleSkitComposerMode(mode: SkitInputType): SkitComposerMode {
  return mode === SkitInputType.Dialogue ? SkitInputType.Direction : SkitInputType.Dialogue;
}

export function getSkitComposerModeConfig(mode: SkitInputType): SkitComposerModeConfig {
  return SKIT_COMPOSER_MODE_CONFIG[isSkitComposerMode(mode) ? mode : SkitInputType.Dialogue];
}
