export const SKIT_PAGE_GUTTER = 16;
export const SKIT_BLOCK_GAP = 14;

/** Layout of the plate with a speaker's avatar and name. */
export const SKIT_META_SHELL_WIDTH = 136;
export const SKIT_META_ROW_HEIGHT = 28;
export const SKIT_META_PADDING_X = 6;
export const SKIT_DIALOGUE_AVATAR_SIZE = 18;
export const SKIT_AVATAR_SHAPE = 'square';

export const SKIT_BUBBLE_RADIUS = 12;
export const SKIT_BUBBLE_PADDING = {
  paddingLeft: 10,
  paddingRight: 12,
  paddingTop: 8,
  paddingBottom: 8,
};
export const SKIT_SELF_BUBBLE_RADIUS = {
  borderTopLeftRadius: 22,
  borderBottomLeftRadius: 22,
  borderTopRightRadius: 4,
  borderBottomRightRadius: 22,
};
export const SKIT_SELF_BUBBLE_PADDING = { paddingHorizontal: 16, paddingTop: 6, paddingBottom: 8 };

export const SKIT_HEADER_AVATAR_SIZE = 32;
export const SKIT_PILL_RADIUS = 999;
export const SKIT_INPUT_RADIUS = 14;
