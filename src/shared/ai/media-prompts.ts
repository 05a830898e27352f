export const AGENT_MEDIA_SEARCH_MAX = 400;

/** The response format for a vision model that describes an image from a character's library. */
export const AGENT_IMAGE_UNDERSTAND_JSON_SCHEMA = `{
  "image_kind": "图片类型，只能填以下之一：portrait（以人物为主体）、screenshot（屏幕或应用截图）、document（文档、海报、印刷品）、scene（风景或环境）、product（商品或物品）、meme（梗图或表情包）、other（其他）",
  "content_summary": "客观、完整地描述画面中可见的一切：场景类型、人物（如有）、物品、布局、氛围和用途；屏幕、文档和截图中可读的关键文字要逐条抄录（报错信息、标题、按钮文字、聊天内容），不要只说“有文字”；不限于人像",
  "media_style": "只能填 real（真实照片风格）或 anime（二次元绘画风格）；既非绘画也非照片的图片（如纯截图）按整体观感选更接近的一个",
  "face_count": "可见人脸的数量，整数，可以为 0",
  "suitable_gender": "以人物为主体时填写：1 男，2 女，0 男女皆可或无法判断",
  "age": "JSON 数字或 null：有人物时填主体的估计年龄（整数周岁）；没有人物或无法判断时填 null",
  "aspect_ratio": "画面比例，只能填以下之一：1:1、3:4、9:16、4:3、16:9",
  "description": "用于精准语义检索的极简描述：人物的状态、动作、拍摄角度、环境和情绪，关键词明确，便于 AI 日后按自然语言需求找到这张图",
  "restore_prompt": "能高度还原这张图的专业生图提示词：姿势、动作、表情、神态、服装细节、发型与造型、成熟度与魅力、性感程度、镜头感、光线与氛围、环境、构图与角度、画质与风格；用于与一张人脸图结合，生成保留原图氛围和视觉张力的同类图片"
}`;

/** The response format for all other media. */
export const MEDIA_UNDERSTAND_JSON_SCHEMA = `{
  "content_summary": "客观、完整地描述画面中可见的一切：场景、人物（如有）、物品、布局和氛围；屏幕和截图中可读的关键文字要抄录下来，不要只说“有文字”"
}`;
export const MEDIA_UNDERSTAND_SCHEMA_VERSION = 1;

/** Sent to a model whose reply contains an external media address. */
export const CHAT_EXTERNAL_MEDIA_RETRY_HINT =
  '请勿在 contents 中直接填写站外图片/视频 URL。若需发图/视频需先调用相关技能，并使用技能返回的 OSS 相对路径。';
