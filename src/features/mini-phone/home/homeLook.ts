/** Keeps white texts and glyphs readable on glass and on the lighter end of the wallpaper. */
export const HOME_TEXT_SHADOW = {
  textShadowColor: 'rgba(0,48,84,0.6)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 3,
};
