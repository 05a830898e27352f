// Removes features that Hermes, the phone's JavaScript engine, lacks, so that tests fail where the
// app would crash. Unsupported regular expression literals already fail the Android build.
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
