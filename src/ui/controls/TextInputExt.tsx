import {
  type ComponentProps,
  cloneElement,
  isValidElement,
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useRef,
} from 'react';
import {
  type FocusEvent,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import { TextInput as PaperTextInput } from 'react-native-paper';
import { env } from '@/platform/env/env';
import { useNewest } from '@/ui/hooks/useNewest';
import { useTheme } from '@/ui/theme/useTheme';
import { useRequestFocusedInputVisible } from './focusedInputVisibility';
import { growingFieldProps } from './growingFieldProps';
import { TextInputClearableWrap } from './TextInputClearableWrap';
import {
  type AutoGrowConfig,
  DEFAULT_MULTILINE_AUTO_GROW,
  hasExplicitLineBreak,
  resolveEffectiveAutoGrow,
  resolveExplicitLineInputHeight,
  resolveMultilineScrollEnabled,
  scaleWithFontSize,
} from './textInputHeight';
import { useImeSafeControlledText } from './useImeSafeControlledText';

/** How far the label of an outlined react-native-paper field extends above its frame. */
const PAPER_LABEL_OVERHANG = 6;

type FieldExtras = {
  autoGrow?: AutoGrowConfig | false;
  clearable?: boolean;
  /** The style of the box around the field and its clear button. */
  containerStyle?: StyleProp<ViewStyle>;
};

type PaperTextInputProps = ComponentProps<typeof PaperTextInput>;
type PaperFieldProps = Omit<PaperTextInputProps, 'render' | 'ref'> &
  FieldExtras & { ref?: Ref<Pick<TextInputInstance, 'focus' | 'blur'>> };
type NativeFieldProps = ComponentProps<typeof TextInput> & FieldExtras;

type FieldProps = FieldExtras &
  Pick<
    TextInputProps,
    | 'value'
    | 'defaultValue'
    | 'onChangeText'
    | 'multiline'
    | 'scrollEnabled'
    | 'style'
    | 'onFocus'
    | 'onKeyPress'
    | 'onSubmitEditing'
    | 'blurOnSubmit'
    | 'submitBehavior'
  > & { disabled?: boolean };

/** Handles the text, growth, scrolling and focus of `PaperField` and `NativeField`. */
function useField({ autoGrow, style, scrollEnabled, onFocus, ...props }: FieldProps) {
  const { colors } = useTheme();
  const { fontScale } = useWindowDimensions();
  const {
    color = colors.onSurface,
    opacity,
    fontSize,
    lineHeight,
  } = StyleSheet.flatten(style) ?? {};
  const lookKey = [color, opacity, fontSize, lineHeight, fontScale, props.disabled].join();
  const text = useImeSafeControlledText({ ...props, lookKey });
  const plainGrowth = resolveEffectiveAutoGrow({
    multiline: props.multiline,
    autoGrow,
    scrollEnabled,
    style,
  });
  const growth = plainGrowth && scaleWithFontSize(plainGrowth, fontScale);
  const height = growth && resolveExplicitLineInputHeight({ value: text.displayValue, ...growth });
  const multiline = growth
    ? !growth.singleLineUntilNewline || hasExplicitLineBreak(text.displayValue)
    : props.multiline;
  const scrolling = resolveMultilineScrollEnabled({
    multiline,
    scrollEnabled,
    autoGrow: growth,
    style,
  });

  useEffect(() => {
    if (height !== undefined) growth?.onHeightChange?.(height);
  }, [height]);

  const hasWarned = useRef(false);
  useEffect(() => {
    if (!env.IS_DEV || !scrolling.shouldWarnUncappedInternalScroll || hasWarned.current) return;
    hasWarned.current = true;
    console.warn(
      '[TextInputExt] 多行输入在无高度上限（maxHeight/height/flex）且未使用 autoGrow 时，不应设置 scrollEnabled={true}，易与外层 ScrollView 嵌套抢手势。普通多行可省略 autoGrow（组件默认封顶增高+内部滚）；全屏/flex 填满请显式 scrollEnabled={true}；不需要默认时传 autoGrow={false}。',
    );
  }, [scrolling.shouldWarnUncappedInternalScroll]);

  const requestVisible = useRequestFocusedInputVisible();
  const newest = useNewest({ onFocus, requestVisible });
  const handleFocus = useCallback((event: FocusEvent) => {
    newest.current.onFocus?.(event);
    newest.current.requestVisible?.();
  }, []);

  return {
    text,
    multiline,
    fieldProps: {
      scrollEnabled: scrolling.scrollEnabled,
      onFocus: handleFocus,
      style: growth
        ? [style, { height, minHeight: growth.minHeight, maxHeight: growth.maxHeight }]
        : style,
    },
    inputProps: {
      value: text.inputValue,
      defaultValue: text.inputDefaultValue,
      ...(growth?.singleLineUntilNewline
        ? growingFieldProps({ ...props, multiline })
        : { multiline }),
    },
  };
}

function PaperField({ clearable, containerStyle, autoGrow, ref, ...props }: PaperFieldProps) {
  const { colors, dark } = useTheme();
  const hasClearButton = clearable && !props.right;
  const { text, multiline, fieldProps, inputProps } = useField({ ...props, autoGrow });
  return (
    <TextInputClearableWrap
      clearable={hasClearButton}
      containerStyle={containerStyle}
      displayValue={text.displayValue}
      editable={props.editable !== false && !props.disabled}
      multiline={multiline}
      topInset={props.mode === 'outlined' && props.label ? PAPER_LABEL_OVERHANG : 0}
      onClear={() => text.setTextProgrammatically('')}
    >
      <PaperTextInput
        ref={ref as PaperTextInputProps['ref']}
        accessibilityLabel={typeof props.label === 'string' ? props.label : undefined}
        // On a dark page, the default placeholder is almost as bright as typed text.
        placeholderTextColor={dark ? colors.textPlaceholder : undefined}
        keyboardAppearance={dark ? 'dark' : 'default'}
        outlineStyle={styles.outline}
        {...props}
        {...fieldProps}
        style={[multiline && styles.paragraph, fieldProps.style]}
        left={withoutDisc(props.left)}
        right={withoutDisc(props.right)}
        multiline={multiline}
        value={text.displayValue}
        onChangeText={text.handleChangeText}
        contentStyle={[hasClearButton && !multiline && SPACE_FOR_CLEAR_BUTTON, props.contentStyle]}
        render={({ ref, ...renderProps }) => (
          <TextInput {...renderProps} {...inputProps} ref={ref as Ref<TextInputInstance>} />
        )}
      />
    </TextInputClearableWrap>
  );
}

function NativeField({ clearable, containerStyle, autoGrow, ...props }: NativeFieldProps) {
  const { colors, dark } = useTheme();
  const { text, multiline, fieldProps, inputProps } = useField({ ...props, autoGrow });
  return (
    <TextInputClearableWrap
      clearable={clearable}
      containerStyle={containerStyle}
      displayValue={text.displayValue}
      editable={props.editable}
      multiline={multiline}
      onClear={() => text.setTextProgrammatically('')}
    >
      <TextInput
        placeholderTextColor={colors.textPlaceholder}
        selectionColor={colors.primary}
        keyboardAppearance={dark ? 'dark' : 'default'}
        {...props}
        {...fieldProps}
        {...inputProps}
        style={[
          styles.plain,
          { color: colors.onSurface },
          fieldProps.style,
          clearable && !multiline && SPACE_FOR_CLEAR_BUTTON,
        ]}
        onChangeText={text.handleChangeText}
      />
    </TextInputClearableWrap>
  );
}

type PaperIconProps = ComponentProps<typeof PaperTextInput.Icon>;

/** Removes the background of icon buttons, which would show as a disc on a filled field. */
function withoutDisc(adornment: ReactNode): ReactNode {
  return isValidElement<PaperIconProps>(adornment) && adornment.type === PaperTextInput.Icon
    ? cloneElement(adornment, {
        containerColor: 'transparent',
        style: styles.adornment,
        ...adornment.props,
      })
    : adornment;
}

const styles = StyleSheet.create({
  outline: { borderRadius: 12 },
  // Removes the focus outline and the minimum width that browsers give every field, and Android's
  // padding, which leaves too little height for large text.
  plain: { outlineStyle: 'solid', outlineWidth: 0, minWidth: 0, padding: 0 },
  // Without this, react-native-paper uses a smaller line height in a browser.
  paragraph: { lineHeight: DEFAULT_MULTILINE_AUTO_GROW.lineHeight },
  adornment: { width: 44, height: 44 },
});

/** Not part of the style sheet, because in a browser the caller's `padding` would override it. */
const SPACE_FOR_CLEAR_BUTTON = { paddingRight: 36 };

export const TextInputExt = Object.assign(PaperField, {
  Native: NativeField,
  Icon: PaperTextInput.Icon,
  Affix: PaperTextInput.Affix,
});
