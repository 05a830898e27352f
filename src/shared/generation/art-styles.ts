export type ArtStyle = { id: string; label: string; thumb_url: string; prompt_hint: string };

/** The empty style, which adds nothing to the user's description. */
export const ART_STYLE_CUSTOM_ID = 'custom';
export const ART_STYLE_DEFAULT_ID = 'romance';

function style(id: string, label: string, prompt_hint: string): ArtStyle {
  return { id, label, thumb_url: `${id}.webp`, prompt_hint };
}

export const ART_STYLE_ALL: readonly ArtStyle[] = [
  style('clear_anime', '清透动漫', '清透日系动漫，明亮通透光感。'),
  style('realistic', '真实镜头', '真实镜头摄影，自然光影、真实材质与写实质感。'),
  style('anime', '动漫平涂', '动漫平涂风，干净线稿，明快色块与利落阴影。'),
  style('romance', '甜蜜恋漫', '甜蜜恋爱漫画风，柔和用色，清新浪漫氛围。'),
  style('photo', '照片写实', '照片级写实，浅景深，细腻肤质与自然色彩。'),
  style('versatile', '万能百搭', '中性百搭视觉风格，干净通透，适配多数题材。'),
  style('pixel', '复古像素', '复古像素风，清晰像素块，怀旧游戏画面质感。'),
  style('oil', '精致油彩', '古典油画风，厚实油彩笔触，温润明暗层次。'),
  style('xianxia', '东方仙韵', '东方仙侠风，云雾仙山，衣袂飘逸，清雅出尘。'),
  style('dark', '暗黑异想', '暗黑奇幻风，阴郁低调光，诡丽而神秘的氛围。'),
  style('handpaint', '浓彩手绘', '浓彩手绘风，饱满颜料，热烈撞色与厚涂质感。'),
  style('scroll', '华夏绘卷', '国风青绿绘卷，绢本设色，工笔勾线，典雅端庄。'),
  style('haze', '朦胧光影', '朦胧柔焦光影，薄雾漫射，色调轻淡而梦幻。'),
  style('brush', '手绘笔触', '手绘速写风，可见笔触与排线，松弛灵动。'),
  style('fantasy', '幻想原画', '幻想题材概念原画，宏大场景，史诗感光影。'),
  style('cg', '数字CG', '精细数字 CG 插画，高光锐利，色彩华丽通透。'),
  style('film', '暗夜胶卷', '夜景胶片摄影，颗粒质感，暖色街灯与深沉暗部。'),
  style('horror', '暗夜惊魂', '暗夜恐怖风，冷峻低光，压抑阴森的惊悚氛围。'),
  style('myth', '远古神话', '远古神话风，古朴壁刻质感，庄严神圣的金光。'),
  style('steampunk', '机械蒸汽', '蒸汽朋克风，黄铜齿轮与管道，暖褐复古色调。'),
  style('ink', '丹青墨韵', '传统水墨画，墨分五色，大量留白，意境悠远。'),
  style('chibi', 'Q版潮玩', 'Q版潮玩风，大头小身，圆润光滑的玩具质感。'),
  style('neon', '霓虹幻彩', '霓虹幻彩风，高饱和荧光，夜色中光晕流动。'),
  style('art_nouveau', '新艺术派', '新艺术派装饰画，流畅曲线，花卉边框与柔和金彩。'),
  style('warm_orange', '暖橘幻想', '暖橘色调幻想插画，夕照漫天，温柔而明亮。'),
  style('bold_color', '刚劲重彩', '刚劲重彩风，粗犷黑线，强烈对比的浓重色块。'),
  style('otherworld', '异世幻域', '异世界幻域，漂浮岛屿与奇异天体，瑰丽色彩。'),
  style('court', '宫廷华丽', '华丽宫廷风，繁复礼服与金饰，烛光璀璨。'),
  style('retro_anime', '怀旧日漫', '怀旧赛璐璐日漫，复古色调，柔和颗粒与老动画光感。'),
  style('future_city', '未来都市', '未来都市风，摩天楼群与光轨，冷调科技质感。'),
  style('hyperreal', '超写实绘', '超写实绘画，毛发肌理纤毫毕现，细节极致锐利。'),
  style('colored_pencil', '梦幻彩铅', '梦幻彩铅画，细腻排线，纸纹可见，色彩轻柔。'),
  style('divination', '神秘占卜', '神秘占卜牌面风，星月符号，金线边框与深紫夜色。'),
  style('dreamland', '梦境仙踪', '梦境童话仙踪，发光森林，糖果色与漫天微光。'),
  style('miniature', '微缩世界', '微缩模型世界，移轴浅景深，精巧玩具般的场景。'),
  style('hi_poly', '高精建模', '高精度三维建模，真实材质渲染，细腻棚拍布光。'),
  style('anime_3d', '立体动漫', '立体动漫渲染，卡通造型，柔和体积光与鲜亮色彩。'),
  style('impression', '印象光斑', '印象派油画，细碎色点笔触，跳动的自然光斑。'),
  style('watercolor', '纸上水彩', '纸上水彩画，颜料晕染，边缘水痕，清透留白。'),
  style('glitch', '故障艺术', '故障艺术风，色彩错位，扫描线与数字撕裂。'),
  style('dunhuang', '敦煌飞天', '敦煌壁画风，飞天飘带，石青赭红，斑驳岩彩。'),
  style('mecha', '未来机甲', '未来机甲风，硬朗装甲结构，金属光泽与能量灯光。'),
  style('doodle', '童趣涂鸦', '童趣蜡笔涂鸦，稚拙线条，明快色彩，天真烂漫。'),
  style('metal_punk', '金属朋克', '金属朋克风，铆钉与铬钢，冷硬反光，粗粝叛逆。'),
  { id: ART_STYLE_CUSTOM_ID, label: '完全自定义', thumb_url: '', prompt_hint: '' },
];

export const ART_STYLE_IDS: readonly string[] = ART_STYLE_ALL.map(({ id }) => id);

export const ART_STYLE_PREVIEW: readonly ArtStyle[] = ART_STYLE_ALL.filter(
  ({ id }) => !isEmptyArtStyle(id),
).slice(0, 4);

export const ART_STYLE_DEFAULT = assertArtStyleId(ART_STYLE_DEFAULT_ID);

export function getArtStyleById(id: string): ArtStyle | null {
  return ART_STYLE_ALL.find((artStyle) => artStyle.id === id) ?? null;
}

export function isEmptyArtStyle(id: string): boolean {
  return id === ART_STYLE_CUSTOM_ID;
}

export function assertArtStyleId(id: string): ArtStyle {
  const found = getArtStyleById(id);
  if (!found) throw new Error(`art_style 无效：${id}；可选：${ART_STYLE_IDS.join(', ')}`);
  return found;
}

export function formatArtStyleCatalogForPrompt(): string {
  return ART_STYLE_ALL.map(({ id, label }) => {
    const note = isEmptyArtStyle(id)
      ? '（空画风：系统不嵌入画风与立绘/背景模板，仅保留比例 + 用户描述；用户须自备完整画面描述）'
      : '';
    return `- \`${id}\`：${label}${note}`;
  }).join('\n');
}
