import { sharedConfig } from '@/shared/config/settings';
import { DEFAULT_TIMEZONE_NAME } from '@/shared/dates';
import { getChangingYaoValues } from '@/shared/divination/hexagrams';
import {
  isSameDivinationQuestion,
  resolveDivinationHexagramReuseWindowRange,
} from '@/shared/divination/questions';
import type {
  DivinationCreateResult,
  DivinationRecord,
  HotQuestion,
} from '@/shared/divination/records';
import {
  INTERPRET_TASK_TIMEOUT,
  InterpretProgress,
  YaoValue,
} from '@/shared/divination/vocabulary';
import { generateId } from '@/shared/ids';
import { trimText } from '@/shared/util/text';
import { Refusal } from '../../reply';
import { startClock } from '../startClock';
import type { ServerUser } from '../users';
import { describeHexagram } from './hexagrams';
import { interpret, type Reading } from './interpret';
import { categoryOf, HOT_QUESTIONS } from './questions';

/** If a user repeats a question within this many calendar days, the earlier hexagram is reused. */
const REUSE_DAYS = 7;
const LINE_COUNT = 6;

type Divination = Omit<DivinationRecord, 'hexagram_result'> & {
  divination_id: string;
  /** Undefined for a guest's divination until a signed-in user accesses it. */
  owner?: ServerUser;
  /** The values of the six lines, from bottom to top. */
  lines?: YaoValue[];
  interpretingSince?: number;
};

export class Divinations {
  private readonly rows = new Map<string, Divination>();
  private readonly now = startClock();

  create(owner: ServerUser | undefined, text: unknown): DivinationCreateResult {
    const question = trimText(text);
    const { min, max } = sharedConfig.questionLength;
    if (question.length < min || question.length > max) {
      throw new Refusal(`问题长度需在 ${min}～${max} 个字符之间`);
    }
    const earlier = owner ? this.findEarlier(owner, question) : [];
    const source = earlier.find(({ lines }) => lines);
    const row: Divination = {
      divination_id: generateId('divination'),
      question,
      question_category: categoryOf(question),
      created_at: this.now(),
      owner,
    };
    this.rows.set(row.divination_id, row);
    return {
      divination_id: row.divination_id,
      hexagram_reuse: source?.lines && {
        source_divination_id: source.divination_id,
        source_at: source.created_at,
        cluster_attempt: earlier.length + 1,
        primary_yao_values: source.lines,
      },
    };
  }

  /**
   * Returns the divination if the viewer may see it. The first signed-in user who accesses a
   * guest's divination becomes its owner, which is safe because ids can't be guessed.
   */
  find(id: string | undefined, viewer: ServerUser | undefined): Divination | undefined {
    const row = this.rows.get(id ?? '');
    if (!row) return undefined;
    row.owner ??= viewer;
    if (row.owner && !viewer) throw new Refusal('请先登录，再继续这次占卜', { status: 401 });
    return row.owner === viewer ? row : undefined;
  }

  get(id: string | undefined, viewer: ServerUser | undefined): Divination {
    const row = this.find(id, viewer);
    if (!row) throw new Refusal('没有找到这次占卜');
    return row;
  }

  /** Accepts the same lines again, because the app repeats the request if the response was lost. */
  saveLines(row: Divination, values: unknown): void {
    const lines = Array.isArray(values) ? values : [];
    if (lines.length !== LINE_COUNT || !lines.every((value) => YaoValue[value] !== undefined)) {
      throw new Refusal('卦象不完整，请重新起卦');
    }
    if (row.lines && row.lines.join() !== lines.join()) throw new Refusal('这次占卜已经成卦');
    row.lines = lines;
  }

  getReading({ question, question_category, lines }: Divination): Reading {
    if (!lines) throw new Refusal('卦象尚未生成，无法开始解读');
    return { question, category: question_category ?? categoryOf(question), lines };
  }

  startInterpreting(row: Divination): void {
    if (row.interpret_result) return;
    row.interpret_progress = InterpretProgress.IN_PROGRESS;
    row.interpretingSince = Date.now();
  }

  finishInterpreting(row: Divination) {
    row.interpret_result ??= interpret(this.getReading(row));
    row.interpret_progress = InterpretProgress.SUCCESS;
    return row.interpret_result;
  }

  /** Ignores an id that doesn't exist, for example because the divination is already deleted. */
  delete(id: string | undefined, viewer: ServerUser | undefined): void {
    if (this.rows.has(id ?? '')) this.rows.delete(this.get(id, viewer).divination_id);
  }

  listOf(owner: ServerUser, keyword: string): Divination[] {
    const words = keyword.trim().toLowerCase();
    return [...this.rows.values()].filter(
      (row) => row.owner === owner && row.question.toLowerCase().includes(words),
    );
  }

  describe({ owner, lines, interpretingSince, ...record }: Divination): DivinationRecord {
    const changing = lines && getChangingYaoValues(lines);
    const isLate =
      record.interpret_progress === InterpretProgress.IN_PROGRESS &&
      Date.now() - (interpretingSince ?? 0) > INTERPRET_TASK_TIMEOUT;
    return {
      ...record,
      interpret_progress: isLate ? InterpretProgress.TIMEOUT : record.interpret_progress,
      hexagram_result: lines && {
        primaryHexagram: describeHexagram(lines),
        changingHexagram: changing && describeHexagram(changing),
      },
    };
  }

  listHotQuestions(): HotQuestion[] {
    const divinations = [...this.rows.values()];
    return HOT_QUESTIONS.map((hot) => ({
      ...hot,
      count:
        hot.count +
        divinations.filter((row) => isSameDivinationQuestion(row.question, hot.question)).length,
    })).sort((a, b) => b.count - a.count);
  }

  /** Returns the user's recent divinations with the same question, newest first. */
  private findEarlier(owner: ServerUser, question: string): Divination[] {
    const window = resolveDivinationHexagramReuseWindowRange({
      windowDays: REUSE_DAYS,
      referenceNowMs: Date.now(),
      timezone: DEFAULT_TIMEZONE_NAME,
    });
    return this.listOf(owner, '')
      .filter((row) => window && row.created_at >= window.windowStartMs)
      .filter((row) => isSameDivinationQuestion(row.question, question))
      .reverse();
  }
}
