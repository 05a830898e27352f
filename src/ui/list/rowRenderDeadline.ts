export {}; // only needed in a browser
