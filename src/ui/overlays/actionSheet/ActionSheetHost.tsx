import { Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TrackReport } from '@/platform/analytics/TrackReport';
import { TrackEventType } from '@/shared/analytics/events';
import { ColorTone } from '@/shared/color-tone';
import { T } from '@/shared/i18n/translate';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { BottomSheetFrame } from '../BottomSheetFrame';
import { OverlayCoveringId } from '../covering/useOverlayCoveringStore';
import { useRegisterOverlayCovering } from '../covering/useRegisterOverlayCovering';
import { OverlayPortal } from '../OverlayPortal';
import { useBackKey } from '../useBackKey';
import { useExitTransition } from '../useExitTransition';
import { ActionSheetRow } from './ActionSheetRow';
import { darkStyles, lightStyles } from './actionSheetStyles';
import { cancelActionSheet, chooseOption } from './answerActionSheet';
import { type ActionSheetConfig, useActionSheetStore } from './useActionSheetStore';

export function ActionSheetHost() {
  const config = useActionSheetStore((state) => state.config);
  const { rendered, isOpen, layerKey, contentKey } = useExitTransition(config);
  useRegisterOverlayCovering(OverlayCoveringId.ActionSheet, config !== null, {
    onLeaveForRoute: () => config && cancelActionSheet(config),
  });
  return (
    rendered && (
      <OverlayPortal key={layerKey}>
        <ActionSheet config={rendered} visible={isOpen} contentKey={contentKey} />
      </OverlayPortal>
    )
  );
}

type ActionSheetProps = {
  config: ActionSheetConfig;
  /** False slides the sheet out. */
  visible: boolean;
  /** Changes when another sheet replaces this one. The new sheet then starts at its first row. */
  contentKey: number;
};

function ActionSheet({ config, visible, contentKey }: ActionSheetProps) {
  const { options, cancelLabel, dismissable = true, tone } = config;
  const insets = useSafeAreaInsets();
  const styles = tone === ColorTone.Dark ? darkStyles : lightStyles;
  const hasCancelRow = cancelLabel !== false;
  const cancelText = typeof cancelLabel === 'string' ? cancelLabel : T('取消');
  const cancel = () => cancelActionSheet(config);
  useBackKey(visible, () => {
    if (dismissable || hasCancelRow) cancel();
  });

  return (
    <TrackReport name="操作菜单" event={TrackEventType.Expose} enabled={visible}>
      <BottomSheetFrame
        isOpen={visible}
        onDismiss={cancel}
        dismissable={dismissable}
        label="操作菜单"
        contentKey={contentKey}
        style={[styles.sheet, { paddingBottom: Math.max(insets.bottom, 8) }]}
      >
        {options.length > 0 && (
          <ScrollViewExt key={contentKey} style={styles.block} bounces={false}>
            {options.map((option, index) => (
              <ActionSheetRow
                key={option.key ?? option.label}
                option={option}
                styles={styles}
                isFirst={index === 0}
                onPress={() => chooseOption(config, option)}
              />
            ))}
          </ScrollViewExt>
        )}
        {hasCancelRow && (
          <TrackReport name="取消" event={TrackEventType.Click}>
            <PressableExt
              accessibilityLabel={cancelText}
              onPress={cancel}
              style={({ pressed }) => [styles.block, styles.row, pressed && styles.pressedRow]}
            >
              <Text style={[styles.label, styles.cancelLabel]}>{cancelText}</Text>
            </PressableExt>
          </TrackReport>
        )}
      </BottomSheetFrame>
    </TrackReport>
  );
}
