/** Keeps white text readable on the lighter end of the wallpaper. */
export const HOME_TEXT_SHADOW = {
  textShadowColor: 'rgba(0,0,0,0.35)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 2,
};
