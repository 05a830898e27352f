import { message } from '@/ui/overlays/toast/message';
import { openLlmPickList } from '../pick-list/openLlmPickList';
import { SYSTEM_DEFAULT_LABEL, systemDefaultBadges } from '../pick-list/systemDefaultBadges';
import { renderLlmParamRow } from '../sections/renderLlmParamRow';

type MediaParamRowProps<Value extends string | number> = {
  title: string;
  /**
   * The title with the kind of media, such as "图片比例". Used for the list and the accessibility
   * label.
   */
  fullTitle: string;
  value: Value | undefined;
  /** Shown while no value is set. */
  placeholder?: Value;
  /** The values that the model allows. */
  allowed: readonly Value[];
  /** Undefined until the options have loaded. */
  productDefault: Value | undefined;
  format?: (value: Value) => string;
  onChoose: (value: Value) => void;
};

/** A row for one parameter of images or videos, whose value is chosen from a list. */
export function MediaParamRow<Value extends string | number>({
  title,
  fullTitle,
  value,
  placeholder,
  allowed,
  productDefault,
  format = String,
  onChoose,
}: MediaParamRowProps<Value>) {
  const choose = async () => {
    if (productDefault === undefined) return message.error('配置默认参数尚未加载');
    if (allowed.length === 0) return message.error(`当前模型无可用${fullTitle}`);
    const id = await openLlmPickList({
      title: fullTitle,
      items: allowed.map((option) => ({
        id: String(option),
        title: format(option),
        badges: systemDefaultBadges(option === productDefault),
      })),
      selectedId: String(value ?? productDefault),
    });
    const chosen = allowed.find((option) => String(option) === id);
    if (chosen !== undefined) onChoose(chosen);
  };

  const shown = value ?? placeholder;
  return renderLlmParamRow({
    title,
    value: shown === undefined ? SYSTEM_DEFAULT_LABEL : format(shown),
    accessibilityLabel: fullTitle,
    onPress: choose,
  });
}
