module.exports = (api) => {
  api.cache.using(() => process.env.NODE_ENV);
  return {
    presets: ['babel-preset-expo'],
    // Node runs the tests without a bundler that could load code later.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
