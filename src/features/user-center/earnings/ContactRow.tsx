import { type Ref, useEffect, useRef } from 'react';
import { StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import {
  EARNINGS_WITHDRAW_CONTACT_TYPE_LABELS,
  type EarningsWithdrawContact,
  EarningsWithdrawContactType,
} from '@/shared/energy/earnings';
import { FN_NOOP } from '@/shared/util/timing';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { actionSheet } from '@/ui/overlays/actionSheet/actionSheet';
import { useTheme } from '@/ui/theme/useTheme';
import { EarningsField } from './EarningsField';

const PLACEHOLDERS: Record<EarningsWithdrawContactType, string> = {
  wechat: '可联系到您的微信号',
  qq: '可联系到您的QQ号',
};

type ContactRowProps = {
  contact: EarningsWithdrawContact;
  onChange: (contact: EarningsWithdrawContact) => void;
  accountRef: Ref<TextInputInstance>;
  onSubmit: () => void;
};

/** The channel and the account through which the staff can contact the user. */
export function ContactRow({ contact, onChange, accountRef, onSubmit }: ContactRowProps) {
  const { colors } = useTheme();
  const { contact_type } = contact;
  const label = EARNINGS_WITHDRAW_CONTACT_TYPE_LABELS[contact_type];

  const closeMenu = useRef(FN_NOOP);
  // Closes the menu together with this row, which the page hides during a withdrawal.
  useEffect(() => () => closeMenu.current(), []);
  const pickChannel = () => {
    closeMenu.current = actionSheet.show({
      options: Object.values(EarningsWithdrawContactType).map((type) => ({
        key: type,
        label: EARNINGS_WITHDRAW_CONTACT_TYPE_LABELS[type],
        onPress: () => onChange({ ...contact, contact_type: type }),
      })),
    });
  };

  return (
    <View style={styles.row}>
      <PressableExt
        accessibilityLabel={`联系渠道，当前${label}`}
        onPress={pickChannel}
        style={[styles.channel, { backgroundColor: colors.surfaceMuted }]}
      >
        <Text style={[styles.label, { color: colors.onSurface }]}>{label}</Text>
        <Icon name="menu-down" size={20} color={colors.textSecondaryOnLight} />
      </PressableExt>
      <EarningsField
        ref={accountRef}
        value={contact.contact_account}
        onChangeText={(contact_account) => onChange({ ...contact, contact_account })}
        placeholder={PLACEHOLDERS[contact_type]}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="send"
        onSubmitEditing={onSubmit}
        style={styles.account}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, marginTop: 12 },
  channel: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minWidth: 80,
    height: 44,
    paddingLeft: 16,
    paddingRight: 8,
    borderRadius: 22,
  },
  label: { flexGrow: 1, fontSize: 15, lineHeight: 22 },
  account: { flex: 1, minWidth: 0 },
});
