// A tap starts an animation whose end React Native's mock reports 16 ms later. If the test file has
// ended by then, the report fails the next file in the same process.
const wait = setTimeout;
afterAll(() => new Promise((resolve) => wait(resolve, 20)));
