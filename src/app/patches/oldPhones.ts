// What the client and its libraries use, and the engines of older phones lack. `tests/phone` runs without these.

// #ifdef APP-PLUS
import 'core-js/modules/es.aggregate-error'
import 'core-js/modules/es.array.at'
import 'core-js/modules/es.object.has-own'
import 'core-js/modules/es.promise.all-settled'
import 'core-js/modules/es.promise.any'
import 'core-js/modules/es.string.at-alternative'
import 'core-js/modules/es.string.replace-all'
// #endif
