export const renderScrollView = undefined; // only needed in a browser
