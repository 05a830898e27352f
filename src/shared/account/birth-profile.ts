import { Solar } from 'lunar-typescript';
import { dayjs } from '@/shared/dates';
import { presentFields } from '@/shared/util/present-fields';
import { isTrimmedEmpty, trimText } from '@/shared/util/text';
import { withZodiacSignSuffix } from './prompt-profile';

// The app must not import this file, because the lunar calendar library is too large for it.

type SolarBirth = { birthday?: string | null; birthtime?: string | null };

export type DerivedBirthProfile = {
  /** Year, month and day in Chinese, joined by hyphens. */
  birthdayLunar: string;
  /** The double hour of birth; null when the time of birth is unknown. */
  birthtimeLunar: string | null;
  /** The pillars of year, month, day and, when the time of birth is known, hour. */
  baZi: string;
  zodiacSign: string;
  chineseZodiacSign: string;
};

/** The derived data as the user record stores it. */
export type DerivedBirthFields = {
  birthday_lunar?: string | null;
  birthtime_lunar?: string | null;
  ba_zi?: string | null;
  zodiac_sign?: string | null;
  chinese_zodiac_sign?: string | null;
};

const BIRTHDAY_PATTERN = 'YYYY-MM-DD';
const BIRTHTIME_PATTERNS = ['HH:mm:ss', 'HH:mm'];

/** Parses in UTC, because the local time zone may skip an hour when summer time begins. */
function parseBirth({ birthday, birthtime }: SolarBirth) {
  const date = trimText(birthday);
  const day = dayjs.utc(date, BIRTHDAY_PATTERN, true);
  if (!day.isValid()) return null;
  const moment = BIRTHTIME_PATTERNS.map((pattern) =>
    dayjs.utc(`${date} ${trimText(birthtime)}`, `${BIRTHDAY_PATTERN} ${pattern}`, true),
  ).find((parsed) => parsed.isValid());
  return { moment: moment ?? day.hour(12), hasTime: moment !== undefined };
}

function toSolar(moment: dayjs.Dayjs): Solar | null {
  try {
    return Solar.fromYmdHms(
      moment.year(),
      moment.month() + 1,
      moment.date(),
      moment.hour(),
      moment.minute(),
      moment.second(),
    );
  } catch {
    return null; // one of the ten days that the calendar reform of 1582 skipped
  }
}

export function deriveBirthProfileFromSolar(birth: SolarBirth): DerivedBirthProfile | null {
  const parsed = parseBirth(birth);
  const solar = parsed && toSolar(parsed.moment);
  if (!solar) return null;
  const lunar = solar.getLunar();
  const pillars = lunar.getEightChar();
  const baZi = [pillars.getYear(), pillars.getMonth(), pillars.getDay()];
  if (parsed.hasTime) baZi.push(pillars.getTime());
  return {
    birthdayLunar: [
      lunar.getYearInChinese(),
      lunar.getMonthInChinese(),
      lunar.getDayInChinese(),
    ].join('-'),
    birthtimeLunar: parsed.hasTime ? `${lunar.getTimeZhi()}时` : null,
    baZi: baZi.join(' '),
    zodiacSign: withZodiacSignSuffix(solar.getXingZuo()),
    chineseZodiacSign: lunar.getYearShengXiao(),
  };
}

/** Stored fields take precedence over derived values. */
export function resolveBirthProfileForPrompt(
  user: SolarBirth & DerivedBirthFields,
): Record<keyof DerivedBirthProfile, string | null> {
  const derived = deriveBirthProfileFromSolar(user);
  return {
    birthdayLunar: trimText(user.birthday_lunar) || (derived?.birthdayLunar ?? null),
    birthtimeLunar: trimText(user.birthtime_lunar) || (derived?.birthtimeLunar ?? null),
    baZi: trimText(user.ba_zi) || (derived?.baZi ?? null),
    zodiacSign: trimText(user.zodiac_sign) || (derived?.zodiacSign ?? null),
    chineseZodiacSign: trimText(user.chinese_zodiac_sign) || (derived?.chineseZodiacSign ?? null),
  };
}

/**
 * Returns the derived fields to store for a birthday and time of birth, or none if the birthday is
 * invalid. An empty time clears the double hour; a malformed time leaves it unchanged.
 */
export function buildDerivedBirthProfilePatch(birth: SolarBirth): DerivedBirthFields {
  const derived = deriveBirthProfileFromSolar(birth);
  if (!derived) return {};
  const clearedTime = isTrimmedEmpty(birth.birthtime) ? null : undefined;
  return presentFields({
    birthday_lunar: derived.birthdayLunar,
    birthtime_lunar: derived.birthtimeLunar ?? clearedTime,
    ba_zi: derived.baZi,
    zodiac_sign: derived.zodiacSign,
    chinese_zodiac_sign: derived.chineseZodiacSign,
  });
}
