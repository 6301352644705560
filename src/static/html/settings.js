/** The outside services of the pages in this folder. */
window.settings = {
  feedbackPage: 'https://feedback.example/product/brisoma',
  changeLogPage: 'https://feedback.example/product/brisoma/change-log',
  surveyScript: 'https://survey.example/embed.js',
  surveyId: 'brisoma',
  // While these two are empty, the desktop shell loads nothing from outside.
  clientIpScript: '', // to be filled in
  analyticsId: '', // to be filled in
}
