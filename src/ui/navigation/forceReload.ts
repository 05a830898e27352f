/** A route parameter. Each new value restarts the page's screen. */
export const FORCE_RELOAD_KEY = '__FORCE_RELOAD__';
