import { trimText } from '@/shared/util/text';
import {
  dialectToCosyInstruction,
  NEUTRAL_DIALECT,
  SpeechDialectApplyKind,
  type SpeechDialectApplyPlan,
} from './dialects';

export const COSY_SYSTEM_INSTRUCT_EMOTIONS = [
  'neutral',
  'fearful',
  'angry',
  'sad',
  'surprised',
  'happy',
  'disgusted',
] as const;

export const COSY_SYSTEM_INSTRUCT_SCENES = [
  '闲聊互动',
  '新闻播报',
  '广告促销',
  '比赛解说',
  '一些儿童内容解说',
  '语音导航',
  '脱口秀表演',
] as const;

/** Preset voices accept only these exact sentences, including the full stop. */
const SYSTEM_INSTRUCTION_PATTERN = new RegExp(
  `^(${[
    '',
    `你正在进行(${COSY_SYSTEM_INSTRUCT_SCENES.join('|')})，`,
    '你现在说话的角色是一个旁白，',
    '你正在以一个故事机的身份说话，',
  ].join('|')})你说话的情感是(${COSY_SYSTEM_INSTRUCT_EMOTIONS.join('|')})。$`,
);

export function buildCosySystemEmotionInstruction(emotion: string): string {
  const known = COSY_SYSTEM_INSTRUCT_EMOTIONS.find((entry) => entry === trimText(emotion));
  if (!known) {
    const all = COSY_SYSTEM_INSTRUCT_EMOTIONS.join('/');
    throw new Error(`不支持的 Cosy 系统情感：${emotion}（仅 ${all}）`);
  }
  return `你说话的情感是${known}。`;
}

export function isValidCosySystemInstruction(instruction: string): boolean {
  const text = trimText(instruction);
  return text === '' || SYSTEM_INSTRUCTION_PATTERN.test(text);
}

export function assertCosySystemInstruction(instruction: string): void {
  if (isValidCosySystemInstruction(instruction)) return;
  const emotions = COSY_SYSTEM_INSTRUCT_EMOTIONS.join('、');
  throw new Error(
    `系统音色 instruction 必须使用官方固定模板（结尾句号不可省略），例如「你说话的情感是happy。」；当前「${trimText(instruction)}」无效。支持情感：${emotions}`,
  );
}

/** Whether the text begins with a sentence like "请用粤语说话" ("speak Cantonese"). */
export function isCosyDialectFreeformInstruction(instruction: string): boolean {
  return /^请用.+说话/.test(trimText(instruction));
}

/**
 * Puts the sentence that requests the dialect before the instruction, even if the instruction
 * already starts with it.
 */
export function mergeCosyInstructionWithDialect(request: {
  dialect?: string;
  instruction?: string;
}): string | undefined {
  const dialect = trimText(request.dialect);
  const instruction = trimText(request.instruction);
  if (dialect === '') return instruction || undefined;
  if (dialect === NEUTRAL_DIALECT && instruction === '') return undefined;
  return dialectToCosyInstruction(dialect) + instruction;
}

/**
 * Returns the instruction to send. If the plan requires it, the instruction starts with a sentence
 * that requests the dialect.
 */
export function resolveCosyInstructionForSynthesize({
  plan,
  instruction,
  enforceSystemInstructTemplate = false,
}: {
  plan: SpeechDialectApplyPlan;
  instruction?: string;
  enforceSystemInstructTemplate?: boolean;
}): string | undefined {
  const text = trimText(instruction);
  if (plan.kind === SpeechDialectApplyKind.Unsupported) {
    throw new Error(plan.unsupportedReason || '当前音色不支持该方言');
  }
  if (plan.kind === SpeechDialectApplyKind.Omit) {
    if (isCosyDialectFreeformInstruction(text)) {
      throw new Error(
        '语音指令含「请用××说话」类方言句，但当前未启用方言合并（多为系统音色）；请清空 instruction，或改用复刻音色并传 dialect',
      );
    }
    if (enforceSystemInstructTemplate) assertCosySystemInstruction(text);
    return text || undefined;
  }
  if (plan.kind !== SpeechDialectApplyKind.CosyInstructionMerge) {
    throw new Error(`Cosy 合成不应收到方言策略：${plan.kind}`);
  }
  if (!plan.dialectCode) throw new Error('Cosy 方言合并缺少 dialectCode');
  const sentence = dialectToCosyInstruction(plan.dialectCode);
  return text.startsWith(sentence) ? text : sentence + text;
}
