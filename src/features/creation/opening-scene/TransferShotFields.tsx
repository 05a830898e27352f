import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { useTheme } from '@/ui/theme/useTheme';

type TransferShotFieldsProps = {
  amount: number;
  remark: string;
  disabled: boolean;
  onChange: (change: { amount: number } | { remark: string }) => void;
};

function readTransferAmount(text: string): number {
  const amount = Number(text);
  return Number.isFinite(amount) ? amount : 0;
}

export function TransferShotFields({
  amount,
  remark,
  disabled,
  onChange,
}: TransferShotFieldsProps) {
  const { colors } = useTheme();
  // The typed text, shown while it equals the stored amount, so that "12." doesn't become "12".
  const [typedAmount, setTypedAmount] = useState<string | null>(null);
  const isTyping = typedAmount !== null && readTransferAmount(typedAmount) === amount;
  const field = [styles.field, { backgroundColor: colors.surfaceElevated }];

  return (
    <View style={styles.row}>
      <TextInputExt.Native
        value={isTyping ? typedAmount : amount ? String(amount) : ''}
        onChangeText={(text) => {
          setTypedAmount(text);
          onChange({ amount: readTransferAmount(text) });
        }}
        onBlur={() => setTypedAmount(null)}
        placeholder="¥ 输入金额"
        keyboardType="decimal-pad"
        editable={!disabled}
        accessibilityLabel="转账金额"
        style={[field, styles.amount]}
      />
      <TextInputExt.Native
        value={remark}
        onChangeText={(text) => onChange({ remark: text })}
        placeholder="输入转账备注"
        editable={!disabled}
        accessibilityLabel="转账备注"
        style={[field, styles.remark]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  field: {
    minHeight: 44,
    paddingVertical: 0,
    paddingHorizontal: 12,
    borderRadius: 8,
    fontSize: 15,
  },
  amount: { width: 110 },
  remark: { flex: 1, minWidth: 0 },
});
