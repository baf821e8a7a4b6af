// Android starts an app from the list of recent ones, or makes its window anew, with the link that first opened it.
// That is no new tap, so the link is dropped. A new link can come before the script runs: then it is not told of it, and
// has to find it at the window.
const { CodeGenerator, withMainActivity } = require('expo/config-plugins');

const dropOldLink = `
    val isFromRecentApps = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (isFromRecentApps || savedInstanceState != null) intent.data = null
`.slice(1, -1);

const keepNewLink = `
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`.slice(1, -1);

const insert = (src, tag, newSrc, anchor, offset) =>
  CodeGenerator.mergeContents({ src, tag, newSrc, anchor, offset, comment: '//' }).contents;

module.exports = (config) =>
  withMainActivity(config, (changed) => {
    const { modResults } = changed;
    modResults.contents = insert(modResults.contents, 'new-links-only', dropOldLink, /super\.onCreate\(/, 0);
    modResults.contents = insert(modResults.contents, 'new-link', keepNewLink, /^class MainActivity/, 1);
    return changed;
  });
