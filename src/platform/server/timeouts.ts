export const LOAD_TIMEOUT_MS = 20_000;
