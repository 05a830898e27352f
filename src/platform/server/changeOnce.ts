import { createTurns } from './createTurns';
import type { ApiCallOptions } from './httpClient';
import type { LookOptions, WriteOptions } from './lookForOutcome';
import { writeOnce } from './writeOnce';

type Change<Answer> = {
  /** The same for the same change, also when it is tried a second time; liking is not unliking. */
  key: string;
  write: (options: WriteOptions) => Promise<Answer>;
  /** Reads the thing itself. Gives what stands for the answer, null while nothing has changed. */
  look: (options: LookOptions) => Promise<Answer | null>;
};

/**
 * Like `writeOnce`, for what a second try would undo or repeat, such as a like, and what the thing
 * itself shows.
 */
export function changeOnce<Answer>({ key, write, look }: Change<Answer>): Promise<Answer> {
  return writeOnce<Answer, Answer>({
    key,
    write,
    knownIds: [],
    readEntries: async (options) => {
      const changed = await look(options);
      return changed === null ? [] : [changed];
    },
    idOf: () => key,
    find: ([changed]) => changed ?? null,
  });
}

/** A request that hangs keeps nobody from choosing again. */
const inTurn = createTurns<string>({ longestWaitMs: 10_000 });

/**
 * For what is set as a whole and took its user some work, such as a cropped picture: sent again it
 * changes nothing more, and the answer tells what a lost one would have. What is chosen next for the
 * same thing waits, or the former choice could be sent again after it.
 */
export function setOnce<Answer>(
  thing: string,
  value: string,
  send: (options: ApiCallOptions) => Promise<Answer>,
): Promise<Answer> {
  return inTurn(thing, () => changeOnce({ key: `${thing} ${value}`, write: send, look: send }));
}
