/** A route parameter whose new value makes the opened page start its screen afresh. */
export const FORCE_RELOAD_KEY = '__FORCE_RELOAD__';
