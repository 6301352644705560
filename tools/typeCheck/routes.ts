import ts from 'typescript'

/** A call in `src/api`, or a route of the stand-in service. A part of the path that varies is "*". */
interface Endpoint { node: ts.CallExpression, method: string, paths: string[], data: ts.Type }

const methods = /^(?:get|post|put|del|delete)$/

function callsIn(node: ts.Node): ts.CallExpression[] {
  const calls = ts.isCallExpression(node) ? [node] : []
  node.forEachChild(child => void calls.push(...callsIn(child)))
  return calls
}

const partsOf = (type: ts.Type) => type.isUnion() ? type.types : [type]

function pathsOf(checker: ts.TypeChecker, node: ts.Expression): string[] {
  const texts = ts.isTemplateExpression(node)
    ? [node.head.text + node.templateSpans.map(({ literal }) => `*${literal.text}`).join('')]
    : partsOf(checker.getTypeAtLocation(node)).flatMap(type => type.isStringLiteral() ? type.value : [])
  return texts.map(text => text.replace(/^\/|\?.*/g, '').replace(/:\w+/g, '*'))
}

function promisesIn(checker: ts.TypeChecker, source: ts.SourceFile): Endpoint[] {
  return callsIn(source).flatMap((node) => {
    const method = node.expression.getText().replace(/^request\./, '')
    return methods.test(method) && node.typeArguments && node.arguments[0]
      ? { node, method: method.slice(0, 3), paths: pathsOf(checker, node.arguments[0]), data: checker.getTypeFromTypeNode(node.typeArguments[0]) }
      : []
  })
}

function routesIn(checker: ts.TypeChecker, source: ts.SourceFile): Endpoint[] {
  return callsIn(source).flatMap((node) => {
    const [owner, method] = node.expression.getText().split('.')
    if (owner !== 'server' || !methods.test(method))
      return []
    const [handler] = checker.getTypeAtLocation(node.arguments.at(-1)!).getCallSignatures()
    const answers = handler ? partsOf(checker.getAwaitedType(handler.getReturnType())!) : []
    return answers.flatMap((answer) => {
      const data = answer.getProperty('data')
      return data ? { node, method: method.slice(0, 3), paths: pathsOf(checker, node.arguments[0]), data: checker.getTypeOfSymbol(data) } : []
    })
  })
}

/** Follows two types down to the field in which they part. */
function difference(checker: ts.TypeChecker, given: ts.Type, promised: ts.Type, place = 'data'): string {
  const odd = partsOf(given).find(part => !checker.isTypeAssignableTo(part, promised)) ?? given
  const wanted = checker.getNonNullableType(promised)
  if (checker.isArrayType(odd) && checker.isArrayType(wanted))
    return difference(checker, odd.getNumberIndexType()!, wanted.getNumberIndexType()!, `${place}[]`)
  if ([odd, wanted].every(type => type.flags & (ts.TypeFlags.Object | ts.TypeFlags.Intersection)) && place.length < 80) {
    for (const field of wanted.getProperties()) {
      const own = odd.getProperty(field.name)
      if (!own && !(field.flags & ts.SymbolFlags.Optional))
        return `${place}.${field.name} is missing`
      if (own && !checker.isTypeAssignableTo(checker.getTypeOfSymbol(own), checker.getTypeOfSymbol(field)))
        return difference(checker, checker.getTypeOfSymbol(own), checker.getTypeOfSymbol(field), `${place}.${field.name}`)
    }
  }
  return `${place} is ${checker.typeToString(odd)}, not ${checker.typeToString(promised)}`
}

/** Holds what each route of the stand-in service answers to the type that the client's call of that path promises. */
export function routeProblems(checker: ts.TypeChecker, api: ts.SourceFile[], routes: ts.SourceFile[]): ts.Diagnostic[] {
  const promises = api.flatMap(source => promisesIn(checker, source))
  return routes.flatMap(source => routesIn(checker, source)).flatMap(({ node, method, paths, data }) => {
    const messages = promises
      .filter(promise => promise.method === method && promise.paths.some(path => paths.includes(path)))
      .filter(promise => !checker.isTypeAssignableTo(data, promise.data))
      .map(promise => `The answer isn't what src/api promises for ${promise.paths[0]}: ${difference(checker, data, promise.data)}.`)
    if (paths.length === 0 && !node.getText().includes('ok<'))
      messages.push('Spell the path out (a list of paths wants `as const`), or name the type of the answer: ok<Type>(…).')
    return messages.map(messageText => ({ messageText, file: node.getSourceFile(), start: node.getStart(), length: 1, code: 2322, category: ts.DiagnosticCategory.Error }))
  })
}
