// A press starts an animation whose end the toolkit's double reports 16 ms later. Told to a test file
// that has ended, it would fail the next one in the same process.
const wait = setTimeout;
afterAll(() => new Promise((resolve) => wait(resolve, 20)));
