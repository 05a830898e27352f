// React Native's mock ends the animation of a tap after 16 ms. If the test file has already ended
// by then, the next file in the same process fails.
const wait = setTimeout;
afterAll(() => new Promise((resolve) => wait(resolve, 20)));
