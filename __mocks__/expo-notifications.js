// Loaded without a phone, the package takes the tests for its maker's preview app and warns of it.
const notAsked = async () => ({ granted: false, canAskAgain: true });

module.exports = { getPermissionsAsync: notAsked, requestPermissionsAsync: notAsked };
