// Removes features that Hermes, the phone's JavaScript engine, lacks, so that tests fail where the
// app would crash. Regular expression literals need no check here, because unsupported ones already
// make the Android build fail.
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
