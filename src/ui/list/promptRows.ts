export {}; // a phone needs nothing
