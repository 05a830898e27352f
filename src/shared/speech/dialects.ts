import { trimText } from '@/shared/util/text';
import type { ValueOf } from '@/shared/util/types';
import { ownValue } from '@/shared/util/values';
import { SpeechModelFamily } from './voice-material';

type SpeechOption = { label: string; value: string };

export const VOLC_SPEECH_LANGUAGE_OPTIONS: readonly SpeechOption[] = [
  { label: '中文', value: 'zh-cn' },
  { label: '英语', value: 'en' },
  { label: '日语', value: 'ja' },
  { label: '西班牙语（墨西哥）', value: 'es-mx' },
  { label: '印尼语', value: 'id' },
  { label: '葡萄牙语（巴西）', value: 'pt-br' },
  { label: '葡萄牙语', value: 'pt' },
  { label: '韩语', value: 'ko' },
  { label: '意大利语', value: 'it' },
  { label: '德语', value: 'de' },
  { label: '法语', value: 'fr' },
  { label: '泰语', value: 'th' },
  { label: '越南语', value: 'vi' },
  { label: '俄语', value: 'ru' },
  { label: '菲律宾语', value: 'fil' },
  { label: '马来语', value: 'ms' },
  { label: '阿拉伯语', value: 'ar' },
  { label: '波兰语', value: 'pl' },
  { label: '土耳其语', value: 'tr' },
  { label: '瑞典语', value: 'sv' },
];

export const DASHSCOPE_COSY_LANGUAGE_OPTIONS: readonly SpeechOption[] = [
  { label: '中文', value: 'zh' },
  { label: '英语', value: 'en' },
  { label: '法语', value: 'fr' },
  { label: '德语', value: 'de' },
  { label: '日语', value: 'ja' },
  { label: '韩语', value: 'ko' },
  { label: '俄语', value: 'ru' },
  { label: '葡萄牙语', value: 'pt' },
  { label: '泰语', value: 'th' },
  { label: '印尼语', value: 'id' },
  { label: '越南语', value: 'vi' },
];

/** Mandarin, the default dialect. */
export const NEUTRAL_DIALECT = 'cn';

export const VOLC_SPEECH_DIALECT_OPTIONS: readonly SpeechOption[] = [
  { label: '普通话', value: NEUTRAL_DIALECT },
  { label: '东北话', value: 'zh_dongbei' },
  { label: '粤语', value: 'zh_yueyu' },
  { label: '上海话', value: 'zh_shanghai' },
  { label: '西安话', value: 'zh_xian' },
  { label: '成都话', value: 'zh_chengdu' },
  { label: '台湾普通话', value: 'zh_taipu' },
  { label: '广西普通话', value: 'zh_guangxi' },
];

export const DASHSCOPE_COSY_DIALECT_OPTIONS: readonly SpeechOption[] = [
  { label: '普通话', value: NEUTRAL_DIALECT },
  { label: '粤语', value: 'zh_yueyu' },
  { label: '东北话', value: 'zh_dongbei' },
  { label: '甘肃话', value: 'zh_gansu' },
  { label: '贵州话', value: 'zh_guizhou' },
  { label: '河南话', value: 'zh_henan' },
  { label: '湖北话', value: 'zh_hubei' },
  { label: '江西话', value: 'zh_jiangxi' },
  { label: '闽南话', value: 'zh_minnan' },
  { label: '宁夏话', value: 'zh_ningxia' },
  { label: '山西话', value: 'zh_shanxi' },
  { label: '陕西话', value: 'zh_shaanxi' },
  { label: '山东话', value: 'zh_shandong' },
  { label: '上海话', value: 'zh_shanghai' },
  { label: '四川话', value: 'zh_sichuan' },
  { label: '天津话', value: 'zh_tianjin' },
  { label: '云南话', value: 'zh_yunnan' },
];

/**
 * The dialect names that CosyVoice accepts. Chengdu and Xi'an use the dialects of their provinces.
 */
const COSY_DIALECT_NAMES: Record<string, string> = {
  ...Object.fromEntries(DASHSCOPE_COSY_DIALECT_OPTIONS.map(({ label, value }) => [value, label])),
  zh_chengdu: '四川话',
  zh_xian: '陕西话',
  zh_taipu: '台湾普通话',
  zh_guangxi: '广西普通话',
};

export const SpeechDialectApplyKind = {
  Omit: 'omit',
  /** The vendor has a separate setting for the dialect. */
  VolcExplicitDialect: 'volc_explicit_dialect',
  /** A sentence before the instruction requests the dialect. */
  CosyInstructionMerge: 'cosy_instruction_merge',
  Unsupported: 'unsupported',
} as const;
export type SpeechDialectApplyKind = ValueOf<typeof SpeechDialectApplyKind>;

export type SpeechDialectApplyPlan = {
  kind: SpeechDialectApplyKind;
  dialectCode?: string;
  unsupportedReason?: string;
};

export function dialectToCosyInstruction(dialect: string): string {
  const name = ownValue(COSY_DIALECT_NAMES, trimText(dialect));
  if (!name) throw new Error(`不支持的百炼方言码：${dialect}`);
  return `请用${name}说话。`;
}

/** Whether the voice is cloned or designed, not one of the vendor's preset voices. */
export function isDashScopeEnrollmentVoiceId(voiceId: string): boolean {
  return /^(cosyvoice|qwen-audio|qwen-tts)-|-vd-/.test(trimText(voiceId));
}

function explainUnsupportedDialect(
  code: string,
  { family, voiceId }: { family: SpeechModelFamily; voiceId: string },
): string {
  switch (family) {
    case SpeechModelFamily.CosyVoice:
    case SpeechModelFamily.QwenAudioTts:
      return `系统音色 ${voiceId} 不支持方言 dialect=${code}；请改用复刻/设计音色，或清空 dialect（系统音色 Instruct 仅可用官方固定模板，勿用「请用××说话」）`;
    case SpeechModelFamily.QwenTts:
      return `Qwen3-TTS 不支持 dialect=${code}，请清空方言或改用 Cosy / 火山`;
    case SpeechModelFamily.MiniMax:
      return `MiniMax 不支持 dialect=${code}，请清空方言`;
    default:
      return `当前模型族 ${family} 不支持 dialect=${code}`;
  }
}

/** Doesn't check whether the dialect code exists. */
export function planSpeechDialectApply({
  dialect,
  family,
  voiceId,
}: {
  dialect?: string;
  family: SpeechModelFamily;
  voiceId: string;
}): SpeechDialectApplyPlan {
  const dialectCode = trimText(dialect);
  if (dialectCode === '' || dialectCode === NEUTRAL_DIALECT) {
    return { kind: SpeechDialectApplyKind.Omit };
  }
  if (family === SpeechModelFamily.VolcSeed) {
    return { kind: SpeechDialectApplyKind.VolcExplicitDialect, dialectCode };
  }
  const supportsInstruction =
    family === SpeechModelFamily.CosyVoice || family === SpeechModelFamily.QwenAudioTts;
  if (supportsInstruction && isDashScopeEnrollmentVoiceId(voiceId)) {
    return { kind: SpeechDialectApplyKind.CosyInstructionMerge, dialectCode };
  }
  const unsupportedReason = explainUnsupportedDialect(dialectCode, { family, voiceId });
  return { kind: SpeechDialectApplyKind.Unsupported, dialectCode, unsupportedReason };
}
