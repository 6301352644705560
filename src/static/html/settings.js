/** The outside services of the pages in this folder. */
window.settings = {
  feedbackPage: 'https://feedback.example/product/brisoma',
  changeLogPage: 'https://feedback.example/product/brisoma/change-log',
  surveyScript: 'https://survey.example/embed.js',
  surveyId: 'brisoma',
  // A release fills these two in. While they are empty, the desktop shell loads nothing from outside.
  clientIpScript: '',
  analyticsId: '',
}
