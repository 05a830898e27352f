/** Keeps white text and icons readable on glass and on bright parts of the wallpaper. */
export const HOME_TEXT_SHADOW = {
  textShadowColor: 'rgba(0,48,84,0.6)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 3,
};
