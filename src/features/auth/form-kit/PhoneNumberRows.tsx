import { type ReactNode, useState } from 'react';
import type { TextInputProps } from 'react-native';
import { findPhoneCountryByDialCode, PhoneCountryCode } from '@/shared/account/phone-countries';
import { UNSUPPORT_FEATURES } from '@/shared/config/features';
import { T } from '@/shared/i18n/translate';
import { CountryRegionSheet } from './CountryRegionSheet';
import { NO_SPELL_CHECK } from './fieldHints';
import type { FormRowVariant } from './formRowStyles';
import type { EnterKeyProps } from './useFieldOrder';
import { WeChatFormRow } from './WeChatFormRow';
import { WeChatPickerRow } from './WeChatPickerRow';

type PhoneNumberRowsProps = {
  variant?: FormRowVariant;
  countryCode: string;
  phone: string;
  onChangeCountryCode: (dialCode: string) => void;
  onChangePhone: (phone: string) => void;
  /** Shown between the rows. */
  divider?: ReactNode;
  enterKey?: EnterKeyProps;
};

const PHONE_FIELD: TextInputProps = {
  ...NO_SPELL_CHECK,
  keyboardType: 'phone-pad',
  textContentType: 'telephoneNumber',
  autoComplete: 'tel-national',
};
const CHINESE_PHONE_FIELD = { ...PHONE_FIELD, maxLength: 11 };
const FOREIGN_PHONE_FIELD = { ...PHONE_FIELD, maxLength: 15 };

/** The field for a phone number. Builds that support other countries also show a country picker. */
export function PhoneNumberRows({
  variant,
  countryCode,
  phone,
  onChangeCountryCode,
  onChangePhone,
  divider,
  enterKey,
}: PhoneNumberRowsProps) {
  const [isChoosingCountry, setIsChoosingCountry] = useState(false);
  const isChinese = countryCode === PhoneCountryCode.CN;
  return (
    <>
      {!UNSUPPORT_FEATURES.PHONE_AUTH.COUNTRY_REGION && (
        <>
          <WeChatPickerRow
            variant={variant}
            label="国家/地区"
            value={T(findPhoneCountryByDialCode(countryCode)?.nameKey ?? countryCode)}
            onPress={() => setIsChoosingCountry(true)}
          />
          <CountryRegionSheet
            visible={isChoosingCountry}
            selectedDialCode={countryCode}
            onClose={() => setIsChoosingCountry(false)}
            onSelect={({ dialCode }) => {
              onChangeCountryCode(dialCode);
              setIsChoosingCountry(false);
            }}
          />
          {divider}
        </>
      )}
      <WeChatFormRow
        variant={variant}
        label="手机号"
        placeholder="请填写手机号码"
        value={phone}
        onChangeText={onChangePhone}
        inputProps={{ ...(isChinese ? CHINESE_PHONE_FIELD : FOREIGN_PHONE_FIELD), ...enterKey }}
      />
    </>
  );
}
