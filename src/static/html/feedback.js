/** Senders encode twice, but not all of them: "100%" stays as it is. */
function decodeAgain(value) {
  try {
    return decodeURIComponent(value)
  }
  catch {
    return value
  }
}

const { feedbackPage, changeLogPage } = window.settings
const fields = [...new URLSearchParams(location.search)].map(([name, value]) => ({ name, value: decodeAgain(value) }))
const wantsChangeLog = fields.some(({ name, value }) => name === 'jumpType' && value === 'goUpdateLogs')

const form = Object.assign(document.createElement('form'), { method: 'POST', action: wantsChangeLog ? changeLogPage : feedbackPage })
form.append(...fields.map(field => Object.assign(document.createElement('input'), { type: 'hidden' }, field)))
document.body.append(form)
// A field named "submit" or "remove" would hide the form's own method.
HTMLFormElement.prototype.submit.call(form)
document.body.removeChild(form)
