/**
 * Returns the record with the given ids as strings, because servers may send numbers. Ids in URLs,
 * with which they are compared, are always strings.
 */
export function stringifyIds<Row extends object>(row: Row, ...names: (keyof Row)[]): Row {
  const ids = names.map((name) => [name, row[name] && String(row[name])]);
  return { ...row, ...Object.fromEntries(ids) };
}
