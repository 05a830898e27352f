module.exports = (api) => {
  const web = api.caller((caller) => caller?.platform) === 'web';
  if (!web) return { presets: ['babel-preset-expo'], plugins: ['react-native-paper/babel'] };
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    plugins: ['react-native-paper/babel'],
    overrides: [
      {
        exclude: /node_modules\/react-native-worklets\//,
        plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
      },
    ],
  };
};
