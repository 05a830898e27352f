// React Native's mock ends native animations, such as that of a tap, after 16 ms. Without this
// wait, the test file could end first, and the next file in the same process would fail.
const wait = setTimeout;
afterAll(() => new Promise((resolve) => wait(resolve, 20)));
