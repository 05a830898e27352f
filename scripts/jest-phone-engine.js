// Node, browsers and the types know more than the script engine of a phone (Hermes), where a use of
// these would stop the app. Patterns that it can't read are found when the Android bundle is built.
const missing = [
  [Array, ['fromAsync']],
  [Array.prototype, ['toSorted']],
  [Object.getPrototypeOf(Uint8Array.prototype), ['toReversed', 'toSorted', 'with']],
  [Promise, ['try']],
  [RegExp, ['escape']],
  [Intl, ['DisplayNames', 'DurationFormat', 'ListFormat', 'Locale', 'PluralRules']],
  [Intl, ['RelativeTimeFormat', 'Segmenter', 'supportedValuesOf']],
  [Intl.DateTimeFormat.prototype, ['formatRange', 'formatRangeToParts']],
  [Intl.NumberFormat.prototype, ['formatRange', 'formatRangeToParts']],
];

for (const [owner, names] of missing) {
  for (const name of names) delete owner[name];
}
