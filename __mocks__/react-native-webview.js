// Loaded without a phone, the package fails for want of its native module.
module.exports = { WebView: 'WebView' };
