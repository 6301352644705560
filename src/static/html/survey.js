const removeTip = () => document.getElementById('tip')?.remove()

addEventListener('load', () => setTimeout(removeTip, 300))
setTimeout(removeTip, 2000)

// Written while the document is read, since embedding scripts write their frame in the same way.
const query = new URLSearchParams({ activity: window.settings.surveyId, width: '750', source: 'iframe' })
document.write(`<script src="${window.settings.surveyScript}?${query}"></script>`)
