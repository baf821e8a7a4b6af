// Android starts an app from the list of recent ones, or makes its window anew, with the link that first opened it.
// That is no new tap, so the link is dropped.
const { CodeGenerator, withMainActivity } = require('expo/config-plugins');

const dropOldLink = `
    val isFromRecentApps = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (isFromRecentApps || savedInstanceState != null) intent.data = null
`.slice(1, -1);

module.exports = (config) =>
  withMainActivity(config, (changed) => {
    const { modResults } = changed;
    modResults.contents = CodeGenerator.mergeContents({
      src: modResults.contents,
      newSrc: dropOldLink,
      tag: 'new-links-only',
      anchor: /super\.onCreate\(/,
      offset: 0,
      comment: '//',
    }).contents;
    return changed;
  });
