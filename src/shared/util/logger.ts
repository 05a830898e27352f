import { toError, toPlainText } from './errors';

const WRITING_LEVELS = ['debug', 'error', 'info', 'log', 'warn'] as const;
type WritingLevel = (typeof WRITING_LEVELS)[number];
export type LoggerLevel = WritingLevel | 'group' | 'time';

export type ErrorReportOptions = {
  tags?: Record<string, unknown>;
  extra?: Record<string, unknown>;
  [field: string]: unknown;
};

export type ErrorReportContext = ErrorReportOptions & {
  tags: Record<string, unknown>;
  logMessage: string;
  extra: Record<string, unknown>;
};

export type ErrorReporter = (error: Error, context: ErrorReportContext) => void;

/** Writes to the console and can also report errors to a crash service. */
export class Logger {
  readonly enabledLevels: readonly LoggerLevel[];
  /**
   * How often `logLimited`, `warnLimited` and the like have written each message. All levels share
   * one count per message.
   */
  readonly limitedCounter = new Map<string, number>();
  errorReporter?: ErrorReporter;

  /** `false` enables only errors. */
  constructor(enabledLevels: boolean | readonly LoggerLevel[] = true) {
    if (enabledLevels === true) this.enabledLevels = [...WRITING_LEVELS, 'group', 'time'];
    else this.enabledLevels = enabledLevels || ['error'];
  }

  log(...args: unknown[]): void {
    this.write('log', args);
  }

  debug(...args: unknown[]): void {
    this.write('debug', args);
  }

  warn(...args: unknown[]): void {
    this.write('warn', args);
  }

  error(...args: unknown[]): void {
    this.write('error', args);
  }

  info(...args: unknown[]): void {
    this.write('info', args);
  }

  logLimited(limit: number, ...args: unknown[]): void {
    this.writeLimited('log', limit, args);
  }

  debugLimited(limit: number, ...args: unknown[]): void {
    this.writeLimited('debug', limit, args);
  }

  warnLimited(limit: number, ...args: unknown[]): void {
    this.writeLimited('warn', limit, args);
  }

  errorLimited(limit: number, ...args: unknown[]): void {
    this.writeLimited('error', limit, args);
  }

  infoLimited(limit: number, ...args: unknown[]): void {
    this.writeLimited('info', limit, args);
  }

  group(...args: unknown[]): void {
    if (this.isEnabled('group')) console.group(...args);
  }

  groupCollapsed(...args: unknown[]): void {
    if (this.isEnabled('group')) console.groupCollapsed(...args);
  }

  groupEnd(): void {
    if (this.isEnabled('group')) console.groupEnd();
  }

  time(label?: string): void {
    if (this.isEnabled('time')) console.time(label);
  }

  timeEnd(label?: string): void {
    if (this.isEnabled('time')) console.timeEnd(label);
  }

  setErrorReporter(reporter: ErrorReporter): this {
    this.errorReporter = reporter;
    return this;
  }

  /** Reports the error even if the `error` level is disabled. */
  errorAndReport(logMessage: string, cause: unknown, options: ErrorReportOptions = {}): void {
    const error = toError(cause, logMessage);
    const { tags, extra } = options;
    this.error(logMessage, { errorMessage: error.message, errorName: error.name, ...extra });
    this.errorReporter?.(error, {
      ...options,
      tags: { ...tags, logger: 'errorAndReport' },
      logMessage,
      extra: { logMessage, ...extra },
    });
  }

  private isEnabled(level: LoggerLevel): boolean {
    return this.enabledLevels.includes(level);
  }

  private write(level: WritingLevel, args: unknown[]): void {
    if (this.isEnabled(level)) console[level](...args);
  }

  private writeLimited(level: WritingLevel, limit: number, args: unknown[]): void {
    if (!this.isEnabled(level)) return;
    const key = args.map(toPlainText).join('|');
    const count = this.limitedCounter.get(key) ?? 0;
    if (count >= limit) return;
    this.limitedCounter.set(key, count + 1);
    this.write(level, args);
  }
}
