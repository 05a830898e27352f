/** A route parameter that restarts the opened page's screen whenever its value changes. */
export const FORCE_RELOAD_KEY = '__FORCE_RELOAD__';
