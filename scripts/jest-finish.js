// React Native's mock ends native animations, such as that of a tap, after 16 ms. If the test file
// has ended by then, the next file in the same process fails.
const wait = setTimeout;
afterAll(() => new Promise((resolve) => wait(resolve, 20)));
