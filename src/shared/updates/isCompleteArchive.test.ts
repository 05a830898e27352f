import { isCompleteArchive, MAX_ARCHIVE_END_LENGTH } from './isCompleteArchive';

/** Creates an archive with 100 bytes of files, a directory of 50 bytes and the end record. */
function makeArchive(comment = ''): Buffer {
  const end = Buffer.alloc(22);
  end.write('PK\x05\x06', 'latin1');
  end.writeUInt32LE(50, 12);
  end.writeUInt32LE(100, 16);
  end.writeUInt16LE(comment.length, 20);
  return Buffer.concat([Buffer.alloc(150, 'x'), end, Buffer.from(comment)]);
}

const WHOLE = makeArchive();

test.each([
  ['a whole package', WHOLE, true],
  ['a package whose comment contains end signatures', makeArchive('PK\x05\x06'.repeat(9)), true],
  ['a truncated package', WHOLE.subarray(0, -1), false],
  ['a package without its beginning', WHOLE.subarray(1), false],
  ['a web page', Buffer.from('<html>Sign in to this network first</html>'), false],
  ['an empty file', Buffer.alloc(0), false],
])('detects whether a file is a complete archive: %s', (_, file, isWhole) => {
  expect(isCompleteArchive(file.length, file.subarray(-MAX_ARCHIVE_END_LENGTH))).toBe(isWhole);
});
