export const renderScrollView = undefined; // a phone needs nothing
