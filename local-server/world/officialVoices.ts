import {
  VoiceMaterialAgeGroup as AgeGroup,
  SpeechVoiceGender,
} from '@/shared/speech/voice-material';

const { Female, Male } = SpeechVoiceGender;
const { Young, MiddleAged, Senior } = AgeGroup;

type VoiceScript = [
  name: string,
  gender: SpeechVoiceGender,
  age: AgeGroup,
  tags: string,
  /** In Hz. */
  pitch: number,
  /** 1 is normal speed. */
  rate: number,
];

/** In the order of the voice library. The first one is the default. */
export const OFFICIAL_VOICES: readonly VoiceScript[] = [
  ['晚晴', Female, Young, '温柔 治愈', 220, 0.95],
  ['远山', Male, Young, '沉稳 旁白', 118, 0.95],
  ['小满', Female, Young, '活泼 元气', 285, 1.15],
  ['阿拓', Male, Young, '阳光 爽朗', 145, 1.1],
  ['周先生', Male, MiddleAged, '儒雅 讲故事', 108, 0.9],
  ['青瓷', Female, Young, '清冷 古风', 205, 0.85],
  ['梅姨', Female, MiddleAged, '热心 市井', 212, 1.2],
  ['沈夜', Male, Young, '低沉 冷淡', 98, 0.85],
  ['包子铺老徐', Male, Senior, '慈祥 方言感', 112, 0.8],
  ['栗子', Female, Young, '软糯 撒娇', 310, 0.95],
  ['北野', Male, Young, '桀骜 少年', 160, 1.2],
  ['桂婆婆', Female, Senior, '慈祥 讲故事', 188, 0.75],
  ['林深', Male, Young, '温柔 治愈', 128, 0.9],
  ['红豆', Female, Young, '甜美 邻家', 265, 1],
  ['顾教授', Male, MiddleAged, '理性 知识', 123, 1],
  ['霜降', Female, Young, '高冷 御姐', 178, 0.9],
  ['阿九', Male, Young, '慵懒 磁性', 105, 0.8],
  ['云舒', Female, MiddleAged, '知性 旁白', 195, 0.95],
  ['小鹿', Female, Young, '害羞 轻声', 275, 0.8],
  ['铁山', Male, MiddleAged, '粗犷 豪迈', 88, 1.05],
  ['纪闻', Male, Young, '播报 清晰', 135, 1.15],
  ['夏蝉', Female, Young, '元气 校园', 295, 1.25],
  ['陆掌柜', Male, MiddleAged, '圆滑 市井', 140, 1.2],
  ['白露', Female, Young, '空灵 古风', 240, 0.8],
  ['老船长', Male, Senior, '沧桑 冒险', 92, 0.85],
  ['知夏', Female, Young, '播报 清晰', 228, 1.15],
  ['江野', Male, Young, '热血 少年', 170, 1.25],
  ['苏娘子', Female, MiddleAged, '妩媚 古风', 208, 0.8],
  ['木木', Male, Young, '呆萌 慢热', 155, 0.75],
  ['星眠', Female, Young, '轻声 哄睡', 198, 0.7],
  ['程医生', Male, MiddleAged, '温和 可靠', 115, 0.9],
  ['团子', Female, Young, '稚气 撒娇', 340, 1.1],
  ['陈叔', Male, MiddleAged, '唠叨 家常', 132, 1.3],
  ['红缨', Female, Young, '飒爽 侠气', 233, 1.2],
  ['影七', Male, Young, '冷淡 杀手', 110, 1],
  ['方老师', Female, MiddleAged, '耐心 知识', 215, 0.9],
  ['说书人', Male, Senior, '旁白 讲故事', 125, 1.1],
  ['泡泡', Female, Young, '搞怪 活泼', 325, 1.3],
  ['少将军', Male, Young, '英气 古风', 138, 1],
  ['秦姐', Female, MiddleAged, '干练 职场', 190, 1.2],
  ['太奶奶', Female, Senior, '爽朗 家常', 202, 0.9],
  ['零号', SpeechVoiceGender.Unknown, Young, '机械 科幻', 165, 1],
];
